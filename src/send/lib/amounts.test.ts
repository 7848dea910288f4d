/*
 * Sets out in tables how an entry becomes coins and money, how typed text is tidied, and what the
 * line under the amount field says. The tokens differ in price, decimals and being native, which
 * decides the expected values.
 */
import { expect, test } from 'vitest';
import { amountsOf, otherUnit, typed, wholeBalance, type Entry } from './amounts';

const eth = { symbol: 'eth', price: 2000, decimals: 18, isNativeToken: true };
const usdt = { symbol: 'USDT', price: 3, decimals: 6, isNativeToken: false };
const dollar = { iso: 'USD', sign: '$', rate: 1 };

// Each row holds a name, the entry, the token and the expected coins and money. One dollar at a
// price of 3 is cut to 0.333333, the 6 decimals of the token. The whole balance is cut, not
// rounded: 1.23456789 gives 1.23456, worth 2469.12 at 2000.
test.each<[string, Entry, typeof eth, string, string]>([
  ['coins', { text: '0.5', unit: 'coin' }, eth, '0.5', '1000'],
  ['money', { text: '1000', unit: 'fiat' }, eth, '0.5', '1000'],
  ['money that gives a repeating decimal', { text: '1', unit: 'fiat' }, usdt, '0.333333', '1'],
  [
    'more digits than a JavaScript number holds',
    { text: '0.123456789012345678', unit: 'coin' },
    eth,
    '0.123456789012345678',
    '246.914',
  ],
  ['0', { text: '0', unit: 'coin' }, eth, '', ''],
  ['0.0', { text: '0.0', unit: 'coin' }, eth, '0.0', '0'],
  ['the whole balance', wholeBalance('1.23456789'), eth, '1.23456', '2469.12'],
  ['money for a coin without a price', { text: '5', unit: 'fiat' }, { ...eth, price: 0 }, '', '5'],
])('%s', (_, entry, token, coin, fiat) => {
  expect(amountsOf(entry, token, dollar)).toEqual({ coin, fiat });
});

// Coins are cut to the token's 6 decimals, while money keeps its seventh digit. A trailing point
// stays, so that typing can go on.
test.each([
  ['.5', 'coin', '0.5'],
  ['1,234.5', 'coin', '1234.5'],
  ['1.1234567', 'coin', '1.123456'],
  ['0.', 'coin', '0.'],
  ['1.1234567', 'fiat', '1.1234567'],
] as const)('typed %s in %s is %s', (text, unit, amount) => {
  expect(typed(text, unit, usdt)).toEqual({ text: amount, unit });
});

const everything = { coin: '1.5', fiat: '3000' };

// Each row changes the usual arguments. For a whole balance of 1.5, a fee of 0.002 leaves 1.498,
// which is added to the line; a fee of 0.0002 leaves the line as it was.
test.each([
  [{}, '$ 3,000'],
  [{ isFiat: true }, 'ETH 1.5'],
  [{ isFiat: true, isMax: true, fee: '0.002' }, 'ETH 1.5 ~ 1.498 (after fees)'],
  [{ isFiat: true, isMax: true, fee: '0.0002' }, 'ETH 1.5'],
  [{ isMax: true, fee: '0.002', token: usdt }, '$ 3,000'],
  [{ amounts: { coin: '', fiat: '' } }, '$ 0'],
])('the line under the amount field: %o', (change, line) => {
  const usual = { isFiat: false, amounts: everything, token: eth, cur: dollar, isMax: false, fee: undefined };
  // `change` is spread last, so it wins over the usual values.
  expect(otherUnit({ ...usual, afterFees: 'after fees', ...change })).toBe(line);
});
