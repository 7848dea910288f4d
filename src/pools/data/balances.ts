import { loadChains } from '#/chains/load';
import { finishedTxsKey } from '#/chains/outcomes';
import { currentWallet, isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import type { CommodityPool } from '#/foundation/records/pools';
import { fendoxChainServerId, tokensOf, withBalances, type Held } from '../lib/pools';

/** The chain of the pool contracts. */
export const poolChainId = (): number => getChainId(fendoxChainServerId, isStaging());

/**
 * Balance cache by address and its finished transactions. If a balance can't be read, the cached one is used, until a
 * transaction of the address may have changed it.
 */
const seen = new Map<string, Held>();

const keyOf = (owner: string): string => `${owner} ${finishedTxsKey(owner, poolChainId())}`;

export const currentOwner = (): string => currentWallet()?.addressEVM ?? '';

/** Adds the current wallet's cached balances to the pools. */
export const getPoolBalances = (pools: readonly CommodityPool[]): CommodityPool[] =>
  pools.map((pool) => withBalances(pool, seen.get(keyOf(currentOwner())) ?? {}));

/** Reads an address's balances of all pool tokens in one request. Returns false if some can't be read. */
export async function readBalances(owner: string, pools: readonly CommodityPool[]): Promise<boolean> {
  if (!owner) return true;
  try {
    const { caughtUp, readEach, toAddress, tokenABI } = await loadChains();
    const key = keyOf(owner);
    await caughtUp(poolChainId(), owner);
    const tokens = tokensOf(pools);
    const answers = await readEach(
      poolChainId(),
      tokens.map((token) => ({
        address: toAddress(token),
        abi: tokenABI,
        functionName: 'balanceOf' as const,
        args: [toAddress(owner)] as const,
      })),
    );
    const read = answers.flatMap(({ result }, at) => (result === undefined ? [] : [[tokens[at], String(result)]]));
    seen.set(key, { ...seen.get(key), ...Object.fromEntries(read) });
    return read.length === tokens.length;
  } catch (error) {
    console.debug('The balances of gold and silver could not be read', error);
    return false;
  }
}
