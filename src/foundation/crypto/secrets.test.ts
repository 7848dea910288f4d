import { describe, expect, test } from 'vitest';
import { blankWallet } from '../rules/wallets';
import type { WalletDetail } from '../types';
import { decryptionData, encryptionData, hexString } from './cipher';
import { getPhraseEncrypted, getPhrasePlain, getPrivateKeyEncrypted, getPrivateKeyPlain } from './secrets';

const passcode = '123456';
const phrase = `${'test '.repeat(11)}junk`;
const legacyPhrase =
  'e5b9dab6e1fe1c30e31557bd8b031aa75520d1066e2fb5ce37799b3aab1474a9cc2703ea49d1e92cad4293aeaf94bcafd412eac874d3c041c0ba5f';
const hexKey = 'ac0974bec39a17e36ba4a6b4d238ff944bacb478cbed5efcae784d7bf4f2ff80';
const current = encryptionData(phrase, passcode)!;

describe('phrases', () => {
  test.each([
    ['12 words', phrase],
    ['24 words with a doubled blank', `${'abandon '.repeat(23)} art`],
    ['11 words', 'test '.repeat(10) + 'junk'],
    ['a quoted text', JSON.stringify(phrase)],
  ])('%s are enciphered exactly as they stand', (_, text) => {
    const value = getPhraseEncrypted(text, passcode);
    expect(decryptionData(value, passcode)).toEqual({ data: text });
    expect(getPhrasePlain(text, passcode)).toBe(text);
  });

  test('an enciphered one is never enciphered again', () => {
    expect(getPhraseEncrypted(current, 'another passcode')).toBe(current);
  });

  test('a legacy one comes in the form of today', () => {
    expect(getPhrasePlain(getPhraseEncrypted(legacyPhrase, passcode), passcode)).toBe(phrase);
    expect(getPhrasePlain(legacyPhrase, passcode)).toBe(phrase);
  });

  test('quotes that an old version enciphered are taken off', () => {
    expect(getPhrasePlain(encryptionData(JSON.stringify(phrase), passcode), passcode)).toBe(phrase);
  });

  test('without a passcode nothing is enciphered', () => {
    expect(getPhraseEncrypted(phrase, undefined)).toBeUndefined();
  });
});

describe('private keys', () => {
  const solanaKey = `${'4k3Dyjzvzp8e'.repeat(7)}Zz9Q`;

  test.each([
    ['64 hex digits', 'EVM', hexKey],
    ['0x and 64 hex digits', 'EVM', `0x${hexKey}`],
    ['base64 shape that is no hex', 'BTC', 'KwDiBf89QgGbjEhKnhXJuH7LrciVrZi3qYjgd9M7rFU73sVHnoWn'],
    ['a Solana key', 'SOL', solanaKey],
    ['a Solana key that looks like hex', 'SOL', 'ab'.repeat(44)],
  ] as const)('%s: plain', (_, isPrivateKey, privateKey) => {
    const value = getPrivateKeyEncrypted({ isPrivateKey, privateKey, passcode });
    expect(decryptionData(value, passcode)).toEqual({ data: privateKey });
    expect(getPrivateKeyPlain(wallet(isPrivateKey, privateKey), passcode)).toBe(privateKey);
    expect(getPrivateKeyPlain(wallet(isPrivateKey, value!), passcode)).toBe(privateKey);
  });

  test('128 hex digits: what an old version made of 64', () => {
    const legacyKey = hexString(hexKey);
    const value = getPrivateKeyEncrypted({ isPrivateKey: 'EVM', privateKey: legacyKey, passcode });
    expect(decryptionData(value, passcode).data).toBe(decryptionData(legacyKey, passcode).data);
    expect(value).toContain('~');
  });

  const wallet = (isPrivateKey: WalletDetail['isPrivateKey'], privateKey: string): WalletDetail => ({
    ...blankWallet,
    isPrivateKey,
    privateKey,
  });
});
