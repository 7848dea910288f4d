/*
 * Checks when refreshVaults loads the vaults again and when an earlier load will do. The tests
 * share one local world, the store and the time of the last complete load, so the clock is moved
 * past the cache's hour before each of them. Faults then cut off one service at a time.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { timeAdj } from '#/foundation/format/time';
import { loadData, saveData } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import type { FaultTarget } from '../../../local/faults/asked';
import { startWorld, type World } from '../../../local/world';
import { readyWallet } from '../../../test/readyWallet';
import { entryWith, vault } from '../lib/testVault';
import { refreshVaults } from './metrics';

let world: World;
beforeAll(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  world = await startWorld({ evm: [56, 137, 43114, 42161], solana: false, bitcoin: false });
  await readyWallet(world);
  // Only Date is replaced. Requests and timeouts still run on real timers.
  vi.useFakeTimers({ toFake: ['Date'] });
});
afterAll(() => {
  vi.useRealTimers();
  return world.close();
});
// Expires the cache.
beforeEach(() => void vi.setSystemTime(Date.now() + timeAdj.oneHr + 1));
afterEach(() => world.faults.clear());

const shown = () => stateStore.getState().ombrelo;
/**
 * The paused flags of the vaults on chain 56, in the order of the store.
 */
const bsc = () => Object.values(shown().allVaults[56] ?? {}).map((entry) => entry.vault.paused);

test.each<[string, FaultTarget]>([
  ['a subgraph', { path: '/outside/vaults-legacy' }],
  ['the other subgraph', { path: '/outside/vaults' }],
  ['the prices', { path: '/outside/defillama' }],
  ['a chain', { path: '/evm/56' }],
])('retries at the next display, not after an hour, if %s was unreachable', async (_, target) => {
  world.faults.add({ kind: 'drop', ...target });
  expect(await refreshVaults()).toBe(false);
  // An incomplete load must not be saved. No record at all counts as time 0.
  expect((await loadData('allVaults'))?.time ?? 0).toBeLessThan(Date.now() - timeAdj.oneHr);
  world.faults.clear();
  // The clock hasn't moved since the failed call, so this one loads again only because that one
  // wasn't counted as complete.
  expect(await refreshVaults()).toBe(true);
  expect(bsc()).toEqual([false, false, true]);
  // One vault is listed on three chains.
  expect(shown().vaultsCount).toBe(6);
});

test('keeps the known vault while its details are missing', async () => {
  // Fills the store, so that there is a known vault to keep.
  expect(await refreshVaults()).toBe(true);
  vi.setSystemTime(Date.now() + timeAdj.oneHr + 1);
  // Drops a single request for details. Both lists still arrive, so the vault is listed but can't
  // be loaded.
  world.faults.add({ kind: 'drop', path: '/outside/vaults-legacy', field: 'vault', times: 1 });
  expect(await refreshVaults()).toBe(false);
  // The load found fewer vaults; the third is kept from the store.
  expect(bsc()).toHaveLength(3);
});

test('caches a complete load for an hour, also across a restart', async () => {
  // The last load has expired by now, so the first call has to take this record from storage, as
  // after a restart. The second call relies on the time which the first took over from it.
  const record = { time: Date.now(), allVaults: { 56: { [vault.id]: entryWith() } }, vaultsCount: 1 };
  await saveData('allVaults', record);
  const asked = vi.spyOn(globalThis, 'fetch');
  expect(await refreshVaults()).toBe(true);
  expect(await refreshVaults()).toBe(true);
  expect(shown().allVaults[56]).toEqual(record.allVaults[56]);
  // Prices are requested on every refresh, even if the vaults are cached, so those requests don't
  // count.
  const others = asked.mock.calls.filter(([url]) => !JSON.stringify(url).includes('defillama'));
  expect(others).toEqual([]);
  asked.mockRestore();
});

test('ignores a stored record without vaults', async () => {
  // The record is recent enough, but its count of 0 rules it out, and the vaults are loaded from
  // the network.
  await saveData('allVaults', { time: Date.now(), allVaults: {}, vaultsCount: 0 });
  expect(await refreshVaults()).toBe(true);
  expect(bsc()).toEqual([false, false, true]);
});
