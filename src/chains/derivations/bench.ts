import { ethersPublicKeyPhrase } from '../evm/keys';
import { newPhrase, phraseSeed } from '../seed';
import { pathFamilies } from './families';

/** The time in ms from a new phrase to all its addresses and its master public key. */
export async function timePhraseToAddresses(): Promise<number> {
  const phrase = newPhrase();
  const start = performance.now();
  const seed = await phraseSeed(phrase);
  const { evm, btc, svm } = pathFamilies;
  evm.address(seed, undefined, false);
  for (const type of ['p2wpkh', 'p2tr', 'p2pkh', 'p2sh'] as const) btc.address(seed, type, false);
  svm.address(seed, undefined, false);
  ethersPublicKeyPhrase({ seed });
  return performance.now() - start;
}
