/** The pools in the state store, where all screens of gold and silver read them. */
import type { CommodityPool } from '#/foundation/records/pools';
import { createLatest } from '#/foundation/services/latest';
import {
  addFendoxActivePoolList,
  addFendoxActivePools,
  setFendoxSelectedToken,
} from '#/foundation/store/sections/fendox';
import { stateStore } from '#/foundation/store/stateStore';
import { groupsOf } from '../lib/pools';
import { getPoolBalances, ownAddress, readBalances } from './balances';
import { loadPools } from './query';

const held = () => stateStore.getState().fendox;

/** Another wallet's balances must not stand there while this one's are read. */
function showPools(pools: readonly CommodityPool[]): void {
  const shown = getPoolBalances(pools);
  stateStore.dispatch(addFendoxActivePools(shown));
  stateStore.dispatch(addFendoxActivePoolList(groupsOf(shown)));
}

/** Shows the current wallet's balances as they were last read. */
export const showKnownBalances = (): void => showPools(held().fendoxActivePools);

/** False when some balance can't be read. */
export async function fetchAllPoolsBalances(pools: readonly CommodityPool[]): Promise<boolean> {
  const owner = ownAddress();
  showPools(pools);
  const isKnown = await readBalances(owner, pools);
  if (ownAddress() === owner) showPools(pools);
  return isKnown;
}

export const setSelectedPool = (pool: CommodityPool): void => void stateStore.dispatch(setFendoxSelectedToken(pool));

const askBalance = createLatest();

/**
 * Reads the balances of the selected pool anew, and shows them if it is still the selected one. False when some balance can't
 * be read.
 */
export async function fetchPoolBalance(): Promise<boolean> {
  const pool = held().fendoxSelectedPool;
  if (!pool) return true;
  const isWanted = askBalance(() => `${ownAddress()} ${held().fendoxSelectedPool?.contract}`);
  const show = () => getPoolBalances([held().fendoxSelectedPool ?? pool]).forEach(setSelectedPool);
  show();
  const isKnown = await readBalances(ownAddress(), [pool]);
  if (isWanted()) show();
  return isKnown;
}

/** After a trade that the pool refused because its rate has changed: the next one is reckoned with the new rate. */
export async function renewRates(): Promise<void> {
  const pools = await loadPools();
  const renewed = pools.find(({ contract }) => contract === held().fendoxSelectedPool?.contract);
  if (renewed) getPoolBalances([renewed]).forEach(setSelectedPool);
}
