import { currentTexts, unlockedPasscode } from '#/foundation/appState';
import {
  getAddresses,
  isImportDuplicated,
  isSameWallet,
  keyKind,
  matchWallet,
  sameText,
} from '#/foundation/rules/wallets';
import { stagingCheck } from '#/foundation/services/useStagingUpdate';
import { stateStore } from '#/foundation/store/stateStore';
import { inTurn } from '#/foundation/timing/inTurn';
import { showToast } from '#/foundation/toast';
import type { AddressesObj, WalletDetail, ZemraWalletObj } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import { setUserWalletDetail } from '../core/currentWallet';
import { addUserWallets, createDetailData, setupWalletData, type WalletSpecs } from '../core/newWallet';
import { listedAddresses, registerBulk, registerBulkStart, type WalletIds } from '../core/registration';
import { setUserRegisterData } from '../core/registrationRecord';
import { sealWallet } from '../core/sealing';
import { opens } from '../core/secretForms';
import { allWallets, changeWallets, findWallet } from '../core/walletList';

/** A failure whose words are our own: they hold no secret and may be shown. */
class SetupFailure extends Error {}

/**
 * Creates a wallet or imports one, and makes it current. Gives the wallet that the user goes on with; nothing when he had
 * it already, which he is told here. Rejects when it failed: `failureDialog` has the words for it.
 */
export async function createWallet(specs: WalletSpecs): Promise<WalletDetail | undefined> {
  const staging = await stagingCheck();
  const wallet = createDetailData(specs, await setupWalletData(specs, staging));
  const addresses = getAddresses(wallet);
  const listed = isImportDuplicated({ addresses, isSmartWallet: wallet.isSmartWallet, allWallets: allWallets() });
  if (listed && (unlockedPasscode() || !isBetter(wallet, listed))) return goOnWith(listed, wallet, specs.name);

  const id = matchWallet({
    thisWallet: wallet,
    walletsData: await register(addresses, staging, specs.referralCode),
  })?.id;
  const isAdded = listed ? await replaceWallets({ ...wallet, id }) : await addUserWallets([{ ...wallet, id }], true);
  if (!isAdded) throw new SetupFailure(currentTexts().something_went_wrong_please);
  return findWallet(wallet.masterPubKey);
}

/**
 * Until there is a passcode, the user can still set up his first wallet otherwise: with other addresses, or with the phrase
 * behind a key. A key adds nothing to its phrase.
 */
const isBetter = (imported: WalletDetail, listed: WalletDetail): boolean =>
  !isSameWallet(imported, listed) && (!keyKind(imported) || sameText(imported.masterPubKey, listed.masterPubKey));

/** Puts a wallet in the place of those that stand for the same secret, or for a part of it. */
const replaceWallets = (wallet: WalletDetail): Promise<boolean> => {
  const { isSmartWallet } = wallet;
  const isReplaced = (entry: ZemraWalletObj) =>
    isImportDuplicated({ addresses: getAddresses(wallet), isSmartWallet, allWallets: [entry] }) !== undefined;
  return changeWallets(
    (wallets) => {
      const former = wallets.find(isReplaced);
      const { name, color, theme } = former?.walletDetail ?? wallet;
      return wallets.flatMap((entry) => {
        if (entry === former) return { walletDetail: { ...wallet, name, color, theme } };
        return isReplaced(entry) ? [] : entry;
      });
    },
    { choose: (after) => after.find(isReplaced) },
  );
};

/** An import of what is on the list already. */
async function goOnWith(
  listed: WalletDetail,
  imported: WalletDetail,
  name?: string,
): Promise<WalletDetail | undefined> {
  const passcode = unlockedPasscode();
  setUserWalletDetail(listed);
  // On the first run there is still a passcode to be made.
  if (!passcode) return listed;
  const isLost = sameText(listed.masterPubKey, imported.masterPubKey) && !opens(listed, passcode);
  if (isLost && (await restoreSecret(imported))) return findWallet(imported.masterPubKey);
  showToast(fluent(`${name ? '#' : currentTexts().Wallet} ${currentTexts().already_imported}`, name), 'long');
  return undefined;
}

/** The stored secret does not open any more, and here it is again. */
const restoreSecret = (imported: WalletDetail): Promise<boolean> =>
  changeWallets(async (wallets) => {
    const sealed = await sealWallet(imported, unlockedPasscode() ?? '');
    if (!sealed) return undefined;
    const { masterPubKey, phrase, privateKey } = sealed;
    return wallets.map((entry) =>
      sameText(entry.walletDetail.masterPubKey, masterPubKey)
        ? { walletDetail: { ...entry.walletDetail, phrase, privateKey } }
        : entry,
    );
  });

/** Tells the backend of a new wallet. Without an account yet, the whole device is registered. */
const register = (wallet: AddressesObj, staging: boolean, referralCode?: string): Promise<WalletIds> =>
  inTurn('registration', async () => {
    const { authToken, userRegisterData } = stateStore.getState().userWallet;
    const userAccountId = userRegisterData?.userAccountId.accountId;
    const user =
      userAccountId && authToken
        ? undefined
        : await registerBulkStart({
            addresses: [wallet, ...listedAddresses()],
            staging,
            userAccountId,
            referralCode,
          });
    if (user?.userDeviceId) await setUserRegisterData(user.userDeviceId);
    const ids = user?.userWalletId ?? (await addToRegistration(wallet, staging));
    if (ids.length > 0) return ids;
    const { wallet_setup_failed_note, wallet_setup_failed, data_used } = currentTexts();
    showToast(wallet_setup_failed_note, 'long');
    throw new SetupFailure(`${wallet_setup_failed}\n\n ${data_used}: ${JSON.stringify(wallet)}`);
  });

async function addToRegistration(wallet: AddressesObj, staging: boolean): Promise<WalletIds> {
  const { authToken } = stateStore.getState().userWallet;
  return authToken ? registerBulk({ authToken, addresses: [wallet], staging }) : [];
}

/** What the dialog says of a failed creation. The words of a library that had a secret in hand are not shown. */
export function failureDialog(error: unknown, langText: LangText): { title: string; description: string } {
  if (String(error).includes('SERVICE_NOT_AVAILABLE')) {
    return { title: langText.connection_error, description: langText.unstable_internet_note };
  }
  return {
    title: langText.setup_failed,
    description: error instanceof SetupFailure ? error.message : langText.something_went_wrong_please,
  };
}
