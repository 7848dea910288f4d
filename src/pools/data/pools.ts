/** The pools in the state store, where all screens of gold and silver read them. */
import type { CommodityPool } from '#/foundation/records/pools';
import {
  addFendoxActivePoolList,
  addFendoxActivePools,
  setFendoxSelectedToken,
} from '#/foundation/store/sections/fendox';
import { stateStore } from '#/foundation/store/stateStore';
import { createLatest } from '#/foundation/timing/latest';
import { groupsOf } from '../lib/pools';
import { getPoolBalances, currentOwner, readBalances } from './balances';
import { loadPools } from './query';

const held = () => stateStore.getState().fendox;

/** Shows cached balances at once, so that those of another wallet disappear. */
function showPools(pools: readonly CommodityPool[]): void {
  const shown = getPoolBalances(pools);
  stateStore.dispatch(addFendoxActivePools(shown));
  stateStore.dispatch(addFendoxActivePoolList(groupsOf(shown)));
}

/** Shows the current wallet's cached balances. */
export const showKnownBalances = (): void => showPools(held().fendoxActivePools);

/** Returns false if some balance can't be read. */
export async function fetchAllPoolsBalances(pools: readonly CommodityPool[]): Promise<boolean> {
  const owner = currentOwner();
  showPools(pools);
  const isKnown = await readBalances(owner, pools);
  if (currentOwner() === owner) showPools(pools);
  return isKnown;
}

export const setSelectedPool = (pool: CommodityPool): void => void stateStore.dispatch(setFendoxSelectedToken(pool));

const askBalance = createLatest();

/** Reloads the selected pool's balances, and shows them if it is still selected. False if some can't be read. */
export async function fetchPoolBalance(): Promise<boolean> {
  const pool = held().fendoxSelectedPool;
  if (!pool) return true;
  const isWanted = askBalance(() => `${currentOwner()} ${held().fendoxSelectedPool?.contract}`);
  const show = () => getPoolBalances([held().fendoxSelectedPool ?? pool]).forEach(setSelectedPool);
  show();
  const isKnown = await readBalances(currentOwner(), [pool]);
  if (isWanted()) show();
  return isKnown;
}

/** Reloads the rate after a failed trade, as it may have moved beyond the slippage tolerance. */
export async function renewRates(): Promise<void> {
  const pools = await loadPools();
  const renewed = pools.find(({ contract }) => contract === held().fendoxSelectedPool?.contract);
  if (renewed) getPoolBalances([renewed]).forEach(setSelectedPool);
}
