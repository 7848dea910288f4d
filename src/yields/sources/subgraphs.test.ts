/*
 * Checks that vaults and userVaults drop unusable records instead of passing them on. The queries
 * go to a local world that all tests share, and faults replace single fields of its answers. The
 * faults are cleared after each test, so that none reaches the next.
 */
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { startWorld, type World } from '../../../local/world';
import { vault } from '../lib/testVault';
import { userVaults, vaults } from './subgraphs';

let world: World;
beforeAll(async () => {
  world = await startWorld({ evm: [56, 137], solana: false, bitcoin: false });
  process.env.EXPO_PUBLIC_WORLD = world.url;
  // The vaults calculate shares from the time of the last block.
  await world.mine(56);
});
afterAll(() => world.close());
afterEach(() => world.faults.clear());

/**
 * Status 200 makes this a valid reply with gaps, not a failed request.
 */
const answer = (field: string, data: object) =>
  world.faults.add({ kind: 'refuse', path: '/outside/vaults', field, status: 200, body: { data } });

test.each<[string, object | null]>([
  ['nothing at all', null],
  ['no strategy', { strategy: null }],
  ['a token without decimals', { want: { ...vault.want, decimals: null } }],
])('leaves out a vault that comes with %s, and reports the list as incomplete', async (_, lack) => {
  const { data, isComplete } = await vaults();
  const others = Object.values(data).filter(({ source }) => source === 'legacy');
  // Before the fault, one vault comes from the newer subgraph and nothing is missing, so the loss
  // below is due to the fault alone.
  expect([Object.keys(data).length - others.length, isComplete]).toEqual([1, true]);
  answer('vault', { vault: lack && { ...vault, ...lack } });
  expect(await vaults()).toEqual({
    data: Object.fromEntries(others.map((other) => [other.id, other])),
    isComplete: false,
  });
});

test('leaves out a deposit without shares', async () => {
  // Shares must consist of digits, so 0x1 drops out, while '7' passes and stays a string.
  const vaultDeposits = [{ vault: '0x1', shares: null }, { vault: '0x2', shares: '7' }, null];
  answer('user', { user: { vaultDeposits } });
  expect(await userVaults('new', '0xowner')).toEqual({ '0x2': '7' });
});
