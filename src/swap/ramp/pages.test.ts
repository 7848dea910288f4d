/*
 * Tests which coins the providers sell and what the addresses of their pages say about token,
 * payout address, currencies and amount. The wallet, tokens and Guardarian lists are shared, and a
 * case overrides just the fields that it varies, so a changed price or balance can move several
 * expected values. Most addresses are parsed back into a query; the test of the encoding compares
 * the raw text.
 */
import { expect, test } from 'vitest';
import { CoinType } from '#/foundation/enums';
import { blankWallet } from '#/foundation/rules/wallets';
import type { UserToken } from '#/foundation/types';
import { Themes } from '#/ui/atoms/themes';
import { readCoinLists } from './coinLists';
import { changeNowPage, guardarianPage, moonPayPage, uniRampPage, type Visit } from './pages';
import { sells, usualCoins, usualFiat } from './providers';

const wallet = { ...blankWallet, addressEVM: '0xEVM', addressBTC: 'bc1', addressSolana: 'So1' };
const token = (symbol: string, blockChain: number, fields: Partial<UserToken> = {}): UserToken => ({
  id: 1,
  symbol,
  name: symbol,
  address: '0xToken',
  blockChain,
  decimals: 18,
  ...fields,
});
/**
 * With the two balances below, the wallet holds 6000 in ETH, 600 in BTC and 50 in USDC.
 * ChangeNow's expected `from` depends on this order.
 */
const eth = token('ETH', CoinType.ETHEREUM, { isNativeToken: true, price: 3000, bal: '2' });
const btc = token('BTC', CoinType.BITCOIN, { isNativeToken: true, price: 60_000, bal: '0.01' });
const sol = token('SOL', CoinType.SOLANA, { isNativeToken: true });
const usdc = token('USDC', CoinType.ETHEREUM, { price: 1, bal: '50' });

const visit: Visit = {
  token: eth,
  wallet,
  tokens: [btc, eth, usdc],
  currency: { iso: 'GBP', sign: '£', rate: 0.8 },
  theme: Themes[0],
  language: 'en',
  isStaging: false,
};
const queryOf = (url: string) => Object.fromEntries(new URL(url).searchParams);

/**
 * ZKSYNC has no coin type and ends up under 'unknown'. CHF is absent from the lists expected
 * below, as readCoinLists keeps only currencies that are in currenciesData.
 */
const lists = readCoinLists(
  [
    { ticker: 'eth', name: 'Ethereum', networks: [{ network: 'ETH' }, { network: 'ARBITRUM' }, { network: 'ZKSYNC' }] },
    { ticker: 'USDC', name: 'USD Coin', networks: [{ network: 'SOL' }] },
  ],
  [
    { ticker: 'EUR', networks: [{ network: 'EUR' }] },
    { ticker: 'CHF', networks: [{ network: 'CHF' }] },
    { ticker: 'gbp', networks: [{ network: 'GBP' }] },
  ],
);

test('suggested amounts', () => {
  // 1500 × 0.92 is 1380, and 1500 × 0.00002 is 0.03, which rounds to 0.
  expect([1, 0.92, 0.00002].map(usualFiat)).toEqual([1500, 1380, 0]);
  // A price of 0 is treated like a missing one, which avoids a division by zero.
  expect([3000, 0, undefined].map(usualCoins)).toEqual([0.5, 0.1, 0.1]);
});

test('a provider sells the coins on its list, on the chains named there', () => {
  const known = { Guardarian: lists ?? null, ChangeNow: null };
  const optimism = token('ETH', CoinType.OPTIMISM, { isNativeToken: true });
  const offers = (service: Parameters<typeof sells>[0]) =>
    [eth, usdc, sol, optimism].map((one) => sells(service, one, known));
  // USDC is listed on Solana, but this one is on Ethereum. SOL isn't listed at all, and ETH is,
  // but not on Optimism.
  expect(offers('Guardarian')).toEqual([true, false, false, false]);
  expect(offers('UniRamp')).toEqual([true, true, false, false]);
  expect(offers('Transak')).toEqual([true, true, true, true]);
  // Its list is null, as before loading, and that counts as selling nothing.
  expect(offers('ChangeNow')).toEqual([false, false, false, false]);
  // An answer that isn't a list must not be cached.
  expect(readCoinLists({ message: 'Too many requests' }, [])).toBeUndefined();
});

test('Guardarian puts the preferred currency first, and its amounts fit the side', () => {
  const fiat = lists?.fiatData ?? [];
  // 1500 × 0.8 is 1200 pounds. The ticker 'gbp' matches the currency 'GBP' regardless of case, but
  // is passed on as Guardarian wrote it.
  expect(queryOf(guardarianPage(visit, true, fiat))).toMatchObject({
    default_from_amount: '1200',
    default_crypto_network: 'ETH',
    fiat_currencies_list: '[{"ticker":"gbp","network":"GBP"},{"ticker":"EUR","network":"EUR"}]',
    default_side: 'buy_crypto',
  });
  // Cronos has no name at Guardarian, so the network falls back to ARBITRUM. The amount is in
  // coins now, 1500 / 3000 = 0.5, and EUR leads although the visit's currency is GBP.
  const fromCronos = { ...visit, token: token('CRO', CoinType.CRONOSCHAIN, { price: 3000 }) };
  expect(queryOf(guardarianPage(fromCronos, false, fiat))).toMatchObject({
    default_from_amount: '0.5',
    default_crypto_network: 'ARBITRUM',
    fiat_currencies_list: '[{"ticker":"EUR","network":"EUR"},{"ticker":"gbp","network":"GBP"}]',
    default_side: 'sell_crypto',
  });
});

test("a token's name can't add parameters to the address of a page", () => {
  const url = moonPayPage({ ...visit, token: token('A&B', CoinType.ETHEREUM) });
  expect(url).toContain('currencyCode=a%26b&walletAddress=0xEVM&');
  expect(guardarianPage({ ...visit, token: token('A&B', CoinType.ETHEREUM) }, true, [])).toContain('=A%26B&');
});

test.each([
  ['a native coin', btc, { onramp_wallet: 'bc1', onramp_chain: 'btc' }],
  ['a token', usdc, { onramp_wallet: '0xEVM', onramp_chain: 'eth', onramp_crypto: '0xToken' }],
  ['a chain that it does not know', sol, { onramp_wallet: '0xEVM', onramp_chain: 'eth' }],
])('UniRamp pays %s out to an address of its chain', (_, wanted, expected) => {
  // The key depends on the settings, so it is taken out. The rest is compared in full, which also
  // shows that a native coin gets no onramp_crypto.
  const { api_key: _key, ...query } = queryOf(uniRampPage({ ...visit, token: wanted }));
  expect(query).toEqual(expected);
});

// Each row has a title, the wanted token, the tokens held, and the expected `from` and `to`. OP is
// on Arbitrum in its row, yet gets no 'arb' suffix.
test.each([
  ['the most valuable token', eth, [btc, eth, usdc], 'btc', 'eth'],
  ['another one', usdc, [btc, eth, usdc], 'eth', 'usdcerc20'],
  ['Bitcoin, with nothing else', btc, [btc], 'eth', 'btc'],
  ["KOVA, which it doesn't sell", token('KOVA', CoinType.SMARTCHAIN), [eth], 'eth', ''],
  ['a ticker that is the same on all chains', token('OP', CoinType.ARBITRUM), [eth], 'eth', 'op'],
])('ChangeNow for %s', (_, wanted, tokens, from, to) => {
  expect(queryOf(changeNowPage({ ...visit, token: wanted, tokens }))).toMatchObject({ from, to, toFiat: to });
});
