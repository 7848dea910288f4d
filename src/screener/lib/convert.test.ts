/*
 * Tests the conversion in both directions, and the inputs that must give "0" instead of NaN or
 * infinity.
 */
import { expect, test } from 'vitest';
import { converted, type Side } from './convert';

// 100 / 3 is rounded to six significant digits, 33.3333, and tiny results are written without an
// exponent.
test.each<[string, Side, number, string]>([
  ['2', 'coin', 3, '6'],
  ['100', 'currency', 3, '33.3333'],
  ['0.5', 'coin', 0.0000132, '0.0000066'],
  // Incomplete, empty, or not a number.
  ['100.', 'currency', 4, '25'],
  ['', 'coin', 3, '0'],
  ['.', 'coin', 3, '0'],
  // Without a price.
  ['5', 'coin', 0, '0'],
  ['5', 'currency', 0, '0'],
  ['5', 'currency', Number.NaN, '0'],
])('%s in the field for the %s, at a price of %d', (typed, side, price, other) => {
  expect(converted(typed, side, price)).toBe(other);
});
