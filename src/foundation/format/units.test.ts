/*
 * Checks the conversion between coin texts and smallest units in both directions, and the cutting
 * of amounts for input fields. Each table row starts with the expected text and the rest is spread
 * into the function, so a row without a third value uses the default of 18 decimals.
 */
import { expect, test } from 'vitest';
import { decimalAdj, fromCoin, toCoin } from './units';

test.each<[string, ...Parameters<typeof toCoin>]>([
  ['1', '1000000000000000000'],
  ['0.000000000000000001', '1'],
  ['123.456789', '123456789', 6],
  ['1.5', 150000000, 8],
  ['0.05', 5, 2],
  ['5', -5000, 3],
  ['0.123456789012345678901234', 123456789012345678901234n, 24],
  ['0', '0'],
  ['0', undefined],
  ['0', 'abc'],
])('to coin units: %s', (text, ...input) => expect(toCoin(...input)).toBe(text));

// What is smaller than one unit is rounded, halves up: 0.0000015 with 6 decimals is 1.5 units, so
// 2.
test.each<[string, ...Parameters<typeof fromCoin>]>([
  ['1500000000000000000', '1.5'],
  ['1000000000000000001', '1.000000000000000001'],
  ['100000', '0.1', 6],
  ['12345', 0.00012345, 8],
  ['123456789012345678901234567890000000000000000000', '123456789012345678901234567890'],
  ['2', '0.0000015', 6],
  ['0', ''],
  ['0', 'abc', 6],
])('to smallest units: %s', (text, ...input) => expect(fromCoin(...input)).toBe(text));

test('a round trip loses no digits', () => {
  const text = '1.000000000000000001';
  expect(toCoin(fromCoin(text))).toBe(text);
});

test('amounts for input fields are digits and a point', () => {
  // 1.2345e-7 has to be written out before other characters are removed, or it would become
  // 1.23457.
  const cut = (amount: number | string, decimals: number) => decimalAdj({ amount, decimals });
  expect([cut('1.23456789', 4), cut(1.2345e-7, 18), cut('-3.5', 2), cut('12', 2)]).toEqual([
    '1.2345',
    '0.00000012345',
    '3.5',
    '12',
  ]);
});
