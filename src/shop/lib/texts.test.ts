/*
 * Checks the cleaning of suppliers' texts and the lookup of descriptions by amount.
 */
import { expect, test } from 'vitest';
import { cleanText, describedAs } from './texts';

// "12" is valid JSON but not a quoted text, so it must come back unchanged.
test.each([
  ['"Say \\"card\\""', 'Say "card"'],
  ['12', '12'],
  ['the buyer&#39;s card', "the buyer's card"],
  ['one&#13;two', 'one\n\ntwo'],
  ['one\ntwo\n\nthree', 'one\n\ntwo\n\nthree'],
])('%j reads %j', (text, clean) => expect(cleanText(text)).toBe(clean));

test('finds the description of a value by its text with two decimals', () => {
  expect(describedAs({ '10.00': '3 GB,\n 30 days' }, 10)).toBe('3 GB, 30 days');
  expect(describedAs({ '10': '3 GB' }, 10)).toBeUndefined();
});
