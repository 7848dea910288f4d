import { currentTexts, unlockedPasscode } from '#/foundation/appState';
import { hasPasscode, setUpPasscode } from '#/foundation/services/usePasscode';
import { asTexts } from '#/foundation/storage/cache';
import { delayCode } from '#/foundation/timing/delayCode';
import { showToast } from '#/foundation/toast';
import type { WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { passcodeKind } from '../core/passcode';
import { sealWallet } from '../core/sealing';
import { changeWallets } from '../core/walletList';
import { setBiometricEnabled } from '../useBioMetric';

let waiting: string | undefined;

/**
 * Tells the user that wallets were imported. On a first run it waits for the passcode, as they are stored only then.
 */
export function tellWhenStored(text: string): void {
  if (unlockedPasscode()) showToast(text, 'long');
  else waiting = text;
}

interface NewPasscode {
  /** In plain text: six digits, or the passcode made by a social login. */
  newPasscode: string;
  /** This device has no passcode yet. */
  isNew: boolean;
}

/**
 * Encrypts all wallets with a new passcode, atomically: wallets, passcode record and kind are stored in one
 * transaction. On false the old passcode still applies, and the user has been told.
 */
export async function savePasscode({ newPasscode, isNew }: NewPasscode): Promise<boolean> {
  // While the app is locked, new wallets must not overwrite the stored ones.
  if (!unlockedPasscode() && (!isNew || (await hasPasscode()))) {
    showToast(currentTexts().something_went_wrong_please, 'long');
    return false;
  }
  const isSaved = await changeWallets(
    async (wallets) => {
      const former = unlockedPasscode();
      const sealed = await Promise.all(
        wallets.map(({ walletDetail }) => sealOrTell(walletDetail, newPasscode, former)),
      );
      const complete = sealed.flatMap((walletDetail) => (walletDetail ? [{ walletDetail }] : []));
      return complete.length === wallets.length ? complete : undefined;
    },
    {
      save: (changes) =>
        setUpPasscode(
          { isActive: true, password: newPasscode },
          { ...changes, ...asTexts({ passcodeKind: passcodeKind(newPasscode) }) },
        ),
    },
  );
  if (!isSaved) return false;
  if (isNew) {
    showToast(waiting, 'long');
    waiting = undefined;
    void setBiometricEnabled(true);
    await delayCode(1000);
  } else showToast(currentTexts().passcode_changed_note);
  return true;
}

async function sealOrTell(
  wallet: WalletDetail,
  passcode: string,
  former: string | undefined,
): Promise<WalletDetail | undefined> {
  const sealed = await sealWallet(wallet, passcode, former);
  const { Wallet, Update, Error: failed } = currentTexts();
  if (!sealed) showToast(fluent(`${Wallet} # ${Update} ${failed}`, wallet.name), 'long');
  return sealed;
}
