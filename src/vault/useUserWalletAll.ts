/** The user's wallets, for all features: read them, switch between them, and change fields that are not secret. */
import { isSameWallet, sameText } from '#/foundation/rules/wallets';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useAppSelector } from '#/foundation/store/hooks';
import type { WalletDetail } from '#/foundation/types';
import { setUserWalletDetail } from './core/currentWallet';
import { setAuthToken, setUserRegisterData } from './core/registrationRecord';
import { allWallets, findWallet, patchWallets } from './core/walletList';

export { setAuthToken, setUserRegisterData };

type VaultField = 'masterPubKey' | 'phrase' | 'privateKey';

/**
 * The fields that other features may write. Whole records are excluded, as their secrets may be encrypted with an
 * earlier passcode.
 */
export type WalletFields = Partial<Omit<WalletDetail, VaultField>> & { [Field in VaultField]?: never };

/** Changes single fields of any wallets, based on their latest values. False when that could not be stored. */
export const updateWallets = (change: (wallet: WalletDetail) => WalletFields | undefined): Promise<boolean> =>
  patchWallets((wallet) => {
    const { masterPubKey, phrase, privateKey } = wallet;
    const fields = change(wallet);
    return fields && { ...fields, masterPubKey, phrase, privateKey };
  });

/** Changes fields of the wallets with this master public key. False when there is none, or it could not be stored. */
export const updateUserWalletFull = async (masterPubKey: string, fields: WalletFields): Promise<boolean> =>
  findWallet(masterPubKey) !== undefined &&
  updateWallets((wallet) => (sameText(wallet.masterPubKey, masterPubKey) ? fields : undefined));

/** Makes a listed wallet the current one. */
export function switchWallet(wallet: WalletDetail): void {
  const isMeant = (listed: WalletDetail) => listed === wallet || isSameWallet(listed, wallet);
  const entry = allWallets().find(({ walletDetail }) => isMeant(walletDetail));
  if (entry) setUserWalletDetail(entry.walletDetail);
}

const actions = { setAuthToken, setUserRegisterData, switchWallet, updateUserWalletFull, updateWallets };

export const useUserWalletAll = () => ({
  ...useUserWallet(),
  currentWalletId: useAppSelector(({ userWallet }) => userWallet.currentWalletId),
  ...actions,
});
