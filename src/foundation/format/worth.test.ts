/*
 * Checks that 164.8 is written with three digits, and that a sum of 0 differs from an unknown one.
 */
import { expect, test } from 'vitest';
import { worthText } from './worth';

test.each([
  [82.4, 2, '$165'],
  [0, 2, '$0'],
  [undefined, 2, '...'],
  [82.4, 0, '...'],
])('%s USD at a rate of %s: %s', (usd, rate, text) => {
  expect(worthText(usd, { sign: '$', rate })).toBe(text);
});
