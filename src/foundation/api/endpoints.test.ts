import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { CoinType } from '../enums';
import {
  createTransakWidgetUrl,
  curRates,
  enableUserToken,
  getAllSupportedTokens,
  getAllUserTokensAPI,
  getAppSetting,
  getContact,
  getCurrentGasPrices,
  getEnableUserTokens,
  getFeeReceiverATA,
  getKOVATokenPrice,
  getReferralEarningHistory,
  getUserCustomToken,
  requestReferralEarningWithdrawal,
  tokenPrices,
} from './endpoints';
import { startTestServer } from './testServer';

const server = await startTestServer();
afterAll(server.close);
beforeEach(() => {
  vi.spyOn(console, 'debug').mockReturnValue();
  server.asked.length = 0;
});

const authToken = 'abcdefghijkl';
const wallet = { masterPubKey: 'xpub', addressEVM: '0xabc', addressBTC: '', addressSolana: 'So1' };
const addresses = { masterPubKey: 'xpub', evm: '0xabc', svm: 'So1' };

test('what is sent', async () => {
  server.give({});
  await getAllSupportedTokens({ authToken, enabledForScreening: false, isEnabledForKovaStore: true });
  await getUserCustomToken({ authToken, walletDetail: wallet, tokenId: 0 });
  await createTransakWidgetUrl({ authToken, evm: '', btc: 'bc1', defaultFiatAmount: 0 });
  await getReferralEarningHistory({ authToken, pageNum: 0, pageSize: 15, balanceStatus: 'PENDING_USD_CONVERSION' });
  await getFeeReceiverATA(authToken, 'mint&x=1');
  await enableUserToken(authToken, { blockChain: 60, tokenAddress: '0x1', walletAddress: '0xabc' }, false);
  expect(server.asked.map(({ query }) => query)).toEqual([
    { pageSize: '100', pageNumber: '0', isEnabledForKovaStore: 'true', version: '2' },
    { version: '2', pageSize: '20', pageNumber: '0', walletInfo: JSON.stringify(addresses), tokenId: '0' },
    { btc: 'bc1', defaultFiatAmount: '0' },
    { pageNum: '0', pageSize: '15', balanceStatus: 'PENDING USD CONVERSION', version: '2' },
    { mintAddress: 'mint&x=1' },
    {},
  ]);
  expect(server.asked.at(-1)).toMatchObject({ method: 'PUT', path: '/api/user/token/disable', body: { version: 2 } });
});

test('symbols can not change the query that they stand in', async () => {
  server.answer(() => ({ body: { data: { CryptoTokens: [{ symbol: 'eth', price: 2500 }], Fiat: null } } }));
  expect(await tokenPrices(['ETH', 'X") { secret } #'])).toEqual({ ETH: 2500 });
  expect(server.asked[0]?.body).toEqual({
    query: '{ CryptoTokens(symbol: "ETH,X\\") { secret } #,BTC") { symbol price } }',
  });
  expect(await curRates('EUR')).toEqual({});
});

test('a withdrawal is granted only by a success', async () => {
  const ask = () => requestReferralEarningWithdrawal({ authToken, evm: '0xabc' });
  server.answer(() => ({ body: { status: 400, message: 'Too little', data: { minimum: 10 } } }));
  expect(await ask()).toBe(false);
  server.give({ id: 1 });
  expect(await ask()).toBe(true);
  expect(await requestReferralEarningWithdrawal({ authToken })).toBe(false);
  expect(server.asked).toHaveLength(2);
});

test('balances: a refused token, another success code, an unknown wallet and a dead server are four answers', async () => {
  const ask = async () => [
    await getAllUserTokensAPI({ authToken, wallets: [wallet] }),
    await getEnableUserTokens({ authToken, wallet }),
  ];
  const entry = {
    walletAddresses: { masterPubKey: 'xpub' },
    totalWorthInUsd: 5,
    userEnabledTokens: [],
    userEnabledRWAs: [],
  };
  const data = { allWalletsWorthInUsd: 5, userWalletsTokens: [entry] };
  server.give(data);
  expect(await ask()).toEqual([data, { ...entry, invalidId: false }]);
  server.answer(() => ({ body: { status: 403, message: 'Forbidden resource' } }));
  expect(await ask()).toEqual(['register', { invalidId: true }]);
  server.answer(() => ({ body: { status: 201, data } }));
  expect(await ask()).toEqual([undefined, { invalidId: true }]);
  server.answer(() => ({ status: 502, body: 'Bad gateway' }));
  expect(await ask()).toEqual([undefined, undefined]);
});

test('answers without the data that was asked for', async () => {
  server.answer(() => ({ body: { status: 200 } }));
  expect(await getCurrentGasPrices(authToken, CoinType.ETHEREUM)).toBeUndefined();
  expect(await getAppSetting()).toBeUndefined();
  expect(await getContact(authToken)).toEqual([]);
  expect(await getKOVATokenPrice({ authToken, userTokenListActive: [] })).toBeUndefined();
  server.asked.length = 0;
  expect(await getContact(null)).toEqual([]);
  expect(server.asked).toEqual([]);
});
