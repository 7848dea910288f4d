/*
 * Checks which template strings `unspoken()` reports, by handing it snippets of source code
 * together with a table of two phrases.
 */
import { expect, it } from 'vitest';
import { unspoken } from './phrases.ts';

// The rows are in single quotes, so `${New}` stays text and isn't filled in.
it.each([
  ['`${langText.New} ${langText.Wallet}`', true],
  ['`${New} ${Wallet}`', true],
  ['fluent(`${New} ${Wallet}`)', false],
  ['`${New} ${name}`', false],
  ['`${Receive} ${token.symbol}`', true],
  ['`${name} ${token.symbol}`', false],
])('%s lacks fluent(): %s', (code, isFound) => {
  expect(unspoken(code, { 'New Wallet': 'محفظة جديدة', 'Receive #': 'استلام #' })).toHaveLength(isFound ? 1 : 0);
});
