/** Removing wallets: one of them, or everything that the app keeps. */
import { currentTexts, unlockedPasscode } from '#/foundation/appState';
import { restartSoon } from '#/foundation/phone';
import { getAddressArray, isSameWallet } from '#/foundation/rules/wallets';
import { hasPasscode, removePasscode } from '#/foundation/services/usePasscode';
import { wipeData } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import type { WalletDetail, ZemraWalletObj } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { deletePhotos } from '#/platform/photos';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { removeWallet } from './core/endpoints';
import { allWallets, changeWallets } from './core/walletList';
import { openSecret } from './transfer/openSecret';
import { clearBiometric } from './useBioMetric';
import { clearSocial } from './useSocialLoginData';

/** Takes wallets off the backend's list. Gives the status of its answer; nothing when none came. */
async function delist(wallets: readonly WalletDetail[]): Promise<number | undefined> {
  const { authToken } = stateStore.getState().userWallet;
  const walletAddressInfo = wallets.flatMap((wallet) => getAddressArray(wallet));
  const reply = await removeWallet({ authToken, walletAddressInfo });
  return reply && Number(reply.status);
}

/**
 * Whether a wallet may go: it is backed up, or there is nothing left to back up. A secret that doesn't open would keep the
 * passcode from ever being changed.
 */
export async function mayBeRemoved(wallet: WalletDetail): Promise<boolean> {
  const passcode = unlockedPasscode();
  if (wallet.seedPhraseSecure || !passcode) return wallet.seedPhraseSecure;
  try {
    return (await openSecret(wallet, passcode)) === undefined;
  } catch {
    return false;
  }
}

/** Removes a wallet, here once the backend has agreed. With the last one goes everything that the app keeps. */
export async function deleteWallet(deletedWallet: WalletDetail, navigation: StackNavigation): Promise<void> {
  const isGone = ({ walletDetail }: ZemraWalletObj) =>
    walletDetail === deletedWallet || isSameWallet(walletDetail, deletedWallet);
  const isListed = allWallets().some(isGone);
  if (isListed && allWallets().every(isGone)) return removeAllWallets();
  const isDeleted =
    isListed &&
    (await delist([deletedWallet])) === 200 &&
    (await changeWallets((wallets) => wallets.filter((entry) => !isGone(entry)), { choose: ([first]) => first }));
  if (isDeleted) Navigation.goToAppsDashboard(navigation);
  else tellFailure();
}

const tellFailure = (): void => showToast(fluent(`${currentTexts().Delete} ${currentTexts().Failed}`));

/** The user is leaving: any answer of the backend will do. */
async function removeAllWallets(): Promise<void> {
  const { isOnline } = stateStore.getState().isonline.isOnlineObj;
  const status = isOnline ? await delist(allWallets().map(({ walletDetail }) => walletDetail)) : undefined;
  if (status === undefined) tellFailure();
  else await deleteAllData();
}

/** Forgets everything and starts the app anew. When the store can't be cleared, all is as before, and false is given. */
export async function deleteAllData(): Promise<boolean> {
  if (!(await wipeData())) {
    showToast(`${currentTexts().something_went_wrong_please}..`, 'long');
    return false;
  }
  restartSoon();
  removePasscode();
  // What is left of these after a failure goes with the next start.
  await Promise.allSettled([clearBiometric(), clearSocial(), forgetPhotos()]);
  return true;
}

// Its phone form fails before there is a promise.
const forgetPhotos = async (): Promise<void> => deletePhotos();

/** Removes wallets that a first run left in memory, before it had a passcode. */
export async function removeAllWalletsClean(): Promise<void> {
  if (allWallets().length > 0 && !(await hasPasscode())) await deleteAllData();
}
