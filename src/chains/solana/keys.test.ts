/*
 * Checks how a phrase or a private key becomes a Solana address, and that a signer is returned
 * only when this address equals the wallet's. The expected addresses are in the order of
 * `allSolanaDerivationPaths`, so an index into one list also selects from the other. The single
 * key pair built halfway down serves as valid input, as the base for the malformed keys and as the
 * key of the last wallet.
 */
import { base58 } from '@scure/base';
import { expect, test, vi } from 'vitest';
import { encryptionData } from '#/foundation/crypto/cipher';
import { blankWallet } from '#/foundation/rules/wallets';
import type { WalletDetail } from '#/foundation/types';
import { phrase, spacedAccounts, spacedPhrase } from '../../../test/phrase';
import { ed25519 } from '../curves';
import { phraseSeed } from '../seed';
import {
  allSolanaDerivationPaths,
  svmAddressPhrase,
  svmAddressPrivate,
  svmSigner,
  validateSolanaPrivateKey,
} from './keys';

// The wallets below are encrypted with this same passcode; data encrypted with another one must
// not open.
vi.mock('#/foundation/appState', () => ({ unlockedPasscode: () => '123456' }));

const addresses = [
  'HAgk14JpMQLgt6rVgv7cBQFJWFto5Dqxi472uT3DKpqk',
  'D2PPQSYFe83nDzk96FqGumVU8JA7J8vj2Rhjc2oXzEi5',
  'GjJyeC1r2RgkuoCWMyPYkCWSGSGLcz266EaAkLA27AhL',
  'Hh8QwFUA6MtVu1qAoq12ucvFHNwCcVTV7hpWjeY1Hztb',
  '7WktogJEd2wQ9eH2oWusmcoFTgeYi6rS632UviTBJ2jm',
];

test('the addresses of the public test phrase', async () => {
  const seed = await phraseSeed(phrase);
  expect(allSolanaDerivationPaths.map((derivationPath) => svmAddressPhrase({ seed, derivationPath }))).toEqual(
    addresses,
  );
  expect(svmAddressPhrase({ seed })).toBe(addresses[0]);
  // In order: a last step that isn't hardened, no steps, a step of 2 ** 31 that would overflow the
  // hardened range, and a missing "m".
  for (const derivationPath of ["m/44'/501'/0", 'm', "m/44'/501'/2147483648'", "44'/501'"]) {
    expect(() => svmAddressPhrase({ seed, derivationPath })).toThrow('Not a Solana derivation path');
  }
});

const secret = new Uint8Array(32).fill(5);
const keyPair = [...secret, ...ed25519.getPublicKey(secret)];
const key = base58.encode(Uint8Array.from(keyPair));
/**
 * `with` copies the list, so the shared `keyPair` stays intact for the other cases.
 */
const changed = (at: number, value: unknown) => JSON.stringify(keyPair.with(at, Number(value)));

test('a private key is base58 or a JSON list of bytes', () => {
  expect(svmAddressPrivate(` ${JSON.stringify(keyPair)} `)).toBe(svmAddressPrivate(key));
  expect(svmAddressPrivate(key)).toBe(base58.encode(ed25519.getPublicKey(secret)));
});

// Each list breaks one rule. 261 would be stored as 5 in a `Uint8Array` and give back the valid
// key, so the range must be checked before the conversion.
test.each([
  ['63 numbers', JSON.stringify(keyPair.slice(1))],
  ['65 numbers', JSON.stringify([...keyPair, 0])],
  ['a text among the numbers', JSON.stringify([...keyPair.slice(1), '5'])],
  ['a number above 255, which would wrap around', changed(0, 5 + 256)],
  ['halves that do not match', changed(63, 1)],
  ['a list that does not end', JSON.stringify(keyPair).slice(0, -1)],
  ['an address', addresses[0] ?? ''],
  ['an address', ''],
])('not a private key: %s', (_, text) => {
  expect(validateSolanaPrivateKey(text)).toBe(false);
  // The anchors prove that the message holds nothing else, such as a part of the key.
  expect(() => svmAddressPrivate(text)).toThrow(/^Not a Solana private key$/);
});

test('a wallet signs only with the key of its own address', async () => {
  const wallet: WalletDetail = {
    ...blankWallet,
    phrase: encryptionData(phrase, '123456') ?? '',
    addressSolana: addresses[1] ?? '',
    addressDerivations: { svm: allSolanaDerivationPaths[1] },
  };
  expect((await svmSigner(wallet)).address).toBe(addresses[1]);
  // Without a stored path the default one is used, which gives `addresses[0]` while the wallet has
  // `addresses[1]`.
  await expect(svmSigner({ ...wallet, addressDerivations: {} })).rejects.toThrow('does not fit');

  // `svmSigner` tries the readings of a stored phrase in turn and returns the first that gives the
  // wallet's address, so `addressSolana` alone decides which account signs.
  const { addressSolana } = spacedAccounts;
  const spaced = { ...blankWallet, phrase: encryptionData(spacedPhrase, '123456') ?? '', addressSolana };
  expect((await svmSigner(spaced)).address).toBe(addressSolana);
  // The same phrase can also have been stored for the usual address.
  expect((await svmSigner({ ...spaced, addressSolana: addresses[0] ?? '' })).address).toBe(addresses[0]);

  const address = svmAddressPrivate(key);
  // The derivation path copied from `wallet` has no effect here, since it is read only for wallets
  // with a phrase.
  const single: WalletDetail = { ...wallet, phrase: '', isPrivateKey: 'SOL', addressSolana: address };
  // The key may be stored as plain text or encrypted.
  for (const privateKey of [key, encryptionData(key, '123456') ?? '']) {
    const signer = await svmSigner({ ...single, privateKey });
    expect(signer.address).toBe(address);
    expect(ed25519.verify(signer.sign(secret), secret, base58.decode(address))).toBe(true);
  }
  await expect(svmSigner({ ...single, privateKey: encryptionData(key, '654321') ?? '' })).rejects.toThrow('no valid');
});
