/*
 * Runs the screening client against a local world with a backend and one EVM chain, from browsing
 * coins to paying for a screening. The setup registers a wallet, stores its token, looks up the
 * coin and the receiver of payments, and funds the wallet. The tests share this world, its clock
 * and the login, and run in order: the payment test changes a coin's verdict, and the last one
 * logs out.
 */
import { privateKeyToAccount } from 'viem/accounts';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { CoinType } from '#/foundation/enums';
import { fromCoin } from '#/foundation/format/units';
import { setAuthTokenRedux } from '#/foundation/store/sections/userWallet';
import { stateStore } from '#/foundation/store/stateStore';
import type { ServerSettings, UserToken } from '#/foundation/types';
import { backendClient } from '../../local/backend/testClient';
import { startWorld, type World } from '../../local/world';
import type { ScreeningRequest } from './lib/screeningRequest';
import * as client from './useCryptoInsights';

/**
 * The same id is used to start the chain, to sign, to send and to mine. The coin fetched below
 * must be the native one of this chain.
 */
const chainId = 56;
/**
 * A fixed key of 32 bytes, so the address is the same in each run.
 */
const account = privateKeyToAccount(`0x${'3'.repeat(64)}`);
const walletAddr = account.address;

let world: World;
let coin: UserToken;
let receiver: string;
beforeAll(async () => {
  // The client logs missing answers with `console.debug`, and some tests provoke them.
  vi.spyOn(console, 'debug').mockReturnValue();
  world = await startWorld({ evm: [chainId], solana: false, bitcoin: false });
  // The address is known only once the world has started, so this has to precede the first request
  // of the client.
  process.env.EXPO_PUBLIC_WORLD = world.url;
  const backend = backendClient(world);
  const { userDeviceId } = await backend.register('phone', [{ masterPubKey: 'wallet', evm: walletAddr }]);
  // Requests for the user's own data read their token from the store. Without this step they would
  // have no login.
  stateStore.dispatch(setAuthTokenRedux(userDeviceId.callSecret));
  const params = { blockChain: CoinType.SMARTCHAIN, isNativeToken: true };
  [coin] = (await backend.get<{ tokens: [UserToken] }>('/supported/tokens', params)).tokens;
  const { zemraInfo } = await backend.get<{ zemraInfo: ServerSettings }>('/zemrainfo');
  // Payments go to the EVM address that the backend itself announces, as it checks them against
  // its own settings.
  receiver = zemraInfo.screeningConfig?.walletAddresses.find((one) => one.chainType === 'evm')?.walletAddress ?? '';
  // 10^21 base units are 1000 coins of 18 decimals, ample for the payments and their fees.
  await world.fundEvm(chainId, walletAddr, 10n ** 21n);
});
afterAll(() => world.close());

/**
 * A new account starts at 0, and the chain takes its transactions in this order without gaps. So
 * every payment has to go through `pay`, which counts up.
 */
let nonce = 0;
/**
 * Signs locally, sends the raw transaction and returns its hash. The payment isn't in a block yet:
 * callers mine before they report it.
 */
async function pay(units: bigint): Promise<string> {
  // 21,000 is the gas of a plain transfer. At no more than 10^11 per gas, the fee stays within 2.1
  // * 10^15 base units.
  const fees = { gas: 21_000n, maxFeePerGas: 10n ** 11n, maxPriorityFeePerGas: 10n ** 10n };
  const to = receiver as `0x${string}`;
  const signed = await account.signTransaction({ chainId, nonce: nonce++, ...fees, to, value: units });
  const body = JSON.stringify({ jsonrpc: '2.0', id: 1, method: 'eth_sendRawTransaction', params: [signed] });
  const answer = await fetch(`${world.url}/evm/${chainId}`, { method: 'POST', body });
  return ((await answer.json()) as { result: string }).result;
}

test('coins have verdicts, and are filtered and paginated', async () => {
  // The client leaves out empty texts, so this asks for coins without any filter.
  const all = await client.getCoinsData({ pageSize: 10, search: '', status: '' });
  expect(all?.coins).toHaveLength(10);
  expect(all?.total).toBeGreaterThan(50);
  // The first page has all four verdicts.
  expect(new Set(all?.coins.map(({ status }) => status)).size).toBe(4);

  // Both filters apply together: a coin must have the verdict and be on the chain.
  const halal = await client.getCoinsData({ status: 'APPROVED', chainName: 'BITCOIN' });
  expect(halal?.coins.map(({ symbol }) => symbol)).toEqual(['BTC']);
  expect((await client.getCoinsData({ search: 'saqia' }))?.total).toBe(1);
  expect(await client.getTokenBasics({ symbol: 'btc' })).toMatchObject({ id: 1, name: 'Bitcoin' });
  // `null` means that the server answered but doesn't know the symbol. A failed request would give
  // undefined.
  expect(await client.getTokenBasics({ symbol: 'nobody' })).toBeNull();
});

test('a coin has its reasons, and the prices of one range', async () => {
  const [saqia] = (await client.getCoinsData({ search: 'saqia' }))?.coins ?? [];
  const id = saqia?.id ?? 0;
  const { coinData } = (await client.getCoinDataById({ id })) ?? {};
  expect(coinData).toMatchObject({ status: 'APPROVED', max_supply: 48e6, circulating_supply: 31.5e6 });
  expect(coinData?.zovoziz_comments).toContain('wells');
  // `coinData` is present but undefined here, which `toEqual` treats like a missing property.
  expect(await client.getCoinDataById({ id: 1_000_000 })).toEqual({ total: 0 });

  const week = await client.getCoinGraphDataId({ zovozizTokenIds: id, interval: 'days_7' });
  // Compares the keys in their order, and so also proves that no other range or detail was sent.
  expect(Object.keys(week ?? {})).toEqual(['zovozizTokenIds', 'historical_prices_7d']);
  // This text is no known interval, so the client falls back to its pair for one year. The query
  // is built from that pair, and the given text doesn't enter it.
  const other = await client.getCoinGraphDataId({ zovozizTokenIds: id, interval: 'year_1) { total } #' });
  expect(Object.keys(other ?? {})).toEqual(['zovozizTokenIds', 'historical_prices_1y']);
  const series = await client.getCoinGraphData({ id, interval: 'year_1' });
  expect(series?.historical_prices_1y?.length).toBeGreaterThan(100);
});

test('a request is reviewed once its own payment is on the chain', async () => {
  const [unknown] = (await client.getCoinsData({ status: 'PENDING', search: 'tamra' }))?.coins ?? [];
  const order = { paymentTokenId: coin.id, tokenId: unknown?.id ?? 0, walletAddr };
  // Each call stores a new order, so the two quotes have ids of their own although their contents
  // are equal.
  const quote = () => client.getScreeningRequestData({ ...order, remarks: 'Are dates halal?' });
  const [first, second] = [await quote(), await quote()] as [ScreeningRequest, ScreeningRequest];
  expect(first).toMatchObject({ amountInUsd: 20, status: 'PENDING PAYMENT', tokenId: { symbol: 'TAMRA' } });
  const listed = () => client.fetchScreeningRequestList({ pageNum: 0, pageSize: 20 });
  // Both orders exist by now, but the list leaves them out while they are unpaid.
  expect(await listed()).toEqual({ requestList: [], total: 0 });

  // The quoted decimal amount becomes whole base units, since `BigInt` accepts no fraction.
  const units = BigInt(fromCoin(first.tokenAmount ?? '0'));
  const report = { requestId: first.id, txHash: await pay(units) };
  await world.mine(chainId);
  expect(await client.updateScreeningRequestData(report)).toMatchObject({ id: first.id, status: 'INREVIEW' });
  // Reporting the same payment again changes nothing, which lets the app repeat a report whose
  // answer got lost.
  expect(await client.updateScreeningRequestData(report)).toMatchObject({ id: first.id, status: 'INREVIEW' });
  // One transaction pays one order: for the second order, the hash already used gives no result.
  expect(await client.updateScreeningRequestData({ ...report, requestId: second.id })).toBeUndefined();

  // A single base unit too little is enough to fail the order.
  const tooLittle = { requestId: second.id, txHash: await pay(units - 1n) };
  await world.mine(chainId);
  expect(await client.updateScreeningRequestData(tooLittle)).toMatchObject({ status: 'PAYMENT FAILED' });

  // Moves the world's clock instead of waiting. Afterwards the paid order is reviewed, and its
  // coin has a new verdict.
  world.clock.advance(61_000);
  const { requestList = [] } = (await listed()) ?? {};
  // The later order comes first. The failed one is listed too, with its reason.
  expect(requestList.map(({ id, status }) => [id, status])).toEqual([
    [second.id, 'PAYMENT FAILED'],
    [first.id, 'REVIEWED'],
  ]);
  expect(requestList[0]?.failedReason).toMatch(/amount/);
  expect((await client.getCoinsData({ search: 'tamra' }))?.coins[0]?.status).toBe('APPROVED');
});

test('without an answer, or without a login where one is needed, there is no result', async () => {
  // The login stays removed from here on. The coin requests below don't send a token, so they
  // still work.
  stateStore.dispatch(setAuthTokenRedux(null));
  expect(await client.fetchScreeningRequestList({ pageNum: 0, pageSize: 20 })).toBeUndefined();
  // Drops one answer only: the first request has no result, and the next one shows that the client
  // recovers.
  world.faults.add({ kind: 'drop', field: 'CryptoInsights', times: 1 });
  expect(await client.getCoinsData()).toBeUndefined();
  expect(await client.getCoinsData()).toBeDefined();
});
