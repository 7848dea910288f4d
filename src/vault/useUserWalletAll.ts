/** The user's wallets, for every feature: reading them, choosing one, and changing what does not belong to the vault. */
import { isSameWallet, sameText } from '#/foundation/rules/wallets';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useAppSelector } from '#/foundation/store/hooks';
import type { WalletDetail } from '#/foundation/types';
import { setUserWalletDetail } from './core/currentWallet';
import { setAuthToken, setUserRegisterData } from './core/registrationRecord';
import { allWallets, findWallet, patchWallets } from './core/walletList';

export { setAuthToken, setUserRegisterData };

type VaultField = 'masterPubKey' | 'phrase' | 'privateKey';

/** What others than the vault may write. A whole record does not fit: its secrets may be those of an earlier passcode. */
export type WalletFields = Partial<Omit<WalletDetail, VaultField>> & { [Field in VaultField]?: never };

/** Changes single fields of any wallets, found as they are by now. False when that could not be stored. */
export const updateWallets = (change: (wallet: WalletDetail) => WalletFields | undefined): Promise<boolean> =>
  patchWallets((wallet) => {
    const { masterPubKey, phrase, privateKey } = wallet;
    const fields = change(wallet);
    return fields && { ...fields, masterPubKey, phrase, privateKey };
  });

/** The same for one wallet, or for all that stand for one phrase. False as well when it is gone. */
export const updateUserWalletFull = async (masterPubKey: string, fields: WalletFields): Promise<boolean> =>
  findWallet(masterPubKey) !== undefined &&
  updateWallets((wallet) => (sameText(wallet.masterPubKey, masterPubKey) ? fields : undefined));

/** Makes a wallet of the list the current one. */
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
