import { sameText } from '#/foundation/rules/wallets';
import { updateAllTokens } from '#/foundation/services/useUserToken';
import { saveData } from '#/foundation/storage/cache';
import { setCurrentWalletIdRedux, setUserWalletDetailRedux } from '#/foundation/store/sections/userWallet';
import { stateStore } from '#/foundation/store/stateStore';
import type { WalletDetail, ZemraWalletObj } from '#/foundation/types';

type Wallets = readonly ZemraWalletObj[];

const current = () => stateStore.getState().userWallet;

/** Sets the current wallet and loads its tokens into the state. */
function setCurrentWalletId(id: number): void {
  stateStore.dispatch(setCurrentWalletIdRedux(id));
  updateAllTokens({ walletId: id });
  void saveData('currentWalletId', id);
}

/** Makes a listed wallet the current one. */
export function setUserWalletDetail(wallet: WalletDetail): void {
  if (wallet !== current().walletDetail) stateStore.dispatch(setUserWalletDetailRedux(wallet));
  if (wallet.id !== undefined && wallet.id !== current().currentWalletId) setCurrentWalletId(wallet.id);
}

/**
 * Finds the current wallet in a changed list; the first wallet when there is no current one. It goes by position and
 * master public key, as ids can change. So the list must keep its order, except for removed wallets.
 */
export function followCurrentWallet(after: Wallets, before: Wallets): ZemraWalletObj | undefined {
  const { walletDetail } = current();
  if (!walletDetail) return after[0];
  const place = after[before.findIndex((entry) => entry.walletDetail === walletDetail)];
  return [...(place ? [place] : []), ...after].find((entry) =>
    sameText(entry.walletDetail.masterPubKey, walletDetail.masterPubKey),
  );
}
