/*
 * Runs the portfolio and payment calls against one local world with a single EVM chain. Tests
 * cause trouble by adding faults, which are cleared after each test, and then compare results with
 * the cache, the token balance or a fresh load from the server. World, wallet, cache and balance
 * carry over between tests, so the order matters: cases create their own portfolios and read
 * balances just before they need them.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { getTransactionHistory } from '#/foundation/api/endpoints';
import { authToken } from '#/foundation/appState';
import { settings } from '#/foundation/settings/settings';
import type { WalletDetail } from '#/foundation/types';
import { startAfterCare } from '#/send/afterCare';
import { keptOrders, reportOrders } from '#/send/paidOrders';
import { startWorld, type World } from '../../../local/world';
import { heldToken, readyWallet } from '../../../test/readyWallet';
import { toasts } from '../../../test/toasts';
import { getAll } from './load';
import { orderKind, payData, payPort, type PayResult } from './payment';
import { portAPI, portDelete, portNew, portUpdate, tradeToggle } from './portfolios';
import { pvData } from './usePVcache';

let world: World;
let wallet: WalletDetail;
let walletAddress: string;

beforeAll(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  world = await startWorld({ evm: [56], solana: false, bitcoin: false });
  wallet = await readyWallet(world);
  walletAddress = wallet.addressEVM;
  startAfterCare(async () => ({ [orderKind]: () => import('../reportOrder') }));
});
afterAll(() => world.close());
afterEach(() => world.faults.clear());

const known = () => pvData().portfolioData[walletAddress]?.portfolios ?? {};
/**
 * Without a wallet address, `portNew` files the portfolio under the current wallet, where `known`
 * looks for it.
 */
const create = (k1: string) =>
  portNew({ coinSetId: '12', exchId: 'binance', lst: ['BTC', 'ETH'], k1, k2: 'secret', walletAddress: undefined });
async function created(): Promise<string> {
  const { portId } = await create('good-9xyz');
  if (portId === undefined) throw new Error('There is no portfolio');
  return portId;
}
/**
 * By default the server carries out the request and only its answer is lost. With `tookEffect`
 * false, the request changes nothing on the server.
 */
const lose = (path: string, tookEffect = true) =>
  world.faults.add({ kind: 'drop', path: `/api/parvanta/portfolios/${path}`, tookEffect });

test('deletes a new portfolio if its keys are refused, and reports one that can’t be deleted', async () => {
  expect(await create('invalid')).toEqual({ isRefused: true, isLeft: false });
  lose('delete', false);
  expect(await create('invalid')).toEqual({ isRefused: true, isLeft: true });
  // The lost deletion still applies. A missing answer about the keys doesn't count as a refusal,
  // but the client tries to delete all the same, so a second portfolio stays behind.
  lose('api');
  expect(await create('good-1')).toEqual({ isRefused: false, isLeft: true });
  // `portNew` caches nothing if it returns no ID, so the two leftovers only show after the reload
  // below.
  expect(known()).toEqual({});
  world.faults.clear();
  await getAll({ walletAddress });
  const left = Object.keys(known());
  expect(left).toHaveLength(2);
  expect(await Promise.all(left.map((portId) => portDelete({ portId })))).toEqual([true, true]);
  expect(known()).toEqual({});
});

test('a new portfolio has a minute to arrive, as the user would make it again after a timeout', () => {
  // This request never settles, so only the client's own timeout could abort it.
  const sent = vi.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  void create('good-1');
  vi.advanceTimersByTime(59_999);
  const isOver = sent.mock.lastCall?.[1]?.signal?.aborted;
  // Restored before the check, so that a failing one leaves no fake timers or fetch to later
  // tests.
  vi.useRealTimers();
  sent.mockRestore();
  expect(isOver).toBe(false);
});

test('a server that has none may leave `data` out, which takes away no known portfolio', async () => {
  // A successful answer without `data` is read as null, not as a failure.
  const leaveOut = () =>
    world.faults.add({ kind: 'refuse', path: '/api/parvanta/portfolios', status: 200, body: { status: 200 } });
  leaveOut();
  expect(await getAll({ walletAddress: '0xnew' })).toBe(true);
  expect(pvData().portfolioData['0xnew']).toMatchObject({ portfolios: {}, trades: {} });
  world.faults.clear();

  const portId = await created();
  const before = pvData().portfolioData[walletAddress];
  leaveOut();
  expect(await getAll({ walletAddress })).toBe(true);
  expect(pvData().portfolioData[walletAddress]).toMatchObject({
    portfolios: before?.portfolios,
    trades: before?.trades,
  });
  world.faults.clear();
  expect(await portDelete({ portId })).toBe(true);
});

test('keeps the old data if a request fails, and sends nothing for an unknown portfolio', async () => {
  const portId = await created();
  expect(known()[portId]).toMatchObject({ keyIds: { binance: '9XYZ' } });
  await getAll({ walletAddress });
  expect(toasts).toEqual([]);
  // The HTTP status reports success; only the status in the body tells of the failure.
  world.faults.add({ kind: 'refuse', path: '/api/parvanta', status: 200, body: { status: 500, data: {} } });
  await getAll({ walletAddress });
  expect(toasts).toEqual(['Unavailable']);
  expect(known()[portId]).toMatchObject({ rb: 1, keyIds: { binance: '9XYZ' } });
  world.faults.clear();

  // Nothing is cached under this address, so both changes end before they call the server.
  const elsewhere = { portId, walletAddress: '0xdead' };
  await tradeToggle(elsewhere);
  await portUpdate({ ...elsewhere, settings: { lst: ['SOL'] } });
  expect(await portAPI({ portId, walletAddress, exchId: 'binance', k1: 'invalid', k2: 'x' })).toBe(false);
  // Loads the server's copy, which would reveal a change that had been sent after all.
  await getAll({ walletAddress });
  expect(known()[portId]).toMatchObject({ rb: 1, lst: ['BTC', 'ETH'], keyIds: { binance: '9XYZ' } });
  const own = { portId, walletAddress };
  // Each change sends the settings as a whole. They run in turn, so the toggle starts from the
  // updated list; if both started from the same settings, the later one would undo the earlier.
  await Promise.all([portUpdate({ ...own, settings: { coinSetId: '14', lst: ['ADA'] } }), tradeToggle(own)]);
  await getAll({ walletAddress });
  expect(known()[portId]).toMatchObject({ rb: 0, coinSetId: '14', lst: ['ADA'] });
});

/**
 * In ms, 31.25 days.
 */
const month = 2_700_000_000;
const balance = () => world.balance(56, walletAddress, settings().KOVA_TOKEN);
async function pay(portId: string): Promise<PayResult> {
  const payTxs = await payData({ quantity: '1' });
  if (!payTxs) throw new Error('There is no quote');
  return payPort({ portId, payTxs, token: heldToken('KOVA20000714'), totalAmount: '120', wallet });
}

test('repeats a lost report of a payment, but never the payment', async () => {
  const portId = await created();
  const before = await balance();
  lose('pay/done');
  expect(await pay(portId)).toBe('sent');
  // The report of the first payment is still owed, so this one stops before any transaction is
  // sent.
  expect(await pay(portId)).toBe('refused');
  await reportOrders(orderKind);
  expect(before - (await balance())).toBe(120n * 10n ** 18n);
  expect(known()[portId]?.paid).toBeUndefined();

  world.faults.clear();
  await reportOrders(orderKind);
  // Allows a minute between the server's clock reading and this one.
  expect(known()[portId]?.paid).toBeGreaterThan(Date.now() + month - 60_000);
  expect((await keptOrders(orderKind)).map(({ state }) => state)).toEqual(['reported']);
  const walletAddresses = [{ walletAddress, chainType: 'evm' }];
  // The entry may arrive late, hence the wait. The list must match in length, so a second recorded
  // payment would fail here.
  await vi.waitFor(async () => {
    const params = { version: 2, walletAddresses, pageNumber: 0, pageSize: 50 };
    const history = (await getTransactionHistory(params, authToken()))?.history ?? [];
    expect(history.filter(({ type }) => type === 'PARVANTA')).toMatchObject([{ amount: '120', symbol: 'KOVA' }]);
  }, 20_000);

  // Possible again because the first payment is now reported. The new month is added to the one
  // already paid.
  expect(await pay(portId)).toBe('sent');
  await reportOrders(orderKind);
  expect(known()[portId]?.paid).toBeGreaterThan(Date.now() + 2 * month - 60_000);
});

test('drops the pending report of a deleted portfolio', async () => {
  const portId = await created();
  lose('pay/done', false);
  expect(await pay(portId)).toBe('sent');
  const owed = async () => (await keptOrders(orderKind)).filter(({ state }) => state !== 'reported');
  expect(await owed()).toHaveLength(1);
  expect(await portDelete({ portId })).toBe(true);
  expect(await owed()).toHaveLength(0);
});

test('a wallet with exactly the price can pay, even if the server asks for a larger allowance', async () => {
  const portId = await created();
  const price = 120n * 10n ** 18n;
  // Tops the balance up to a multiple of the price: with 100 tokens, 20 are minted, and the quote
  // below is for 120 / 120 = 1 month. Paying then takes the whole balance.
  await world.mintErc20(56, settings().KOVA_TOKEN, walletAddress, price - ((await balance()) % price));
  const payTxs = await payData({ quantity: String((await balance()) / price) });
  const [approval, payment] = payTxs?.txs ?? [];
  // The last 64 hex digits of an approval's data are its amount. All f makes it the largest
  // possible, far above the balance, while `prepare` counts no more than the price as spent.
  const txs = [{ ...approval, data: approval?.data?.replace(/.{64}$/, 'f'.repeat(64)) }, payment ?? null];
  const order = { portId, token: heldToken('KOVA20000714'), totalAmount: '840', wallet };
  // An answer without the payment itself: the approval must not count as one.
  expect(await payPort({ ...order, payTxs: { ...payTxs, txs: [txs[0] ?? null, null] } })).toBe('unsound');
  // An unsound quote is turned down before an order is stored, so it can't block the real payment
  // that follows.
  expect(await keptOrders(orderKind)).not.toContainEqual(expect.objectContaining({ data: portId }));
  expect(await payPort({ ...order, payTxs: { ...payTxs, txs } })).toBe('sent');
  expect(await balance()).toBe(0n);
});
