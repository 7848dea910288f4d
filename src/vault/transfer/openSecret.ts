import { loadChains } from '#/chains/load';
import type { WalletDetail } from '#/foundation/types';
import { openKey } from '../core/sealing';

/** The wallet's phrase or private key in plain. Nothing unless it proves right. */
export async function openSecret(wallet: WalletDetail, passcode: string): Promise<string | undefined> {
  if (!wallet.phrase) return openKey(wallet, passcode);
  const { verifiedPhrase } = await loadChains();
  return verifiedPhrase(wallet.phrase, passcode);
}
