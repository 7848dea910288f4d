/*
 * Checks the handling of typed secrets: cleaning the text, refusing invalid ones and completing
 * the last word. `refusalOf` gets its texts directly here, without `normalise` before it.
 */
import { expect, test } from 'vitest';
import { phraseWords } from '#/chains/seed';
import { key, phrase } from '../core/testVault';
import { refusalOf } from './checkSecret';
import { normalise } from './importKinds';
import { completeWith, importSuggestWords } from './suggestions';

const solanaArray = JSON.stringify(Array.from({ length: 64 }, (_, at) => at + 1));

test('stray spaces and line breaks are removed', () => {
  // `\s` matches the no-break space too, so it becomes a plain one.
  expect(normalise(` Abandon   abandon\tabandon\n\nABANDON\u00a0about `, 'recoveryPhrase')).toBe(
    'abandon abandon abandon abandon about',
  );
  expect(normalise('  aBc\nDe ', 'privateKeySolana')).toBe('aBc De');
  expect(normalise('Twitter_0A~1b:\r\n 2C~3d', 'zemraBackup')).toBe('twitter_0a~1b:2c~3d');
});

test.each([
  ['recoveryPhrase', phrase, undefined],
  ['recoveryPhrase', phrase.replace('about', 'abandon'), 'invalid_recovery_phrase'],
  ['privateKeyEVM', key, undefined],
  ['privateKeyEVM', key.slice(2), 'invalid_private_key'],
  ['privateKeySolana', solanaArray.replace('1,', ''), 'invalid_private_key_sol'],
  ['privateKeyBTC', '1', undefined],
] as const)('%s: %s', async (type, text, refusal) => {
  // The altered phrase still consists of listed words, but its checksum fails. The Solana array
  // lacks its first number, which leaves 63 of 64 bytes.
  expect(await refusalOf(text, type)).toBe(refusal);
});

test('words are suggested in the order of the list, and replace the last one typed', () => {
  const suggest = (prefix: string) => importSuggestWords(prefix, phraseWords);
  // An empty prefix yields nothing, although every word starts with it.
  expect(['ab', 'AB', 'aban', 'zz', ''].map(suggest)).toEqual([
    ['abandon', 'ability', 'able'],
    ['abandon', 'ability', 'able'],
    ['abandon'],
    [],
    [],
  ]);
  // Without a blank `lastIndexOf` gives -1, so the slice ends at 0 and the whole text is replaced.
  expect([completeWith('aban', 'abandon'), completeWith('zoo aban', 'abandon')]).toEqual(['abandon ', 'zoo abandon ']);
});
