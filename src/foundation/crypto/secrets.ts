/** Recovery phrases (seed phrases) and private keys: tells plain from encrypted ones, and decrypts them. */
import { parsedJson } from '../data';
import type { EncryptedValue, WalletDetail } from '../types';
import { decryptionData, isLegacyEncryption } from './cipher';

type KeyKind = WalletDetail['isPrivateKey'];
type Test = (text: string) => boolean;

export function isPhrasePlainText(text: string): boolean {
  const words = text.split(' ').length;
  return words >= 12 && words <= 24;
}

/**
 * The earliest versions encrypted without a "~": all hex, and longer than a plain key's 64 digits. Any other text
 * without "~", such as a phrase with a double space, is plain: "decrypting" it would destroy it.
 */
export const isOldForm: Test = (text) => /^([\da-f]{2})+$/.test(text) && text.length > 64;

const isPhraseEnciphered: Test = (text) => !isPhrasePlainText(text) && (!isLegacyEncryption(text) || isOldForm(text));

/** Solana's keys never had the old format: one that looks like it is plain text. */
const isKeyEnciphered =
  (kind: KeyKind): Test =>
  (text) =>
    !isLegacyEncryption(text) || (kind !== 'SOL' && isOldForm(text));

/** The plain phrase, empty if there is none. Validate it before use: a wrong passcode gives garbage. */
export const getPhrasePlain = (phrase: EncryptedValue | undefined, passcode: string | undefined): string =>
  getPlain(isPhraseEnciphered, phrase, passcode);

/** The plain private key of a single-key wallet, empty if there is none. Validate it before use. */
export const getPrivateKeyPlain = (wallet: WalletDetail | undefined, passcode: string | undefined): string =>
  getPlain(isKeyEnciphered(wallet?.isPrivateKey), wallet?.privateKey, passcode);

function getPlain(test: Test, value: EncryptedValue | undefined, passcode: string | undefined): string {
  if (!value || passcode == null || !test(value)) return value ?? '';
  const { data } = decryptionData(value, passcode);
  // Some versions encrypted the text with its JSON quotes.
  const plain = data?.startsWith('"') ? (unquoted(data) ?? data) : data;
  return plain || value;
}

function unquoted(text: string): string | undefined {
  const parsed = parsedJson(text);
  return typeof parsed === 'string' ? parsed : undefined;
}
