import { setBiometricCopy } from '#/foundation/services/biometricCopy';
import { hasPasscode } from '#/foundation/services/usePasscode';
import type { WalletDetail } from '#/foundation/types';
import { withOlder } from './core/sameWallet';
import { isEnciphered } from './core/secretForms';
import { olderWallets, storedWallets } from './core/storedWallets';
import { changeWallets } from './core/walletList';
import { clearBiometric, getBiometricEnabled, savePasscodeForBiometric } from './useBioMetric';
import { clearSocial } from './useSocialLoginData';

setBiometricCopy({ getBiometricEnabled, savePasscodeForBiometric });

/**
 * - "locked": open the passcode screen. Also when the store can't be read, or the passcode's record is missing while
 *   enciphered wallets are there: then a passcode that opens one of them makes a new record.
 * - "unprotected": an earlier version stored wallets and never got a passcode. They are in memory now: have one made.
 * - "empty": there is nothing; offer a first wallet.
 */
export type VaultAtStart = 'locked' | 'unprotected' | 'empty';

/** What the start finds. Call this in place of `hasPasscode`. */
export async function vaultAtStart(): Promise<VaultAtStart> {
  const [isLocked, wallets] = await Promise.all([hasPasscode(), plainWallets()]);
  if (isLocked || !wallets) return 'locked';
  if (wallets.length === 0) return 'empty';
  await changeWallets(() => wallets.map((walletDetail) => ({ walletDetail })));
  return 'unprotected';
}

/** For an empty vault: a phone can keep these from an earlier installation. */
export async function clearLeftovers(): Promise<void> {
  await Promise.all([clearBiometric(), clearSocial()]);
}

/** The stored wallets if anybody could read them; nothing when they can't be read, or only with a passcode. */
async function plainWallets(): Promise<readonly WalletDetail[] | undefined> {
  try {
    const [listed, older] = await Promise.all([storedWallets(), olderWallets('')]);
    const wallets = withOlder(
      listed,
      older.flatMap((layout) => layout.wallets),
      () => true,
    );
    return older.some(({ problem }) => problem) || wallets.some(isEnciphered) ? undefined : wallets;
  } catch {
    return undefined;
  }
}
