/**
 * Recovery phrases (mnemonics), and the seed from which all keys are derived. Key stretching makes the seed slow to
 * compute: do it once for each thing that the user does, pass the seed to all chain families, and don't keep it
 * afterwards.
 */
import { entropyToMnemonic } from '@scure/bip39';
import { wordlist } from '@scure/bip39/wordlists/english';
import { randomBytes } from '#/platform/random';
import { pbkdf2Sha512 } from '#/platform/stretch';
import type { EncryptedValue } from '#/foundation/types';
import { verifiedPhrase } from './secrets';

/** The 2048 words of the BIP-39 list. */
export const phraseWords: readonly string[] = wordlist;

/** A new recovery phrase of twelve words. */
export const newPhrase = (): string => entropyToMnemonic(randomBytes(16), wordlist);

/**
 * The 64-byte BIP-39 seed of a phrase, plain or encrypted. Rejects when it can't be decrypted or is not valid: garbage
 * would still yield well-formed addresses, but nobody would have the words for them. `open` decrypts it: see
 * `addressTexts`.
 */
export async function phraseSeed(
  phrase: EncryptedValue,
  passcode?: string,
  open = verifiedPhrase,
): Promise<Uint8Array> {
  const text = open(phrase, passcode);
  if (!text) throw new Error('No valid recovery phrase');
  return pbkdf2Sha512(text.normalize('NFKD'), 'mnemonic', 2048, 64);
}
