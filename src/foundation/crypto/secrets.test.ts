/*
 * Checks how stored phrases and keys are told apart by shape, as nothing stored marks them as
 * encrypted. A wrong guess is costly in both directions: decrypting plain text destroys it, and
 * returning ciphertext hands on a useless secret.
 */
import { describe, expect, test } from 'vitest';
import { blankWallet } from '../rules/wallets';
import type { WalletDetail } from '../types';
import { decryptionData, encryptionData, hexString } from './cipher';
import { getPhrasePlain, getPrivateKeyPlain } from './secrets';

const passcode = '123456';
const phrase = `${'test '.repeat(11)}junk`;
const legacyPhrase =
  'e5b9dab6e1fe1c30e31557bd8b031aa75520d1066e2fb5ce37799b3aab1474a9cc2703ea49d1e92cad4293aeaf94bcafd412eac874d3c041c0ba5f';
const hexKey = 'ac0974bec39a17e36ba4a6b4d238ff944bacb478cbed5efcae784d7bf4f2ff80';

describe('recovery phrases', () => {
  test.each([
    ['12 words', phrase],
    ['24 words with a doubled blank', `${'abandon '.repeat(23)} art`],
    ['11 words', 'test '.repeat(10) + 'junk'],
    ['a quoted text', JSON.stringify(phrase)],
  ])('%s: returned unchanged', (_, text) => {
    // The doubled blank splits into 25 parts, one of them empty, so the word count fails. The text
    // still counts as plain, having neither "~" nor the old hex form. The quoted text keeps its
    // quotes, since they are removed only after decryption.
    expect(getPhrasePlain(text, passcode)).toBe(text);
  });

  test('both encrypted formats are decrypted', () => {
    expect(getPhrasePlain(encryptionData(phrase, passcode), passcode)).toBe(phrase);
    expect(getPhrasePlain(legacyPhrase, passcode)).toBe(phrase);
  });

  test('quotes that an old version encrypted are removed', () => {
    expect(getPhrasePlain(encryptionData(JSON.stringify(phrase), passcode), passcode)).toBe(phrase);
  });
});

describe('private keys', () => {
  // 12 × 7 + 4 = 88 characters.
  const solanaKey = `${'4k3Dyjzvzp8e'.repeat(7)}Zz9Q`;

  test.each([
    ['64 hex digits', 'EVM', hexKey],
    ['0x and 64 hex digits', 'EVM', `0x${hexKey}`],
    ['base64 shape that is no hex', 'BTC', 'KwDiBf89QgGbjEhKnhXJuH7LrciVrZi3qYjgd9M7rFU73sVHnoWn'],
    ['a Solana key', 'SOL', solanaKey],
    ['a Solana key that looks like hex', 'SOL', 'ab'.repeat(44)],
  ] as const)('%s: read in plain and encrypted', (_, isPrivateKey, privateKey) => {
    // The last case is 88 hex digits, which fits the old form; only the kind 'SOL' keeps it plain.
    const value = encryptionData(privateKey, passcode);
    expect(getPrivateKeyPlain(wallet(isPrivateKey, privateKey), passcode)).toBe(privateKey);
    expect(getPrivateKeyPlain(wallet(isPrivateKey, value!), passcode)).toBe(privateKey);
  });

  test('128 hex digits are a key that an old version encrypted', () => {
    // Each of the 64 characters becomes two digits, which gives 128 and exceeds the limit of 64.
    const legacyKey = hexString(hexKey);
    // The input was never really encrypted, so the expected value is whatever decryption yields.
    expect(getPrivateKeyPlain(wallet('EVM', legacyKey), passcode)).toBe(decryptionData(legacyKey, passcode).data);
  });

  // Can stand below the tests, because their callbacks run after the `describe` body has finished.
  const wallet = (isPrivateKey: WalletDetail['isPrivateKey'], privateKey: string): WalletDetail => ({
    ...blankWallet,
    isPrivateKey,
    privateKey,
  });
});
