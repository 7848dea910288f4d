/**
 * The chains that the backend supports, and their nodes. Light: code that needs a chain library is behind `load.ts`.
 */
import { getSupportChains } from '#/foundation/api/endpoints';
import { readChains } from '#/foundation/api/records';
import { vexaChainId } from '#/foundation/constants';
import { decryptProviders } from '#/foundation/crypto/serverFields';
import { envUpdateRequired, stagingCheck } from '#/foundation/services/useStagingUpdate';
import { settings } from '#/foundation/settings/settings';
import { readData, saveData } from '#/foundation/storage/cache';
import { addAllChain, addAllChainsServer, addAllChainSupported } from '#/foundation/store/sections/chain';
import { setProviders } from '#/foundation/store/sections/provider';
import { stateStore } from '#/foundation/store/stateStore';
import type { ChainProvider, SupportedChain } from '#/foundation/types';

const hour = 3_600_000;

/** Updates the list from the backend, at most once an hour. The app's start doesn't wait for it. */
export async function updateAllChains(): Promise<void> {
  const [isSwitched, staging, saved] = await Promise.all([
    envUpdateRequired(),
    stagingCheck(),
    readData('allChainSupported'),
  ]);
  const isKnown = Object.keys(stateStore.getState().chain.allChains).length > 0;
  const isFresh = saved !== undefined && saved.staging === staging && Date.now() - saved.time <= hour;
  if (isKnown && isFresh && !isSwitched) return;

  const chains = await getSupportChains(staging);
  // Without a list, everything stays as it is.
  if (!Array.isArray(chains) || chains.length === 0) return;
  putChains(chains);
  await saveData('allChainSupported', { time: Date.now(), data: chains, staging });
}

/**
 * Restores the list of the last run until the backend answers, so that tokens show their chains without a connection,
 * too.
 */
export async function restoreChains(): Promise<void> {
  const saved = await readData('allChainSupported');
  const { chain, staging } = stateStore.getState();
  const isKnown = Object.keys(chain.allChains).length > 0;
  if (saved && !isKnown && saved.staging === Boolean(staging.isStaging)) putChains(saved.data);
}

function putChains(served: readonly SupportedChain[]): void {
  const chains = readChains(served);
  const by = (field: 'chainId' | 'chainValueForMob') =>
    Object.fromEntries(chains.map((chain) => [chain[field], chain]));
  stateStore.dispatch(addAllChainSupported(chains));
  stateStore.dispatch(addAllChain(by('chainId')));
  stateStore.dispatch(addAllChainsServer(by('chainValueForMob')));
  stateStore.dispatch(setProviders(chains));
}

let readable: { served: readonly SupportedChain[]; chains: readonly SupportedChain[] } | undefined;

/** The node URLs are decrypted when the first one is needed, so that the passcode screen doesn't wait for it. */
function readableChains(): readonly SupportedChain[] {
  const served = stateStore.getState().provider.blockChainProvider;
  if (readable?.served !== served) readable = { served, chains: decryptProviders(served) };
  return readable.chains;
}

/**
 * The nodes of a chain, in the order in which to try them. Empty until the backend's list is there. Staking uses the
 * same chain in every environment, so it has a node of its own in case the list lacks that chain.
 */
export const getProviderList = (chainId: number): readonly ChainProvider[] =>
  readableChains().find((chain) => Number(chain.chainId) === Number(chainId))?.providers ??
  (chainId === vexaChainId ? [{ provider: settings().STAKING_NODE_URL, priority: 1 }] : []);

export const getProviderURL = (chainId: number, index = 0): string | undefined =>
  getProviderList(chainId)[index]?.provider;
