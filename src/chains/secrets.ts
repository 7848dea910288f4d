/**
 * Decrypts a wallet's phrase or key for use; nothing else does. The stored form has no authentication tag, so a wrong
 * passcode yields garbage instead of an error. That is why a secret is only returned when it verifies.
 */
import { validateMnemonic } from '@scure/bip39';
import { wordlist } from '@scure/bip39/wordlists/english';
import { unlockedPasscode } from '#/foundation/appState';
import { getPhrasePlain, getPrivateKeyPlain } from '#/foundation/crypto/secrets';
import type { EncryptedValue, WalletDetail } from '#/foundation/types';

/** A BIP-39 phrase in English: 12, 15, 18, 21 or 24 words of the list, single blanks between them, right checksum. */
export const isPhaseValid = (text: string): boolean => validateMnemonic(text, wordlist);

/**
 * The plain phrase, from a plain or an encrypted one. Old versions stored it as it was typed, double spaces included.
 */
export function verifiedPhrase(phrase: EncryptedValue | undefined, passcode = unlockedPasscode()): string | undefined {
  const words = getPhrasePlain(phrase, passcode).trim().replaceAll(/\s+/g, ' ');
  return isPhaseValid(words) ? words : undefined;
}

/** The plain key of a wallet made from a single private key. `isValid` is the check of its chain family. */
export function verifiedKey(
  wallet: WalletDetail,
  isValid: (key: string) => boolean,
  passcode = unlockedPasscode(),
): string | undefined {
  const key = getPrivateKeyPlain(wallet, passcode);
  return isValid(key) ? key : undefined;
}
