/*
 * Checks quotes, limits and error messages on one pool. Its balances reach down to the last
 * decimal of each token, finer than a JavaScript number could hold for the metal.
 */
import { expect, test } from 'vitest';
import { expectedUnits, quoteOf, refusalOf, shortage, type Side } from './trade';
import { goldPool, poolToken } from './testPool';

const pool = goldPool({
  commodityTokenDetails: poolToken('AUG', { balance: '2.000000000000000001' }),
  stableTokenDetails: poolToken('USDT', { decimals: 6, balance: '150.000001' }),
});

// Of 100, 99.5 remain after the 0.5 percent fee, and 99.5 / 80 = 1.24375. Selling gives 1.5 ×
// 0.995 × 78 = 116.415.
test.each<[Side, string, string]>([
  ['buy', '100', '1.24375'],
  ['sell', '1.5', '116.415'],
  ['buy', '', '0'],
  ['buy', '1.2.3', '0'],
])('%s %s: quote after the fee', (side, amount, quote) => expect(quoteOf(pool, side, amount)).toBe(quote));

test('calculates the expected amount in base units', () => {
  expect(expectedUnits(pool, 'buy', '100000000')).toBe('1243750000000000000');
  expect(expectedUnits(pool, 'sell', '1500000000000000000')).toBe('116415000');
});

// The minimum applies to buying only, so 0.01 can be sold. Exactly 10 and exactly the whole
// balance both pass.
test.each<[Side, string, ReturnType<typeof shortage>]>([
  ['buy', '9.99', 'amount'],
  ['buy', '10', undefined],
  ['buy', '150.000001', undefined],
  ['buy', '150.0000011', 'balance'],
  ['sell', '0.01', undefined],
  ['sell', '2.000000000000000002', 'balance'],
  ['buy', '', undefined],
])('%s %s: below the minimum or above the balance', (side, amount, lack) =>
  expect(shortage(pool, side, amount)).toBe(lack),
);

// The balance is checked before the decimals.
test.each([
  ['0.0', 'Please enter valid amount'],
  ['1.2.3', 'Please enter valid amount'],
  ['150.01', 'Amount greater than balance'],
  ['1.1234567', 'Invalid decimal part. Max allowed decimals 6'],
  ['1.12345600', undefined],
])('%s of a token with 6 decimals', (amount, words) => expect(refusalOf(pool.stableTokenDetails, amount)).toBe(words));

test('refuses a trade while the balance is unknown', () =>
  expect(refusalOf(poolToken('AUG'), '1')).toBe('Token has no balance'));
