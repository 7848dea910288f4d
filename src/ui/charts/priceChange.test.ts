/*
 * Checks text and sign together, for rises, falls, tiny changes, and a zero worth or a missing or
 * zero first price, where nothing may divide by zero.
 */
import { expect, test } from 'vitest';
import { priceChange } from './priceChange';

test.each([
  [100, [80, 90], '+20%'],
  [80, [100, 90], '-25%'],
  [100, [94.5679], '+5.4%'],
  [100, [99.987655], '+0.012%'],
  [100, [107.891], '-7.9%'],
  [100, [223.45], '-120%'],
  [100, [100.0000001], '-0.0000001%'],
  [100, [], '0%'],
  [100, [0, 50], '0%'],
  [0, [], '0%'],
  [0, [0.5], '-50%'],
])('%d after %j: %s', (worth, prices, text) => {
  expect(priceChange(worth, prices)).toEqual({ text, isFall: text.startsWith('-') });
});
