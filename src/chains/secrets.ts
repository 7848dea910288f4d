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

const singleSpaced = (text: string): string => text.trim().replaceAll(/\s+/g, ' ');

/**
 * The plain text of a stored phrase. Old versions stored it as it was typed, double spaces included, and derived the
 * Bitcoin and Solana addresses from that text. So it must never be replaced by its words alone.
 */
export function storedPhrase(phrase: EncryptedValue | undefined, passcode = unlockedPasscode()): string | undefined {
  const text = getPhrasePlain(phrase, passcode);
  return isPhaseValid(singleSpaced(text)) ? text : undefined;
}

/** The words of a plain or an encrypted phrase, with single spaces: to show, to copy, and to derive keys. */
export function verifiedPhrase(phrase: EncryptedValue | undefined, passcode?: string): string | undefined {
  const text = storedPhrase(phrase, passcode);
  return text && singleSpaced(text);
}

/** A Bitcoin or Solana address can stem from either text. The words come first: nearly all addresses are theirs. */
export const addressTexts = [verifiedPhrase, storedPhrase];

/** The plain key of a wallet made from a single private key. `isValid` is the check of its chain family. */
export function verifiedKey(
  wallet: WalletDetail,
  isValid: (key: string) => boolean,
  passcode = unlockedPasscode(),
): string | undefined {
  const key = getPrivateKeyPlain(wallet, passcode);
  return isValid(key) ? key : undefined;
}
