/*
 * Pins the way from a recovery phrase or an imported key to Bitcoin addresses, using fixed
 * expected values. A phrase becomes a seed, then a private key on the path of its address type,
 * then a lock with the address; an imported key skips the derivation. The wallet test adds
 * encryption in front of both ways, and the last test checks the same addresses with the
 * validator.
 */
import { expect, test, vi } from 'vitest';
import { encryptionData } from '#/foundation/crypto/cipher';
import { blankWallet } from '#/foundation/rules/wallets';
import type { WalletDetail } from '#/foundation/types';
import { phrase } from '../../../test/phrase';
import { phraseSeed } from '../seed';
import { btcValidAddress } from './addresses';
import { getPrivateKeyBTC, lockOf } from './keys';
import { btcKeys, btcPaths } from './paths';

// The same passcode encrypts the secrets below, so calls that give none can decrypt them.
// `isStaging` being false makes the main network the default of `getPrivateKeyBTC`.
vi.mock('#/foundation/appState', () => ({ unlockedPasscode: () => '123456', isStaging: () => false }));

const key = `${'0'.repeat(63)}1`;

/**
 * Main network first, then test network; the tests rely on this order. The two differ in more than
 * their encoding, because the derivation path has 0 or 1 as its second level and so leads to
 * different keys.
 */
const addresses = {
  p2wpkh: ['bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu', 'tb1q6rz28mcfaxtmd6v789l9rrlrusdprr9pqcpvkl'],
  p2tr: [
    'bc1p5cyxnuxmeuwuvkwfem96lqzszd02n6xdcjrs20cac6yqjjwudpxqkedrcr',
    'tb1p8wpt9v4frpf3tkn0srd97pksgsxc5hs52lafxwru9kgeephvs7rqlqt9zj',
  ],
  p2pkh: ['1LqBGSKuX5yYUonjxT5qGfpUsXKYYWeabA', 'mkpZhYtJu2r87Js3pDiWJDmPte2NRZ8bJV'],
  p2sh: ['37VucYSaXLCAsxYyAPfbSi9eh4iEcbShgf', '2Mww8dCYPUpKHofjgcXcBCEGmniw9CoaiD2'],
} as const;

test('the addresses of the public test phrase', async () => {
  const seed = await phraseSeed(phrase);
  for (const type of ['p2wpkh', 'p2tr', 'p2pkh', 'p2sh'] as const) {
    expect([false, true].map((testnet) => btcPaths.address(seed, type, testnet))).toEqual(addresses[type]);
  }
  // Without a type, the derivation and the lock each fall back to `defaultBTCAlgo`. They have to
  // agree, or the address would belong to a key from another type's path.
  expect(btcPaths.address(seed, undefined, false)).toBe(addresses.p2wpkh[0]);
});

test('a private key has one identity, and an address of each type; other texts are rejected', () => {
  // The generator point of the curve.
  expect(btcKeys.masterPubKey(key)).toBe('0279be667ef9dcbbac55a06295ce870b07029bfcdb2dce28d959f2815b16f81798');
  expect(btcKeys.address(key, undefined, false)).toBe('bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4');
  expect(btcKeys.address(key, 'p2pkh', false)).toBe('1BgGZ9tcN4rm9KBzDn7KprQz87SZ26SAMH');
  // An imported key has no path, so the network changes only how the address is written, not the
  // key behind it.
  expect(btcKeys.address(key, 'p2pkh', true)).toBe('mrCDrCybB6J1vRfbwM5hemdJz73FwDBC8r');
  const wif = 'KwDiBf89QgGbjEhKnhXJuH7LrciVrZi3qYjgd9M7rFU73sVHnoWn';
  // `isKey` checks the form and then the range: 64 digits of "f" have the right form, but exceed
  // the order of the curve.
  for (const text of [`0x${key}`, wif, key.slice(1), '0'.repeat(64), 'f'.repeat(64), '']) {
    expect(() => btcKeys.address(text, undefined, false)).toThrow('No valid Bitcoin key');
  }
});

test('a wallet returns its own key, and only with the right passcode', async () => {
  const wallet: WalletDetail = {
    ...blankWallet,
    phrase: encryptionData(phrase, '123456') ?? '',
    addressDerivations: { btc: 'p2sh' },
  };
  // The wallet's `addressDerivations` choose the path, here with purpose 49. The result is a bare
  // key, so the caller has to name the same type again to get the matching address.
  expect(lockOf(await getPrivateKeyBTC(wallet), 'p2sh', false).address).toBe(addresses.p2sh[0]);
  await expect(getPrivateKeyBTC(wallet, { passcode: '654321' })).rejects.toThrow('No valid recovery phrase');

  const single: WalletDetail = { ...wallet, phrase: '', privateKey: encryptionData(key, '123456') ?? '' };
  expect((await getPrivateKeyBTC({ ...single, isPrivateKey: 'BTC' })).at(-1)).toBe(1);
  const rejection = 'The wallet has no valid Bitcoin key';
  await expect(getPrivateKeyBTC({ ...single, isPrivateKey: 'BTC' }, { passcode: '654321' })).rejects.toThrow(rejection);
  // A key of another chain is never decrypted; it ends in the same message as a failed decryption.
  await expect(getPrivateKeyBTC({ ...single, isPrivateKey: 'EVM' })).rejects.toThrow(rejection);
});

test('only addresses of the network in use are valid', () => {
  const valid = Object.values(addresses).map(([main]) => main);
  // The second and third single addresses are valid ones from above with the last character
  // changed, which breaks their checksums.
  const invalid = [
    ...Object.values(addresses).map(([, testnet]) => testnet),
    // Witness version 2: there are no rules for spending from it yet.
    'bc1zw508d6qejxtdg4y5r3zarvaryvaxxpcs',
    'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyv',
    '1LqBGSKuX5yYUonjxT5qGfpUsXKYYWeabB',
    '0x9858EfFD232B4033E47d90003D41EC34EcaEda94',
    '',
  ];
  // Bech32 addresses may be written entirely in capitals. Filtering makes a failure list the
  // addresses that were misjudged.
  expect([...valid, addresses.p2wpkh[0].toUpperCase()].filter((address) => !btcValidAddress(address))).toEqual([]);
  expect(invalid.filter((address) => btcValidAddress(address))).toEqual([]);
});
