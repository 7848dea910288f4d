import { loadChains } from '#/chains/load';
import type { WalletDetail } from '#/foundation/types';
import { openKey } from '../core/sealing';

/** Decrypts the wallet's phrase or private key. Undefined unless the result is valid. */
export async function openSecret(wallet: WalletDetail, passcode: string): Promise<string | undefined> {
  if (!wallet.phrase) return openKey(wallet, passcode);
  const { verifiedPhrase } = await loadChains();
  return verifiedPhrase(wallet.phrase, passcode);
}
