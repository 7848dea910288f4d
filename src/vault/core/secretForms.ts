/** In what form a record holds its secrets. Cheap to tell: no chain library is needed. */
import { isLegacyEncryption } from '#/foundation/crypto/cipher';
import { getPhrasePlain, getPrivateKeyPlain, isOldForm } from '#/foundation/crypto/secrets';
import type { WalletDetail } from '#/foundation/types';

const secretsOf = ({ phrase, privateKey, vexaToken = '' }: WalletDetail): string[] =>
  [phrase, privateKey, vexaToken].filter(Boolean);

export const isPlain = (secret: string): boolean => secret !== '' && isLegacyEncryption(secret) && !isOldForm(secret);

/** Whether a record holds a secret that anybody could read. Such a record is never written. */
export const holdsPlainSecret = (wallet: WalletDetail): boolean => secretsOf(wallet).some(isPlain);

/** Whether it takes a passcode to read a record's phrase or key. */
export const isEnciphered = ({ phrase, privateKey }: WalletDetail): boolean =>
  [phrase, privateKey].some((secret) => secret !== '' && !isPlain(secret));

/** Whether a secret still stands in anything but today's form. */
export const needsSealing = (wallet: WalletDetail): boolean => secretsOf(wallet).some(isLegacyEncryption);

/**
 * Whether a passcode opens a record's secret. A wrong one gives random bytes, and never are dozens of them all printable.
 * This tells whose passcode it is; whoever uses a secret has the chains verify it as well. Where no secret is, none opens:
 * such a record must not take the place of one that has it.
 */
export function opens(wallet: WalletDetail, passcode: string): boolean {
  const secrets = [getPhrasePlain(wallet.phrase, passcode), getPrivateKeyPlain(wallet, passcode)];
  return secrets.some(Boolean) && secrets.every(isReadable);
}

/** All printable characters but "~", which marks a text that is still enciphered. */
export const isReadable = (text: string): boolean => /^[\s -}]*$/.test(text);
