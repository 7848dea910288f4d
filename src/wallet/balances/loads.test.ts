/*
 * Runs loading, storing and restoring of balances through the app's own store and wallet modules,
 * against a simulated backend that can drop or delay requests. Each test begins with newly
 * imported modules, and so with empty memory; calling `startApp` again within a test plays a
 * restart, as storage outlives it. Two tests use a test server instead, to shape the replies and
 * their order themselves.
 */
import { IDBFactory } from 'fake-indexeddb';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { startTestServer } from '#/foundation/api/testServer';
import type { WalletDetail } from '#/foundation/types';
import { startWorld, type World } from '../../../local/world';

const path = '/api/user/token';
let world: World;
let app: Awaited<ReturnType<typeof startApp>>;

/** Restarts the app: the storage stays, the memory is empty. */
async function startApp() {
  // Module state such as the store, the request numbers and the once-per-run read of stored
  // balances survives until the modules are reset. The imports must be dynamic and follow the
  // reset, so that all of them share one new store.
  vi.resetModules();
  const [{ stateStore }, { setAllWallets }, { setUserWalletDetail }, { setAuthToken }, { onToast }, ...services] =
    await Promise.all([
      import('#/foundation/store/stateStore'),
      import('#/foundation/store/sections/wallet'),
      import('#/vault/core/currentWallet'),
      import('#/vault/core/registrationRecord'),
      import('#/foundation/toast'),
      import('./loads'),
      import('./restore'),
      import('#/vault/lifecycle/createWallet'),
    ]);
  const toasts: string[] = [];
  onToast(({ text }) => toasts.push(text));
  const [loads, restore, { createWallet }] = services;
  const state = () => stateStore.getState();
  return {
    ...loads,
    ...restore,
    setAuthToken,
    toasts,
    state,
    createWallet: async (): Promise<WalletDetail> => {
      const wallet = await createWallet({});
      // Failing here keeps a missing wallet from showing up later as a puzzling balance mismatch.
      if (!wallet) throw new Error('No wallet');
      return wallet;
    },
    /** Unlocks the app with the wallets of an earlier run. */
    unlock(wallets: readonly WalletDetail[]) {
      stateStore.dispatch(setAllWallets(wallets.map((walletDetail) => ({ walletDetail }))));
      // The first wallet given becomes the current one, so the order of the list matters to the
      // tests.
      if (wallets[0]) setUserWalletDetail(wallets[0]);
    },
    wallets: () => state().wallet.allWallets.map(({ walletDetail }) => walletDetail),
    /** The current wallet's tokens, as screens show them. */
    tokens: () => state().userToken.userTokenListActive.map(({ symbol, blockChain, bal }) => [symbol, blockChain, bal]),
  };
}

beforeAll(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  world = await startWorld({ evm: [], solana: false, bitcoin: 'memory' });
});
afterAll(() => world.close());
beforeEach(async () => {
  // The world is shared by all tests, so a fault left by a failed one would spread to the next.
  world.faults.clear();
  // Set before `startApp` imports the modules, so that the address is in place whenever they read
  // it.
  process.env.EXPO_PUBLIC_WORLD = world.url;
  app = await startApp();
});

test('an offline restart shows the last balances, and keeps them hidden if they were', async () => {
  await app.createWallet();
  await app.getAllUserTokensCache();
  app.updateShowBalance(false);
  // Writes are queued: when this one is done, the choice is stored as well.
  await app.storeBalances();
  const { walletBalanceChangePer } = await import('#/foundation/rules/tokens');
  // The change needs the first price of the day, the only part of the price series that is stored.
  // Comparing it across the restart proves that this one price is enough.
  const change = () =>
    walletBalanceChangePer({ walletIds: [app.wallets()[0]?.id ?? 0], activeTokensData: app.heldTokens() });
  // Reads `app` anew at each call, so the same function describes the restarted app later on.
  const shown = () => [app.wallets(), app.tokens(), change(), app.state().userToken.showBalance];
  const before = shown();
  expect(app.wallets()[0]?.totalBalance).toBeGreaterThan(2000);
  expect(app.tokens()).toContainEqual(['ETH', 60, '0.08']);
  // With a change of 0, the comparison after the restart would pass even if the prices were lost.
  expect(change()).not.toBe(0);

  const wallets = app.wallets();
  app = await startApp();
  app.unlock(wallets);
  expect(app.tokens()).toEqual([]);
  // Loading fails from here on, but `ask` restores the stored balances before it sends anything,
  // so they appear all the same.
  world.faults.add({ kind: 'drop' });
  await app.getAllUserTokensCache();
  expect(shown()).toEqual(before);
  expect(await app.getAssetsEnabled()).toBeUndefined();
  expect(shown()).toEqual(before);
});

test('a wallet created while balances load is kept, and gets its own tokens', async () => {
  const first = await app.createWallet();
  // Holds the first wallet's request open while the second wallet is created.
  world.faults.add({ kind: 'delay', path });
  const load = app.getAllUserTokensCache();
  const second = await app.createWallet();
  world.faults.clear();
  await load;
  // The second wallet was not part of the request, so it gets no total, not even 0.
  expect(app.wallets()).toEqual([{ ...first, totalBalance: expect.any(Number) }, second]);
  // The new wallet is current, and must not show the first one's tokens.
  expect(app.tokens()).toEqual([]);
  const loaded = await app.getAssetsEnabled();
  expect(loaded?.tokens).toHaveLength(app.tokens().length);
  expect(app.tokens()).toContainEqual(['BTC', 0, '0.0025']);
  // Updating a balance must leave the rest of the wallet's record as it was, above all its phrase.
  expect(app.wallets()[1]?.phrase).toBe(second.phrase);
});

test('a device or wallet that the backend no longer knows is registered again', async () => {
  const wallet = await app.createWallet();
  // The backend doesn't know this token and refuses it. A single call must renew the registration
  // and repeat the request.
  app.setAuthToken('000000000000');
  await app.getAllUserTokensCache();
  expect(app.tokens()).toContainEqual(['ETH', 60, '0.08']);

  // Another phone.
  globalThis.indexedDB = new IDBFactory();
  app = await startApp();
  const other = await app.createWallet();
  // The backend knows `other` from this device, but not `wallet`, whose id 5 is outdated. The
  // empty reply makes `loadWallet` register it, replace the id and ask once more.
  app.unlock([{ ...wallet, id: 5 }, other]);
  expect((await app.getAssetsEnabled())?.tokens.length).toBeGreaterThan(0);
  // One toast only, as the second attempt doesn't register again.
  expect(app.toasts).toEqual(['Upgrading your wallet. Please wait.']);
  expect(app.state().userWallet.currentWalletId).toBe(wallet.id);
  expect(app.tokens()).toContainEqual(['ETH', 60, '0.08']);
});

test('concurrent requests are shared, and a stale answer never replaces a newer one', async () => {
  const wallets = [await app.createWallet(), await app.createWallet()];
  const { masterPubKey } = wallets[1] ?? {};
  const server = await startTestServer();
  const answers: (() => void)[] = [];
  // Each reply is worth its request's number, which shows whose answer won. It is held back until
  // the test calls the matching entry of `answers`.
  server.answer(({ query }) => {
    const worth = answers.length + 1;
    const userWalletsTokens = JSON.parse(query.walletsInfo ?? '').map((walletAddresses: object) => ({
      walletAddresses,
      totalWorthInUsd: worth,
      userEnabledTokens: [{ id: 1, symbol: `T${worth}`, blockChain: 60, bal: '1', price: 1 }],
      userEnabledRWAs: [],
    }));
    const after = new Promise<void>((answer) => answers.push(answer));
    return { body: { status: 200, data: { allWalletsWorthInUsd: worth, userWalletsTokens } }, after };
  });
  const asked = (count: number) => vi.waitFor(() => expect(answers).toHaveLength(count));
  const worths = () => app.wallets().map(({ totalBalance }) => totalBalance);

  const all = app.getAllUserTokensCache();
  await asked(1);
  // The wallet created last is current, so both calls mean the same wallet and share request 2.
  const one = [
    app.getAssetsEnabled(),
    app.getAssetsEnabled({ thisWalletDetail: { masterPubKey: masterPubKey ?? '' } }),
  ];
  await asked(2);
  // Request 2 is already under way and its answer may be outdated, so these two don't join it but
  // share request 3.
  const later = [app.getAssetsEnabled(), app.getAssetsEnabled()];
  answers[1]?.();
  await Promise.all(one);
  expect(worths()).toEqual([undefined, 2]);
  // The oldest answer arrives last. The first wallet has no newer one and takes 1; the second was
  // already answered by request 2 and keeps its 2.
  answers[0]?.();
  await all;
  expect(worths()).toEqual([1, 2]);
  await asked(3);
  answers[2]?.();
  await Promise.all(later);
  expect(worths()).toEqual([1, 3]);
  expect(app.tokens()).toEqual([['T3', 60, '1']]);
  // Five calls led to three requests.
  expect(answers).toHaveLength(3);
  server.close();
});

test('new balances are shown though the server lacks a price, and so the total', async () => {
  await app.createWallet();
  const server = await startTestServer();
  const eth = { id: 1, symbol: 'ETH', blockChain: 60, bal: '5', price: 2000 };
  const unpriced = { id: 2, symbol: 'SABR', blockChain: 60, bal: '9', price: null };
  const answer = (userEnabledTokens: readonly object[]) =>
    server.answer(({ query }) => {
      const userWalletsTokens = JSON.parse(query.walletsInfo ?? '').map((walletAddresses: object) => ({
        walletAddresses,
        totalWorthInUsd: null,
        userEnabledTokens,
        userEnabledRWAs: null,
      }));
      return { body: { status: 200, data: { allWalletsWorthInUsd: null, userWalletsTokens } } };
    });
  const shown = () => [app.wallets()[0]?.totalBalance, app.tokens()];
  // The total is summed from the tokens: 5 × 2000 = 10,000. The token without a price adds nothing
  // but is still listed.
  const expected = [10_000, [eth, unpriced].map(({ symbol, bal }) => [symbol, 60, bal])];
  answer([eth, unpriced]);
  await app.getAllUserTokensCache();
  expect(shown()).toEqual(expected);
  // An empty list without a total doesn't count as a balance of zero, so the earlier tokens stay.
  answer([]);
  await app.getAllUserTokensCache();
  expect(shown()).toEqual(expected);
  // A list with tokens does replace the old one: the unpriced token disappears, and the total
  // becomes 6 × 2000 = 12,000.
  answer([{ ...eth, bal: '6' }]);
  await app.getAssetsEnabled();
  expect(shown()).toEqual([12_000, [['ETH', 60, '6']]]);
  server.close();
});

test('damaged stored balances are ignored', async () => {
  const wallet = await app.createWallet();
  const { writeTexts } = await import('#/platform/store');
  // The text is valid JSON, but its only entry has neither addresses nor tokens.
  await writeTexts({ allWalletsData: '{"allWalletsWorthInUsd":5,"userWalletsTokens":[{}]}' });
  app = await startApp();
  app.unlock([wallet]);
  await app.restoreFigures();
  expect(app.tokens()).toEqual([]);
  // Loading tries the damaged copy first as well, and must still get through to the backend.
  await app.getAllUserTokensCache();
  expect(app.tokens()).toContainEqual(['ETH', 60, '0.08']);
});
