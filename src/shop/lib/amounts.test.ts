/*
 * Checks the conversion between typed text, local currency and dollars. The main concern is
 * rounding: a bound displayed with two decimals can lie outside the real range, yet typing it must
 * buy the exact bound. Single cases share one range, and a round trip repeats the check for rates
 * from below 1 to 16650.
 */
import { expect, test } from 'vitest';
import { boundText, chosenAmount, conversionLine, rangeLine, valueLine } from './amounts';

/**
 * In dollars the exact bounds are about 2.7229 and 136.147. Displayed as 2.72 and 136.15, both
 * fall just outside the range.
 */
const dirhams = { min: 10, max: 500, currency: 'AED', rate: 3.6725 };

test('writes the range in both currencies', () => {
  expect(rangeLine(dirhams)).toBe('Min AED 10.00 - Max AED 500.00');
  expect(rangeLine(dirhams, true)).toBe('≈ Min USD 2.72 - Max USD 136.15');
});

test.each<[text: string, inDollars: boolean, amount: number | undefined]>([
  ['10', false, 10],
  ['500', false, 500],
  ['12.345', false, 12.345],
  ['9.99', false, undefined],
  ['500.01', false, undefined],
  ['', false, undefined],
  ['abc', false, undefined],
  ['-50', false, undefined],
  ['20', true, 73.45],
  // Rounding would put both bounds outside the range.
  ['136.15', true, 500],
  ['2.72', true, 10],
  ['2.73', true, 10.03],
  ['2.71', true, undefined],
  ['136.16', true, undefined],
])('"%s" (in dollars: %s) buys %s', (text, inDollars, amount) => {
  expect(chosenAmount(text, dirhams, inDollars)).toBe(amount);
});

test.each([3.6725, 0.748, 16650, 42.6, 281, 7.0001])(
  'accepts the amounts that Max and the currency switch fill in, at a rate of %s',
  (rate) => {
    const range = { min: 5, max: 12_345, currency: 'XYZ', rate };
    for (const inDollars of [true, false]) {
      // At a rate of 16650 the maximum is displayed as 0.74 dollars, which converts back to only
      // 12321. Recognising the text as the bound is what restores 12345.
      expect(chosenAmount(boundText(range, 'max', inDollars), range, inDollars)).toBe(range.max);
      // Such a small amount can be rounded to 0, which nobody can buy.
      const text = boundText(range, 'min', inDollars, true);
      expect(chosenAmount(text, range, inDollars)).toBe(Number(text) > 0 ? range.min : undefined);
    }
  },
);

test('shows no dollar amounts without an exchange rate', () => {
  expect(valueLine(50_000, { currency: 'IDR', rate: undefined })).toBe('IDR 50,000');
  expect(valueLine(10, dirhams)).toBe('USD 2.72 ≈ AED 10');
  expect(valueLine(10, { currency: 'USD', rate: 1 })).toBe('USD 10');
  // Plain multiplication would give 500.01; the line shows 500.00 because the typed text counts as
  // the maximum.
  expect(conversionLine('136.15', dirhams, true)).toBe('USD 136.15 ≈ AED 500.00');
});
