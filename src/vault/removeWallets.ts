/** Removes one wallet, or everything the app stores. */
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

/** Removes wallets from the backend's list. Returns the status of the reply; undefined without a reply. */
async function delist(wallets: readonly WalletDetail[]): Promise<number | undefined> {
  const { authToken } = stateStore.getState().userWallet;
  const walletAddressInfo = wallets.flatMap((wallet) => getAddressArray(wallet));
  const reply = await removeWallet({ authToken, walletAddressInfo });
  return reply && Number(reply.status);
}

/**
 * Whether a wallet may be removed: it is backed up, or its secret can't be decrypted. Such a secret would also block
 * every change of the passcode.
 */
export async function mayBeRemoved(wallet: WalletDetail): Promise<boolean> {
  const passcode = unlockedPasscode();
  if (wallet.seedPhraseSecure || !passcode) return wallet.seedPhraseSecure;
  try {
    return (await openSecret(wallet, passcode)) === undefined;
  } catch {
    // Not known is not the same as lost: the phrase may be fine.
    return false;
  }
}

/** Removes a wallet, first from the backend, then here. Removing the last one deletes everything the app stores. */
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

/** Any reply will do, even a refusal: the user is leaving. */
async function removeAllWallets(): Promise<void> {
  const { isOnline } = stateStore.getState().isonline.isOnlineObj;
  const status = isOnline ? await delist(allWallets().map(({ walletDetail }) => walletDetail)) : undefined;
  if (status === undefined) tellFailure();
  else await deleteAllData();
}

/** Deletes all data and restarts the app. False when the storage can't be cleared: then nothing has changed. */
export async function deleteAllData(): Promise<boolean> {
  if (!(await wipeData())) {
    showToast(`${currentTexts().something_went_wrong_please}..`, 'long');
    return false;
  }
  restartSoon();
  removePasscode();
  // If one of these fails, the next start cleans up.
  await Promise.allSettled([clearBiometric(), clearSocial(), forgetPhotos()]);
  return true;
}

// `async`, because `deletePhotos` can throw synchronously on phones.
const forgetPhotos = async (): Promise<void> => deletePhotos();

/** Removes wallets that are still in memory only, as the first run never got to a passcode. */
export async function removeAllWalletsClean(): Promise<void> {
  if (allWallets().length > 0 && !(await hasPasscode())) await deleteAllData();
}
