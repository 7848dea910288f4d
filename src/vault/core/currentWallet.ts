import { sameText } from '#/foundation/rules/wallets';
import { updateAllTokens } from '#/foundation/services/useUserToken';
import { saveData } from '#/foundation/storage/cache';
import { setCurrentWalletIdRedux, setUserWalletDetailRedux } from '#/foundation/store/sections/userWallet';
import { stateStore } from '#/foundation/store/stateStore';
import type { WalletDetail, ZemraWalletObj } from '#/foundation/types';

type Wallets = readonly ZemraWalletObj[];

const current = () => stateStore.getState().userWallet;

/** Says which wallet is current; its tokens become the ones that screens show. */
function setCurrentWalletId(id: number): void {
  stateStore.dispatch(setCurrentWalletIdRedux(id));
  updateAllTokens({ walletId: id });
  void saveData('currentWalletId', id);
}

/** Makes a wallet of the list the current one. */
export function setUserWalletDetail(wallet: WalletDetail): void {
  if (wallet !== current().walletDetail) stateStore.dispatch(setUserWalletDetailRedux(wallet));
  if (wallet.id !== undefined && wallet.id !== current().currentWalletId) setCurrentWalletId(wallet.id);
}

/**
 * Where the current wallet stands after a change of the list; the first wallet while there is no current one. Wallets
 * keep their places, but for those that were removed. Their ids can change, their master public keys can't.
 */
export function followCurrentWallet(after: Wallets, before: Wallets): ZemraWalletObj | undefined {
  const { walletDetail } = current();
  if (!walletDetail) return after[0];
  const place = after[before.findIndex((entry) => entry.walletDetail === walletDetail)];
  return [...(place ? [place] : []), ...after].find((entry) =>
    sameText(entry.walletDetail.masterPubKey, walletDetail.masterPubKey),
  );
}
