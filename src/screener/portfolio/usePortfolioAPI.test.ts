/*
 * Runs the portfolio API against a local backend and checks both its answers and what it keeps in
 * the shared selection. The world, the registered device and the stored list are shared by all
 * tests, so their order matters. Faults make chosen requests fail or come late, which shows how a
 * missing answer differs from an empty one.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { blankWallet } from '#/foundation/rules/wallets';
import { setAuthTokenRedux } from '#/foundation/store/sections/userWallet';
import { stateStore } from '#/foundation/store/stateStore';
import { onToast } from '#/foundation/toast';
import { restoreCur } from '#/foundation/services/useCur';
import { backendClient } from '../../../local/backend/testClient';
import { startWorld, type World } from '../../../local/world';
import { createPortfolioForWallets } from './createPortfolioForWallets';
import { portfolioAPI } from './usePortfolioAPI';
import { clearPortfolioContext, portfolioSelection } from './usePortfolioContext';

const evm = `0x${'4'.repeat(40)}`;
const toasts: string[] = [];

let world: World;
// The order counts: the address of the world is known only once it has started, and the device's
// secret must be in the store before the API is used.
beforeAll(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  world = await startWorld({ evm: [1], solana: false, bitcoin: false });
  process.env.EXPO_PUBLIC_WORLD = world.url;
  const { userDeviceId } = await backendClient(world).register('phone', [{ masterPubKey: 'wallet', evm }]);
  stateStore.dispatch(setAuthTokenRedux(userDeviceId.callSecret));
  await restoreCur();
  onToast(({ text }) => toasts.push(text));
});
// A fault added without `times` would otherwise reach into the next test, and toasts are compared
// as a whole list.
afterEach(() => {
  world.faults.clear();
  toasts.length = 0;
});
afterAll(() => world.close());

/**
 * Reads the selection anew at each call, so it shows the state after the latest request.
 */
const stored = () => portfolioSelection().totalPortfoliosData;

// A refused and a dropped request both give undefined and leave the store untouched. Only the real
// answer stores a total of 0, so a screen can tell "none" from "not known".
test('only an answer from the server can say that there are no portfolios', async () => {
  // Starts without a stored list, so that the check for undefined below means something.
  clearPortfolioContext();
  world.faults.add({ kind: 'refuse', field: 'GetPortfolios', times: 1 });
  expect(await portfolioAPI.getAllPortfolio()).toBeUndefined();
  world.faults.add({ kind: 'drop', field: 'GetPortfolios', times: 1 });
  expect(await portfolioAPI.getAllPortfolio()).toBeUndefined();
  expect(stored()).toBeUndefined();
  expect(await portfolioAPI.getAllPortfolio()).toMatchObject({ total: 0, allPortfolioData: [] });
  expect(stored()?.total).toBe(0);
});

test('a portfolio from its first coin to its deletion', async () => {
  const { answer } = await portfolioAPI.createPortfolio({ type: 'custom', title: 'By hand' });
  // The fallback only satisfies the type. With 0 the following steps would fail.
  const portfolioId = answer?.portfolio?.id ?? 0;
  const [tokenId] = [1027];
  expect(await portfolioAPI.createPortfolioAssets({ tokenIds: [tokenId], portfolioId })).toBeDefined();
  const buy = { tokenId, portfolioId, quantity: '2', price: 1000, transactionAction: 'buy' } as const;
  const day = Date.UTC(2025, 0, 15);
  expect(await portfolioAPI.createPortfolioTransaction({ ...buy, transactionDateTime: day })).toMatchObject({
    answer: { message: expect.any(String) },
  });
  // A refusal by the server comes back as an error text that names the field, not as undefined.
  const refused = await portfolioAPI.createPortfolioTransaction({ ...buy, quantity: '0', transactionDateTime: day });
  expect(refused).toEqual({ error: expect.stringContaining('quantity') });

  const page = await portfolioAPI.getPortfolioTransactions({ portfolioId, pageNum: 0, pageSize: 10 });
  // The refused transaction has left no trace: only the first one is listed.
  expect(page?.transactions).toMatchObject([{ quantity: '2', price: 1000, transactionMode: 'manual' }]);
  const summary = await portfolioAPI.getPortfoliosSummary({ portfolioId });
  // 2 coins at 1000 USD each.
  expect(summary?.overall?.totalCostBasisUSD).toBe(2000);
  const [asset] = (await portfolioAPI.getPortfolioAssetsAPI({ portfolioId }))?.portfolioAssets ?? [];
  expect(asset).toMatchObject({ currentHoldings: 2, tokenMetadataId: { id: tokenId } });

  // A list of one type isn't stored as the list of all.
  const imported = await portfolioAPI.getAllPortfolio({ type: 'imported' });
  // The stored 0 is still from the first test, although a portfolio exists by now.
  expect([imported?.total, stored()?.total]).toEqual([0, 0]);
  const all = await portfolioAPI.getAllPortfolio();
  expect(all?.allPortfolioData).toMatchObject([{ name: 'By hand', value: expect.stringMatching(/^\$\d/) }]);
  expect(stored()).toEqual(all);

  // The answer to the first deletion is lost, so the caller gets undefined and must be able to try
  // again.
  world.faults.add({ kind: 'drop', field: 'DeletePortfolio', times: 1 });
  expect(await portfolioAPI.deletePortfolio({ id: portfolioId })).toBeUndefined();
  expect(await portfolioAPI.deletePortfolio({ id: portfolioId })).toBeDefined();
  // One toast for each attempt, in this order. The refused transaction above has shown none.
  expect(toasts).toEqual(['Portfolio Unavailable', 'Portfolio removed successfully']);
});

// The first request is held back while a portfolio is created and listed. When the late answer
// arrives last, the stored list must still be the newer one.
test("an older list doesn't overwrite a newer one", async () => {
  await portfolioAPI.getAllPortfolio();
  // Limited to one request, so the list asked for afterwards isn't delayed.
  world.faults.add({ kind: 'delay', field: 'GetPortfolios', times: 1 });
  const late = portfolioAPI.getAllPortfolio();
  await portfolioAPI.createPortfolio({ type: 'custom', title: 'Newer' });
  const newer = await portfolioAPI.getAllPortfolio();
  world.faults.clear();
  await late;
  expect(stored()).toEqual(newer);
});

test('wallets are followed on their chains', async () => {
  const { answer } = await portfolioAPI.createPortfolioAccount({ title: 'Wallet', evm, evmBlockChains: ['ETHEREUM'] });
  // The answer comes while the new account is still syncing, so it can't tell the final worth.
  expect(answer).toMatchObject({ portfolio: { title: 'Wallet', type: 'imported' }, accounts: [{ isSyncing: true }] });
  const portfolioId = answer?.portfolio?.id;
  const followed = await portfolioAPI.getPortfolioAccounts({ portfolioId });
  // One address on one chain makes one account.
  expect(followed?.portfolioAccounts).toHaveLength(1);
  const id = followed?.portfolioAccounts?.[0]?.id ?? 0;
  expect(await portfolioAPI.updatePortfolioAccount({ id, accountTitle: 'Mine' })).toMatchObject({
    account: { accountTitle: 'Mine' },
  });
  expect(await portfolioAPI.syncAccountsTransactions({ portfolioId })).toBeDefined();
  expect(await portfolioAPI.deletePortfolioAccount({ id })).toBeDefined();
});

test('once the server has confirmed a new portfolio it is listed, whatever the next list says', async () => {
  await portfolioAPI.getAllPortfolio();
  // Without a limit, each request for the list fails until the faults are cleared after the test.
  // The new entry can therefore only come from the answer to its creation.
  world.faults.add({ kind: 'refuse', field: 'GetPortfolios' });
  await createPortfolioForWallets({ wallets: [{ ...blankWallet, addressEVM: evm }], portName: 'Mine' });
  // The new portfolio is added at the end, marked as syncing.
  expect(stored()?.allPortfolioData.at(-1)).toMatchObject({ name: 'Mine', portfolioData: { isSyncing: true } });
});
