/*
 * Checks how typed text is cleaned, parsed, cut and matched against patterns. The toast test
 * listens through `onToast`, so it sees what `handleInputWithLimit` really sends.
 */
import { expect, test, vi } from 'vitest';
import {
  getRegex,
  handleInputWithLimit,
  inputValueValidation,
  parseDecimalInput,
  sanitizeNumericInput,
} from './inputs';
import { onToast, showToast, type Toast } from './toast';

test('typed numbers keep only digits and one point', () => {
  expect(['1.2.3a', '.5', '.', '5.', 'abc', undefined].map(sanitizeNumericInput)).toEqual([
    '1.23',
    '0.5',
    '0.',
    '5.',
    '',
    '',
  ]);
  expect([' .5 ', '1.5'].map(inputValueValidation)).toEqual(['0.5', '1.5']);
});

test('a typed amount is a number or undefined', () => {
  // `Number('')` is 0, so the empty texts that "." and " " leave must be caught separately. 1e999
  // overflows to Infinity, which isn't finite.
  expect(['1,234.5', '12.', '.', ' ', undefined, 'abc', '1e999'].map(parseDecimalInput)).toEqual([
    1234.5,
    12,
    ...Array<undefined>(5).fill(undefined),
  ]);
});

test('a text that is too long is cut, with one toast', () => {
  const seen = vi.fn<(toast: Toast) => void>();
  const stop = onToast(seen);
  const limit = (length: number) => handleInputWithLimit('x'.repeat(length), 50, { Max: 'Max' });
  expect([limit(50).isValid, limit(51)]).toEqual([true, { isValid: false, limitedValue: 'x'.repeat(50) }]);
  // Neither an empty message nor one sent after `stop` may reach the listener, so the one call
  // comes from the text of 51 characters.
  showToast('');
  stop();
  showToast('nobody sees this');
  expect(seen.mock.calls).toEqual([[{ text: 'Max 50 characters allowed', duration: 'short' }]]);
});

// The last part of an email domain has at most 4 characters, so ".technology" fails. After a url's
// host only a slash may follow, so "?x" fails.
test.each([
  ['email', ['a.b-c_1@mail.example.com'], ['a@b', 'a b@c.de', '@c.de', 'a@b.technology', 'a@b.de ']],
  ['url', ['https://www.example.com/a b', 'HTTP://x-y.example.org'], ['ftp://a.de', 'https://a', 'https://a.de?x']],
] as const)('%s', (type, good, bad) => {
  const passes = (text: string) => getRegex(type)?.test(text);
  expect([...good, ...bad].filter(passes)).toEqual(good);
});
