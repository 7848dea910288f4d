import { setBiometricCopy } from '#/foundation/services/biometricCopy';
import { hasPasscode } from '#/foundation/services/usePasscode';
import type { WalletDetail } from '#/foundation/types';
import { withOlder } from './core/sameWallet';
import { isEncrypted } from './core/secretForms';
import { olderWallets, storedWallets } from './core/storedWallets';
import { changeWallets } from './core/walletList';
import { clearBiometric, getBiometricEnabled, savePasscodeForBiometric } from './useBioMetric';
import { clearSocial } from './useSocialLoginData';

setBiometricCopy({ getBiometricEnabled, savePasscodeForBiometric });

/**
 * - "locked": open the passcode screen. Also when the storage can't be read, or there are encrypted wallets without a
 *   passcode record: a passcode that decrypts one of them then restores the record.
 * - "unprotected": wallets of an earlier version have no passcode yet. They are loaded: ask for a new passcode.
 * - "empty": no wallets; offer to create one.
 */
export type VaultAtStart = 'locked' | 'unprotected' | 'empty';

/** Returns the vault's state at start. Use this instead of `hasPasscode`. */
export async function vaultAtStart(): Promise<VaultAtStart> {
  const [isLocked, wallets] = await Promise.all([hasPasscode(), plainWallets()]);
  if (isLocked || !wallets) return 'locked';
  if (wallets.length === 0) return 'empty';
  await changeWallets(() => wallets.map((walletDetail) => ({ walletDetail })));
  return 'unprotected';
}

/** Deletes keychain entries that a phone can keep from an earlier installation. Only for an empty vault. */
export async function clearLeftovers(): Promise<void> {
  await Promise.all([clearBiometric(), clearSocial()]);
}

/** The stored wallets if they are in plain text; undefined when they are encrypted or can't be read. */
async function plainWallets(): Promise<readonly WalletDetail[] | undefined> {
  try {
    const [listed, older] = await Promise.all([storedWallets(), olderWallets('')]);
    const wallets = withOlder(
      listed,
      older.flatMap((layout) => layout.wallets),
      () => true,
    );
    return older.some(({ problem }) => problem) || wallets.some(isEncrypted) ? undefined : wallets;
  } catch {
    return undefined;
  }
}
