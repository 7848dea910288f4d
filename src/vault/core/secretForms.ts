/**
 * Checks whether a record's secrets are plain, encrypted, or in an old format. Needs no chain library, so it is cheap.
 */
import { isLegacyEncryption } from '#/foundation/crypto/cipher';
import { getPhrasePlain, getPrivateKeyPlain, isOldForm } from '#/foundation/crypto/secrets';
import type { WalletDetail } from '#/foundation/types';

const secretsOf = ({ phrase, privateKey, vexaToken = '' }: WalletDetail): string[] =>
  [phrase, privateKey, vexaToken].filter(Boolean);

export const isPlain = (secret: string): boolean => secret !== '' && isLegacyEncryption(secret) && !isOldForm(secret);

/** Whether a record holds a secret in plain text. Such a record is never stored. */
export const holdsPlainSecret = (wallet: WalletDetail): boolean => secretsOf(wallet).some(isPlain);

/** Whether the record's phrase or key is encrypted. */
export const isEncrypted = ({ phrase, privateKey }: WalletDetail): boolean =>
  [phrase, privateKey].some((secret) => secret !== '' && !isPlain(secret));

/** Whether a secret is in plain text or in an old encryption format. */
export const needsSealing = (wallet: WalletDetail): boolean => secretsOf(wallet).some(isLegacyEncryption);

/**
 * Whether a passcode decrypts the record's secrets. A wrong one gives random bytes, which are never all printable. This
 * only checks the passcode: verify a secret before using it. False for a record without secrets, which must not replace
 * one that has them.
 */
export function opens(wallet: WalletDetail, passcode: string): boolean {
  const secrets = [getPhrasePlain(wallet.phrase, passcode), getPrivateKeyPlain(wallet, passcode)];
  return secrets.some(Boolean) && secrets.every(isReadable);
}

/** Allows all printable characters except "~", which marks encrypted text. */
export const isReadable = (text: string): boolean => /^[\s -}]*$/.test(text);
