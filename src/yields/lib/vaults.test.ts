/*
 * Checks the rules that decide what a user may do with a vault: its status, the amounts that are
 * accepted, and the split of a dual-sided deposit. The amount tests share the balance of
 * `vaultToken`.
 */
import { expect, test } from 'vitest';
import { en } from '#/i18n/en';
import { refusalOf, unitsOf, wholeBalance } from './amounts';
import { entryWith, vaultToken } from './testVault';
import { statusOf } from './vaults';
import { swapShare } from './zaps';

// NaN counts as a return of 0, hence Paused.
test.each([
  ['Retired', entryWith({}, { paused: true })],
  ['Paused', entryWith({ vaultROI: 0 })],
  ['Paused', entryWith({ vaultROI: NaN })],
  ['Pending', entryWith({}, { zapper: undefined })],
  ['Active', entryWith()],
])('%s', (status, entry) => expect(statusOf(entry)).toBe(status));

test('Max shows a rounded amount, but uses the exact balance', () => {
  const whole = wholeBalance(vaultToken);
  expect([whole.text, unitsOf(whole, vaultToken)]).toEqual(['12.3456', vaultToken.balanceWei]);
  expect(refusalOf(whole, vaultToken, en)).toBeUndefined();
});

// The limit is 18 decimals, but trailing zeros beyond it are accepted; only a nonzero 19th digit
// is refused.
test.each([
  ['', en.enter_valid_amount],
  ['1.2.3', en.enter_valid_amount],
  ['0', en.enter_valid_amount],
  ['12.3456789', undefined],
  ['12.34567890000000001', en.greater_than_balance_note],
  ['1.0000000000000000000', undefined],
  ['1.0000000000000000001', `${en.invalid_decimal_note} 18`],
])('an amount of "%s"', (text, refusal) => expect(refusalOf({ text, isMax: false }, vaultToken, en)).toBe(refusal));

// With reserves 5 and 15 and a rate of 500 / 500 = 1, the share is 15 / (5 + 15), so 750 of 1000
// is swapped. At a rate of 2 and equal reserves it is 5 / 15, so 333.
test.each([
  ['equal reserves', '1000', [5, 5], 500n, 500n],
  ['three times as much of the other coin', '1000', [5, 15], 500n, 750n],
  ['the other coin is worth half', '1000', [5, 5], 1000n, 333n],
  ['no reserves', '1000', [0, 0], 500n, 0n],
  [
    'an amount too large for a number',
    '1000000000000000000000001',
    [1, 1],
    500_000_000_000_000_000_000_001n,
    500_000_000_000_000_000_000_001n,
  ],
] as const)('the part of a deposit that is swapped: %s', (_, units, reserves, out, swapped) =>
  expect(swapShare({ units, reserves, out })).toBe(swapped),
);
