import { timeAdj } from '#/foundation/format/time';
import type { AllVaults } from '#/foundation/records/vaults';
import { readData, saveData } from '#/foundation/storage/cache';
import { setAllVaults, setTokenPrices, setVaultsCount } from '#/foundation/store/sections/ombrelo';
import { stateStore } from '#/foundation/store/stateStore';
import { inTurn } from '#/foundation/timing/inTurn';
import { entriesOf } from '../lib/vaults';
import { vaultsData } from '../sources/metrics';
import { ombreloTokenPrices } from '../sources/prices';

/** Time of the last complete load of the vaults in the store. */
let completeSince = 0;

const isFresh = (time = 0): boolean => time > Date.now() - timeAdj.oneHr;

/**
 * Updates the vaults in the store. Chains that didn't answer keep their old vaults. After an incomplete load, so does
 * each vault that is missing.
 */
function show(found: AllVaults, isComplete = true): void {
  const known = stateStore.getState().ombrelo.allVaults;
  const renewed = Object.entries(found).map(([chainId, entries]) => [
    chainId,
    isComplete ? entries : { ...known[chainId], ...entries },
  ]);
  const allVaults: AllVaults = { ...known, ...Object.fromEntries(renewed) };
  stateStore.dispatch(setAllVaults(allVaults));
  stateStore.dispatch(setVaultsCount(entriesOf(allVaults).length));
}

/**
 * Refreshes prices and vaults. The vaults cost many reads, so a complete load is cached for an hour, and two screens
 * don't load them at once. Returns true if nothing is missing.
 */
export const refreshVaults = (): Promise<boolean> => inTurn('vaults', refresh);

async function refresh(): Promise<boolean> {
  const [found, record] = await Promise.all([
    ombreloTokenPrices(),
    isFresh(completeSince) ? undefined : readData('allVaults'),
  ]);
  const hasPrices = Object.keys(found).length > 0;
  if (hasPrices) stateStore.dispatch(setTokenPrices(found));
  if (isFresh(completeSince)) return true;
  if (record?.vaultsCount && isFresh(record.time)) {
    show(record.allVaults);
    completeSince = record.time ?? 0;
    return true;
  }

  const { data, isComplete } = await vaultsData(stateStore.getState().ombrelo.tokenPrices);
  show(data, isComplete);
  const { allVaults, vaultsCount } = stateStore.getState().ombrelo;
  if (!hasPrices || !isComplete || vaultsCount === 0) return false;
  completeSince = Date.now();
  void saveData('allVaults', { time: completeSince, allVaults, vaultsCount });
  return true;
}
