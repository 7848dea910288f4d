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

/** An error with a message of our own, which contains no secret and may be shown. */
class SetupFailure extends Error {}

/**
 * Creates or imports a wallet and makes it current. Returns the wallet to continue with; undefined when it was imported
 * already, which the user has been told. Rejects on failure: `failureDialog` has the text for it.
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
 * Before the first passcode, the first wallet can still be replaced: by the same one with other addresses, or by the
 * phrase of an imported key. A key can't replace its phrase.
 */
const isBetter = (imported: WalletDetail, listed: WalletDetail): boolean =>
  !isSameWallet(imported, listed) && (!keyKind(imported) || sameText(imported.masterPubKey, listed.masterPubKey));

/** Replaces the wallets that have the same secret, or a key of this phrase. */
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

/** Handles the import of a wallet that is already listed. */
async function goOnWith(
  listed: WalletDetail,
  imported: WalletDetail,
  name?: string,
): Promise<WalletDetail | undefined> {
  const passcode = unlockedPasscode();
  setUserWalletDetail(listed);
  // On the first run the user still has to set a passcode.
  if (!passcode) return listed;
  const isLost = sameText(listed.masterPubKey, imported.masterPubKey) && !opens(listed, passcode);
  if (isLost && (await restoreSecret(imported))) return findWallet(imported.masterPubKey);
  showToast(fluent(`${name ? '#' : currentTexts().Wallet} ${currentTexts().already_imported}`, name), 'long');
  return undefined;
}

/** Replaces a stored secret that can't be decrypted by the imported one. */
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

/** Registers a new wallet with the backend, or the whole device if it has no account yet. */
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

/** The dialog's text after a failure. Errors of libraries may contain the secret and are not shown. */
export function failureDialog(error: unknown, langText: LangText): { title: string; description: string } {
  if (String(error).includes('SERVICE_NOT_AVAILABLE')) {
    return { title: langText.connection_error, description: langText.unstable_internet_note };
  }
  return {
    title: langText.setup_failed,
    description: error instanceof SetupFailure ? error.message : langText.something_went_wrong_please,
  };
}
