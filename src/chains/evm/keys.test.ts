/*
 * Checks key derivation, decryption and address validation with the seed, cipher and curve code
 * running for real. Only the unlocked passcode is replaced. The wallets are encrypted with that
 * same passcode, so they open when the caller passes none and fail with another one.
 */
import { expect, test, vi } from 'vitest';
import { encryptionData } from '#/foundation/crypto/cipher';
import { blankWallet } from '#/foundation/rules/wallets';
import type { WalletDetail } from '#/foundation/types';
import { phrase } from '../../../test/phrase';
import { phraseSeed } from '../seed';
import { isValidAddress } from './addresses';
import {
  etherAddress,
  etherPrivateKey,
  ethersPublicKeyPhrase,
  ethersPublicKeyPrivateKey,
  getPrivateKeyEVM,
  isHexString,
} from './keys';

// Vitest moves this call above the imports, so the modules under test already load with the
// replacement.
vi.mock('#/foundation/appState', () => ({ unlockedPasscode: () => '123456' }));

/**
 * The number 1 as 64 hex digits. Its public key is the curve's generator itself, which a later
 * test relies on.
 */
const key = `0x${'0'.repeat(63)}1`;

test('accounts of the public test phrase', async () => {
  const seed = await phraseSeed(phrase);
  expect([0, 1, 4].map((account) => etherAddress({ seed, account }))).toEqual([
    '0x9858EfFD232B4033E47d90003D41EC34EcaEda94',
    '0x6Fac4D18c912343BF86fa7049364Dd4E424Ab9C0',
    '0x51cA8ff9f1C0a99f88E86B8112eA3237F55374cA',
  ]);
  // Without a coin type the path uses `CoinType.SMARTCHAIN`. The prefix 03 belongs to the
  // compressed form.
  expect(ethersPublicKeyPhrase({ seed })).toBe('03c2f5cc3c8e4d28434c3ef600715ca53bb84825cf39a29e10446a4a49bdef96f8');
});

test('a wallet returns its own key, and only with the right passcode', async () => {
  const wallet: WalletDetail = {
    ...blankWallet,
    phrase: encryptionData(phrase, '123456') ?? '',
    addressDerivations: { evm: 1 },
  };
  // Account 1 rather than 0, as a derivation that ignored `addressDerivations` would fall back to
  // 0 and pass unnoticed.
  expect(await getPrivateKeyEVM(wallet)).toBe(etherPrivateKey({ seed: await phraseSeed(phrase), account: 1 }));
  await expect(getPrivateKeyEVM(wallet, '654321')).rejects.toThrow('No valid recovery phrase');

  const single: WalletDetail = { ...wallet, phrase: '', privateKey: encryptionData(key, '123456') ?? '' };
  expect(await getPrivateKeyEVM({ ...single, isPrivateKey: 'EVM' })).toBe(key);
  expect(await getPrivateKeyEVM({ ...single, isPrivateKey: true, privateKey: key })).toBe(key);
  await expect(getPrivateKeyEVM({ ...single, isPrivateKey: 'EVM' }, '654321')).rejects.toThrow('no valid EVM key');
  // Another key family is turned down before anything is decrypted, even though the passcode is
  // right.
  await expect(getPrivateKeyEVM({ ...single, isPrivateKey: 'BTC' })).rejects.toThrow('no valid EVM key');
});

test('the uncompressed public key of a private key', () => {
  // The generator point of the curve.
  expect(ethersPublicKeyPrivateKey(key)).toBe(
    '0479be667ef9dcbbac55a06295ce870b07029bfcdb2dce28d959f2815b16f81798' +
      '483ada7726a3c4655da4fbfc0e1108a8fd17b448a68554199c47d08ffb10d4b8',
  );
});

test.each([
  [key, true],
  [key.slice(2), false],
  [`${key}0`, false],
  [key.replace('1', 'g'), false],
])('%s is a key: %s', (text, answer) => expect(isHexString(text)).toBe(answer));

/**
 * Mixed case carries a checksum, so lowering a single letter breaks it. Text in one case has none
 * to break.
 */
const address = '0x9858EfFD232B4033E47d90003D41EC34EcaEda94';
test.each([
  [address, true],
  [address.toLowerCase(), true],
  [`0x${address.slice(2).toUpperCase()}`, true],
  [address.replace('E', 'e'), false],
  [address.slice(2), false],
  [address.slice(0, -1), false],
  ['alice.eth', false],
  ['', false],
])('"%s" is an address: %s', (text, answer) => expect(isValidAddress(text)).toBe(answer));
