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

/** Tells of wallets that came in: on a first run once they are stored, which is when their passcode is. */
export function tellWhenStored(text: string): void {
  if (unlockedPasscode()) showToast(text, 'long');
  else waiting = text;
}

interface NewPasscode {
  /** In plain: six digits, or what a social login made. */
  newPasscode: string;
  /** The first one of this device. */
  isNew: boolean;
}

/**
 * Puts all wallets under a new passcode, or none: wallets, record and kind of passcode are stored in one transaction. True
 * once the new passcode is in force. Otherwise the old one is, and the user has been told.
 */
export async function savePasscode({ newPasscode, isNew }: NewPasscode): Promise<boolean> {
  // Wallets that are locked away must not give way to new ones.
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
