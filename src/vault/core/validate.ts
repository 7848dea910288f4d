import type { WalletDetail } from '#/foundation/types';
import { completeWallet } from './accounts';
import { renewSecrets } from './sealing';
import { needsSealing, opens } from './secretForms';

/** A stored record as it should be: its secrets in today's form, no address missing. What can't be mended stays as it is. */
export async function validateWallet(
  wallet: WalletDetail,
  passcode: string,
  isStaging: boolean,
): Promise<WalletDetail> {
  const sealed = needsSealing(wallet) ? await renewSecrets(wallet, passcode) : wallet;
  return opens(sealed, passcode) ? completeWallet(sealed, passcode, isStaging) : sealed;
}
