import { regInfoValid } from '#/foundation/rules/authToken';
import { matchWallet } from '#/foundation/rules/wallets';
import { envUpdateDone } from '#/foundation/services/useStagingUpdate';
import { stateStore } from '#/foundation/store/stateStore';
import type { WalletDetail } from '#/foundation/types';
import {
  listedAddresses,
  registerBulk,
  renewRegistration,
  setWalletIds,
  type ProcessLog,
  type WalletIds,
} from '../core/registration';
import { isRegistered } from '../core/walletIds';
import { allWallets } from '../core/walletList';

interface Check {
  isStaging: boolean;
  /** The wallets were last registered with the other environment's backend. */
  isSwitched: boolean;
  log?: ProcessLog;
}

/** Registers this device and any missing wallets with the backend. False when there is still no valid registration. */
export async function checkRegistration({ isStaging, isSwitched, log }: Check): Promise<boolean> {
  const { authToken, userRegisterData } = stateStore.getState().userWallet;
  const token = regInfoValid(userRegisterData) ? authToken : await renewRegistration(authToken, log);
  if (!token) return false;
  if (isSwitched || !allWallets().every(({ walletDetail }) => isRegistered(walletDetail))) {
    const ids = await registerBulk({ authToken: token, addresses: listedAddresses(), staging: isStaging });
    await setWalletIds(ids);
    if (isSwitched && allWallets().every(({ walletDetail }) => isSettled(walletDetail, ids, isStaging))) {
      await envUpdateDone(isStaging);
    }
  }
  return true;
}

/** Whether a wallet has this environment's id and Bitcoin address, if it can have them. */
const isSettled = (wallet: WalletDetail, ids: WalletIds, isStaging: boolean): boolean => {
  const { masterPubKey, addressBTC, devOnlyAddresses: both } = wallet;
  const isOnNetwork = !addressBTC || addressBTC === (isStaging ? both?.btcTestnet : both?.btcMainnet);
  return isOnNetwork && (!masterPubKey || matchWallet({ thisWallet: wallet, walletsData: ids }) !== undefined);
};
