import type { ContractRead } from '#/chains/evm/reads';
import { keptTxs, restoreKept } from '#/chains/kept';
import { loadChains } from '#/chains/load';
import { sameText } from '#/foundation/rules/wallets';
import { stateStore } from '#/foundation/store/stateStore';
import { vaultSources } from '../lib/chains';
import type { Shares } from '../lib/portfolio';
import { userVaults } from '../sources/subgraphs';

interface Positions {
  shares: Shares;
  /** Both subgraphs have answered. */
  isComplete: boolean;
  /** Both have answered, now or earlier in this run. */
  isKnown: boolean;
}

/** Cache of each address's shares, from the last time that both subgraphs answered. Used while one doesn't. */
const told = new Map<string, Shares>();

/** Loads an address's shares from the subgraphs. */
export async function loadPositions(owner: string): Promise<Positions> {
  if (!owner) return { shares: {}, isComplete: true, isKnown: true };
  const answers = await Promise.all(vaultSources.map((source) => userVaults(source, owner)));
  const isComplete = answers.every((answer) => answer !== undefined);
  const shares: Shares = Object.assign({}, isComplete ? undefined : told.get(owner), ...answers);
  if (isComplete) told.set(owner, shares);
  return { shares, isComplete, isKnown: told.has(owner) };
}

/**
 * Reads an address's shares on the chains of its recent deposits and withdrawals, because the subgraphs lag behind. The
 * vaults must be in the state store already. Undefined if a chain can't be read.
 */
export async function newestShares(owner: string): Promise<Shares | undefined> {
  try {
    await restoreKept();
    const own = keptTxs().filter(({ purpose, address }) => purpose.app === 'vaults' && sameText(address, owner));
    const chainIds = [...new Set(own.map(({ chainId }) => chainId))];
    return Object.assign({}, ...(await Promise.all(chainIds.map((chainId) => sharesOn(chainId, owner)))));
  } catch (error) {
    console.debug('Shares could not be read', error);
    return undefined;
  }
}

async function sharesOn(chainId: number, owner: string): Promise<Shares> {
  const { caughtUp, readEach, toAddress, tokenABI } = await loadChains();
  await caughtUp(chainId, owner);
  const entries = Object.values(stateStore.getState().ombrelo.allVaults[chainId] ?? {});
  const ids = entries.flatMap(({ vault }) => (vault.zapper ? [vault.id] : []));
  const reads = ids.map((id): ContractRead => ({
    address: toAddress(id),
    abi: tokenABI,
    functionName: 'balanceOf',
    args: [toAddress(owner)],
  }));
  const answers = await readEach(chainId, reads);
  return Object.fromEntries(
    answers.flatMap(({ result }, at) => (typeof result === 'bigint' ? [[ids[at], String(result)]] : [])),
  );
}
