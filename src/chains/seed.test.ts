/*
 * Checks that a phrase gives the standard seed whether it comes plain or encrypted, and that text
 * failing the BIP-39 check gives none. `encryptionData` makes the stored forms, which `phraseSeed`
 * opens through `verifiedPhrase`.
 */
import { bytesToHex } from '@noble/hashes/utils';
import { expect, test, vi } from 'vitest';
import { encryptionData } from '#/foundation/crypto/cipher';
import { phrase } from '../../test/phrase';
import { isPhaseValid, verifiedPhrase } from './secrets';
import { newPhrase, phraseSeed } from './seed';

// `phraseSeed` without a passcode falls back to this one, so the stored forms below must be
// encrypted with the same.
vi.mock('#/foundation/appState', () => ({ unlockedPasscode: () => '123456' }));

const seed =
  '5eb00bbddcf069084889a8ab9155568165f5c453ccb85e70811aaed6f6da5fc1' +
  '9a5ac40b389cd370d086206dec8aa6c43daea6690f20ad3d8d48b2d2ce9e38e4';

test('the seed of a phrase, plain or encrypted, is that of BIP-39', async () => {
  expect(bytesToHex(await phraseSeed(phrase))).toBe(seed);
  expect(bytesToHex(await phraseSeed(encryptionData(phrase, '123456') ?? ''))).toBe(seed);
  // The doubled blank is stored as typed, but `verifiedPhrase` joins it before the stretching.
  // Otherwise the seed would differ.
  expect(bytesToHex(await phraseSeed(encryptionData(phrase.replace(' ', '  '), '123456') ?? ''))).toBe(seed);
});

test('a secret that does not verify is not used', async () => {
  const stored = encryptionData(phrase, '123456') ?? '';
  expect(verifiedPhrase(stored, '654321')).toBeUndefined();
  expect(verifiedPhrase(stored, '123456')).toBe(phrase);
  await expect(phraseSeed(stored, '654321')).rejects.toThrow('No valid recovery phrase');
  await expect(phraseSeed('')).rejects.toThrow();
});

// `isPhaseValid` takes the text as it stands, so a double space fails here, though
// `verifiedPhrase` accepts it.
test.each([
  ['a wrong checksum', 'abandon '.repeat(11) + 'abandon'],
  ['eleven words', 'abandon '.repeat(10) + 'about'],
  ['a word that is not on the list', phrase.replace('about', 'abuot')],
  ['a double space', phrase.replace(' ', '  ')],
  ['nothing', ''],
])('not a phrase: %s', (_, text) => {
  expect(isPhaseValid(text)).toBe(false);
});

test('new phrases are valid and differ', () => {
  const [one, two] = [newPhrase(), newPhrase()];
  // 16 random bytes are 128 bits; with 4 bits of checksum that makes 132, or 12 words of 11 bits.
  expect(one.split(' ')).toHaveLength(12);
  expect(isPhaseValid(one)).toBe(true);
  expect(two).not.toBe(one);
});
