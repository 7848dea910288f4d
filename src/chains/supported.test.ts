/*
 * Runs the update of the chain list against a mocked backend and checks what the store and the
 * cache hold afterwards. The steps of the one test build on each other: no answer, a list, a
 * repeated update, then an empty list after a switch of environment.
 */
import { expect, test, vi } from 'vitest';
import { getSupportChains } from '#/foundation/api/endpoints';
import { loadData, saveData } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import type { SupportedChain } from '#/foundation/types';
import { getProviderList, getProviderURL, updateAllChains } from './supported';

vi.mock('#/foundation/api/endpoints', () => ({ getSupportChains: vi.fn<typeof getSupportChains>() }));
const backend = vi.mocked(getSupportChains);

const ethereum = (name: string): SupportedChain => ({
  chainId: 1,
  chainValueForMob: 60,
  name,
  icon: '',
  isEvmChain: true,
  nativeTokenSymbol: 'ETH',
  providers: [
    { provider: 'https://second.test', priority: 2 },
    { provider: 'https://first.test', priority: 1 },
  ],
});

test('the list of chains is requested once an hour, and kept when the backend does not answer', async () => {
  backend.mockResolvedValue(undefined);
  await updateAllChains();
  expect(stateStore.getState().chain).toMatchObject({ allChainSupported: { length: 9 }, allChains: {} });
  expect(await loadData('allChainSupported')).toBeUndefined();
  expect(getProviderList(1)).toEqual([]);

  // Both records have chain id 1; the later one wins in the lookups.
  backend.mockResolvedValue([ethereum('Old'), ethereum('Ethereum')]);
  await updateAllChains();
  await updateAllChains();
  // One call went unanswered and one was answered. The third update found a fresh list and didn't
  // ask.
  expect(backend).toHaveBeenCalledTimes(2);
  expect(stateStore.getState().chain.allChains[1]?.name).toBe('Ethereum');
  expect(stateStore.getState().chain.allChainsServer[60]?.name).toBe('Ethereum');
  // The backend lists priority 2 first, so this shows that the nodes are sorted.
  expect(getProviderURL(1)).toBe('https://first.test');
  expect(getProviderURL(1, 2)).toBeUndefined();

  // Another environment has other chains.
  await saveData('isStagingKey', true);
  // An empty list counts as no answer, so the former nodes stay.
  backend.mockResolvedValue([]);
  await updateAllChains();
  expect(backend).toHaveBeenLastCalledWith(true);
  expect(getProviderURL(1)).toBe('https://first.test');
});
