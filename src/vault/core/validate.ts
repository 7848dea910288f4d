import type { WalletDetail } from '#/foundation/types';
import { completeWallet } from './accounts';
import { renewSecrets } from './sealing';
import { needsSealing, opens } from './secretForms';

/**
 * Repairs a stored record: upgrades old encryption and derives missing addresses. What can't be repaired stays as it
 * is.
 */
export async function validateWallet(
  wallet: WalletDetail,
  passcode: string,
  isStaging: boolean,
): Promise<WalletDetail> {
  const sealed = needsSealing(wallet) ? await renewSecrets(wallet, passcode) : wallet;
  return opens(sealed, passcode) ? completeWallet(sealed, passcode, isStaging) : sealed;
}
