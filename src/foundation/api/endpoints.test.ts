/*
 * Runs endpoint functions against a local HTTP server and checks both the requests it receives and
 * the values they return. All tests share that server, so its list of requests is emptied before
 * each one, while an answer set by `give` or `answer` stays until another replaces it.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { CoinType } from '../enums';
import {
  curRates,
  getAllSupportedTokens,
  getAppSetting,
  getContact,
  getCurrentGasPrices,
  getFeeReceiverATA,
  tokenPrices,
} from './endpoints';
import { startTestServer } from './testServer';

const server = await startTestServer();
afterAll(server.close);
beforeEach(() => {
  vi.spyOn(console, 'debug').mockReturnValue();
  // Emptied in place, because the server keeps pushing to this same array.
  server.asked.length = 0;
});

const authToken = 'abcdefghijkl';

test('query parameters of the endpoints', async () => {
  server.give({});
  await getAllSupportedTokens({ authToken, enabledForScreening: false, isEnabledForKovaStore: true });
  await getFeeReceiverATA(authToken, 'mint&x=1');
  expect(server.asked.map(({ query }) => query)).toEqual([
    { pageSize: '100', pageNumber: '0', isEnabledForKovaStore: 'true', version: '2' },
    { mintAddress: 'mint&x=1' },
  ]);
});

test("a symbol can't change the GraphQL query", async () => {
  server.answer(() => ({ body: { data: { CryptoTokens: [{ symbol: 'eth', price: 2500 }], Fiat: null } } }));
  expect(await tokenPrices(['ETH', 'X") { secret } #'])).toEqual({ ETH: 2500 });
  // The quote arrives escaped, so the whole symbol stays inside the string.
  expect(server.asked[0]?.body).toEqual({
    query: '{ CryptoTokens(symbol: "ETH,X\\") { secret } #,BTC") { symbol price } }',
  });
  expect(await curRates('EUR')).toEqual({});
});

test('answers without the expected data', async () => {
  server.answer(() => ({ body: { status: 200 } }));
  expect(await getCurrentGasPrices(authToken, CoinType.ETHEREUM)).toBeUndefined();
  expect(await getAppSetting()).toBeUndefined();
  expect(await getContact(authToken)).toEqual([]);
  // Drops the requests made above, so that the last check covers only the call without a token.
  server.asked.length = 0;
  expect(await getContact(null)).toEqual([]);
  expect(server.asked).toEqual([]);
});
