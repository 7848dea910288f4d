import type { ContractRead } from '#/chains/evm/reads';
import { loadChains } from '#/chains/load';
import { currentWallet } from '#/foundation/appState';
import { inTime } from '#/foundation/inTime';
import type { VaultEntry } from '#/foundation/records/vaults';
import { setUserVaults } from '#/foundation/store/sections/ombrelo';
import { stateStore } from '#/foundation/store/stateStore';
import { vaultSources } from '../lib/chains';
import type { Shares } from '../lib/portfolio';
import { userVaults, type Found } from '../sources/subgraphs';

/** For how long a screen may wait for the chain, in ms. */
const patience = 2000;

/** The vaults that money went into or out of in this run, with their chains: the subgraphs hear of that later. */
const used = new Map<string, number>();

/** After a deposit or a withdrawal: the overview shows at once what the wallet has in the vaults now. */
export async function noteUse({ vault, trade }: VaultEntry, owner: string): Promise<void> {
  used.set(vault.id, trade.chainId);
  const shares = await inTime(sharesOfUsed(owner), patience);
  if (currentWallet()?.addressEVM !== owner) return;
  stateStore.dispatch(setUserVaults({ ...stateStore.getState().ombrelo.userVaults, ...shares }));
}

/** What each address was last seen to have in the vaults: it stays where an answer is missing. */
const known = new Map<string, Shares>();

/** What an address has in the vaults. */
export async function loadPositions(owner: string): Promise<Found<Shares>> {
  if (!owner) return { data: {}, isComplete: true };
  const [fromChains, ...answers] = await Promise.all([
    sharesOfUsed(owner),
    ...vaultSources.map((source) => userVaults(source, owner)),
  ]);
  const isComplete = answers.every((answer) => answer !== undefined);
  const data: Shares = Object.assign({}, isComplete ? undefined : known.get(owner), ...answers, fromChains);
  known.set(owner, data);
  return { data, isComplete };
}

async function sharesOfUsed(owner: string): Promise<Shares> {
  const chainIds = [...new Set(used.values())];
  return Object.assign({}, ...(await Promise.all(chainIds.map((chainId) => sharesOn(chainId, owner)))));
}

async function sharesOn(chainId: number, owner: string): Promise<Shares> {
  try {
    const { readEach, toAddress, tokenABI } = await loadChains();
    const ids = [...used].flatMap(([id, chain]) => (chain === chainId ? id : []));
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
  } catch (error) {
    console.debug('Shares could not be read', error);
    return {};
  }
}
