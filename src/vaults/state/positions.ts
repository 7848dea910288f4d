import type { ContractRead } from '#/chains/evm/reads';
import { keptTxs, restoreKept } from '#/chains/kept';
import { loadChains } from '#/chains/load';
import { currentWallet } from '#/foundation/appState';
import { inTime } from '#/foundation/inTime';
import { sameText } from '#/foundation/rules/wallets';
import { setUserVaults } from '#/foundation/store/sections/ombrelo';
import { stateStore } from '#/foundation/store/stateStore';
import { vaultSources } from '../lib/chains';
import type { Shares } from '../lib/portfolio';
import { userVaults, type Found } from '../sources/subgraphs';

/** For how long a screen may wait for the chain, in ms. */
const patience = 2000;

/** After a deposit or a withdrawal: the overview shows at once what the wallet has in the vaults now. */
export async function showNewShares(owner: string): Promise<void> {
  const shares = await inTime(newestShares(owner), patience);
  if (currentWallet()?.addressEVM !== owner) return;
  stateStore.dispatch(setUserVaults({ ...stateStore.getState().ombrelo.userVaults, ...shares }));
}

/** What each address was last seen to have in the vaults: it stays where an answer is missing. */
const known = new Map<string, Shares>();

/** What an address has in the vaults, as the subgraphs know it. */
export async function loadPositions(owner: string): Promise<Found<Shares>> {
  if (!owner) return { data: {}, isComplete: true };
  const answers = await Promise.all(vaultSources.map((source) => userVaults(source, owner)));
  const isComplete = answers.every((answer) => answer !== undefined);
  const data: Shares = Object.assign({}, isComplete ? undefined : known.get(owner), ...answers);
  known.set(owner, data);
  return { data, isComplete };
}

/**
 * The shares on the chains where an address has lately paid into vaults or out of them: the subgraphs hear of that later.
 * The vaults have to be in the state store.
 */
export async function newestShares(owner: string): Promise<Shares> {
  try {
    await restoreKept();
    const own = keptTxs().filter(({ purpose, address }) => purpose.app === 'vaults' && sameText(address, owner));
    const chainIds = [...new Set(own.map(({ chainId }) => chainId))];
    return Object.assign({}, ...(await Promise.all(chainIds.map((chainId) => sharesOn(chainId, owner)))));
  } catch (error) {
    console.debug('Shares could not be read', error);
    return {};
  }
}

async function sharesOn(chainId: number, owner: string): Promise<Shares> {
  const { readEach, toAddress, tokenABI } = await loadChains();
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
