/**
 * Recovery phrases and the seed that every chain's keys grow from. Stretching a phrase is what costs time: do it once for
 * each thing that the user does, hand the seed to all families, and let it go afterwards.
 */
import { entropyToMnemonic } from '@scure/bip39';
import { wordlist } from '@scure/bip39/wordlists/english';
import { randomBytes } from '#/platform/random';
import { pbkdf2Sha512 } from '#/platform/stretch';
import type { EncryptedValue } from '#/foundation/types';
import { verifiedPhrase } from './secrets';

/** The 2048 words that phrases are made of. */
export const phraseWords: readonly string[] = wordlist;

/** A new recovery phrase of twelve words. */
export const newPhrase = (): string => entropyToMnemonic(randomBytes(16), wordlist);

/**
 * The 64-byte BIP-39 seed of a phrase, plain or as the wallet stores it. Rejects when it does not open or is no valid
 * phrase: from rubbish come well-formed addresses that nobody has the words for.
 */
export async function phraseSeed(phrase: EncryptedValue, passcode?: string): Promise<Uint8Array> {
  const words = verifiedPhrase(phrase, passcode);
  if (!words) throw new Error('No valid recovery phrase');
  return pbkdf2Sha512(words, 'mnemonic', 2048, 64);
}
