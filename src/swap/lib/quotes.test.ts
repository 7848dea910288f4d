/*
 * Tests the figures behind a swap quote, from the amount asked for to the comparison of routes,
 * along with the parsing of service replies and the wording of durations. Tokens come from one
 * factory whose defaults are a native coin with a balance and a price of 1, so a fee in USD equals
 * the same number of coins. Each case overrides just the fields it is about.
 */
import { expect, test } from 'vitest';
import type { SwapQuotes, SwapRoute } from '#/foundation/records/swap';
import { blankWallet } from '#/foundation/rules/wallets';
import type { UserToken } from '#/foundation/types';
import { inWords } from './duration';
import { calcForMax, fromAmountOf, quoteAnalysis, type SwapQuestion } from './quotes';
import { minimumIn, refusalIn, routesIn, stepsIn } from './replies';
import { route, twoSteps } from './testRun';

const token = (fields: Partial<UserToken>): UserToken => ({
  id: 1,
  symbol: 'ETH',
  name: '',
  address: '0xdead',
  blockChain: 60,
  decimals: 18,
  bal: '1',
  price: 1,
  isNativeToken: true,
  ...fields,
});

// Columns: title, token fields, typed amount, isMax, fee in USD, expected result and, optionally,
// the minimum balance. The first case gives 1 - 3 × 0.01 = 0.97, and a minimum of 0.01 lowers that
// to 0.96. A fee of 0.4 would need 1.2, more than the balance, so the amount stops at 0 and
// isShort is set.
test.each<[string, Partial<UserToken>, string, boolean, number, { amount: string; isShort: boolean }, string?]>([
  ['Max keeps back three fees of a native coin', {}, '', true, 0.01, { amount: '0.97', isShort: false }],
  ['so does a typed amount', {}, '0.98', false, 0.01, { amount: '0.98', isShort: true }],
  ['while no fee is known, Max asks for everything', {}, '', true, 0, { amount: '1', isShort: false }],
  ['Max of a token is the whole balance', { isNativeToken: false }, '', true, 0.01, { amount: '1', isShort: false }],
  ['fees above the balance leave nothing', {}, '', true, 0.4, { amount: '0', isShort: true }],
  ['Max also keeps the minimum balance of the account', {}, '', true, 0.01, { amount: '0.96', isShort: false }, '0.01'],
  [
    'an amount has no more decimals than its token',
    { decimals: 2 },
    '0.129',
    false,
    0,
    { amount: '0.12', isShort: false },
  ],
])('%s', (_, fields, amount, isMax, feeUSD, expected, least) => {
  expect(calcForMax({ token: token(fields), amount, isMax, feeUSD, least })).toEqual(expected);
});

test("an amount to receive is converted at the pair's last rate, else at market prices with a margin", () => {
  const question: SwapQuestion = {
    wallet: blankWallet,
    fromToken: token({ price: 1 }),
    toToken: token({ id: 2, price: 2 }),
    amount: '100',
    toQuote: true,
    isMax: false,
    slippage: 0.5,
  };
  // Without a quote, market prices give 2 × 1.02 / 1 = 2.04 coins for each one received, so 100
  // cost 204.
  expect(fromAmountOf(question, null)).toBe('204');
  // The pair matches by id, so the quoted rate counts: 100 / 9.9 = 10.10101…, cut to six digits.
  const last: SwapQuotes = { ...question, routes: [route], question: '', isShort: false, startTime: 0, expiryTime: 0 };
  // 1 ETH for 9.9 SOL.
  expect(fromAmountOf(question, last)).toBe('10.101');
  // Another id on the receiving side rules the last quote out, and the market ratio applies again.
  expect(fromAmountOf({ ...question, toToken: token({ id: 3, price: 2 }) }, last)).toBe('204');
});

// Both limits are exclusive: a loss of 20 is not low, but 20.01 is, although both read '-20%' once
// rounded. A gain makes the loss negative and the text positive.
test.each<[number, string, boolean, boolean]>([
  [80, '-20%', false, false],
  [79.99, '-20%', true, false],
  [74.99, '-25%', true, true],
  [100.5, '0.5%', false, false],
])('100 USD for %s is %s', (toAmountUSD, lossText, isLow, isCritical) => {
  const quote: SwapRoute = { ...route, fromAmountUSD: 100, toAmountUSD };
  // The rate rests on the guaranteed minimum of 9.8 coins, not on the expected 9.9.
  expect(quoteAnalysis(quote)).toMatchObject({ lossText, isLow, isCritical, swapRate: 9.8 });
});

test('a route is named after its provider', () => {
  const tool = { name: 'Rivolane Aggregator', logoURI: 'x.png' };
  // The name is cut where 'AGGREGATOR' begins, and the space before it stays.
  expect(quoteAnalysis({ ...route, toolDetails: [tool] })).toMatchObject({
    serviceName: 'RIVOLANE ',
    serviceLogoTint: false,
  });
  expect(quoteAnalysis({ ...route, toolDetails: { tools: [tool] } }).serviceName).toBe('RIVOLANE ');
  expect(quoteAnalysis(route)).toMatchObject({ serviceName: 'LIFI', serviceLogoTint: true });
});

test("minimums and refusals are found in the service's messages", () => {
  expect([minimumIn('Too little. Minimal: 0.0015'), minimumIn('minimal: 0'), minimumIn('Success')]).toEqual([
    0.0015, 0, 0,
  ]);
  // Two of these messages also contain 'balance', so the more specific reason has to win over
  // 'low_balance'.
  expect(
    ['the quote expired, balance', 'balance and gas fee', 'balance', 'pair is inactive', 'Expired'].map(refusalIn),
  ).toEqual(['quote_expired', 'low_native_balance', 'low_balance', 'pair_inactive', undefined]);
});

test('routes and steps without an amount are left out, those without names stay', () => {
  const { symbol: _, ...nameless } = route.fromToken;
  const { fromAmount: __, ...empty } = route;
  // Only the last of the four survives, with an empty string as its symbol.
  expect(routesIn([empty, null, { ...route, toToken: null }, { ...route, fromToken: nameless }])).toEqual([
    { ...route, fromToken: { ...nameless, symbol: '' } },
  ]);
  const [step] = twoSteps;
  expect(stepsIn([{ ...step, toolDetails: undefined }])).toHaveLength(1);
  // One step without its transaction request voids the whole list, not just that step.
  expect(stepsIn([step, { ...step, txReq: undefined }])).toBeUndefined();
});

test('durations are given in rough words', () => {
  const minute = 60;
  const hour = 60 * minute;
  const day = 24 * hour;
  // The values sit on both sides of each switch: 89 seconds round to 1 minute and 90 to 2, while
  // 45 minutes reach the limit and become 0.75 hours, rounded to 1.
  expect(
    [0, 44, 45, 89, 90, 44 * minute, 45 * minute, 2 * hour, 22 * hour, 25 * day, 26 * day, 60 * day].map(inWords),
  ).toEqual([
    'a few seconds',
    'a few seconds',
    'a minute',
    'a minute',
    '2 minutes',
    '44 minutes',
    'an hour',
    '2 hours',
    'a day',
    '25 days',
    'a month',
    '2 months',
  ]);
});
