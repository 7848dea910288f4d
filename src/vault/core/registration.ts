/** What the backend learns of the user's wallets: their public addresses, and where to send push messages. */
import { isStaging } from '#/foundation/appState';
import { getDeviceId, getFcmToken } from '#/foundation/phone';
import { regInfoValid } from '#/foundation/rules/authToken';
import { getAddresses, matchWallet } from '#/foundation/rules/wallets';
import { getCountryData } from '#/foundation/services/useGeoCountries';
import { readData } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import { inTime } from '#/foundation/timing/inTime';
import { inTurn } from '#/foundation/timing/inTurn';
import { showToast } from '#/foundation/toast';
import type { AddressesObj, RegDeviceDetail, WalletDetail } from '#/foundation/types';
import { isIOS } from '#/platform/device';
import { registerForPush } from '#/platform/push';
import { userRegBulk, userRegBulkStart, type RegisteredWallets } from './endpoints';
import { setUserRegisterData } from './registrationRecord';
import { allWallets, findWallet, patchWallets } from './walletList';

export type ProcessLog = (line: string) => void;
export type WalletIds = RegisteredWallets['userWalletId'];

interface Registration {
  addresses: readonly AddressesObj[];
  /** These three are looked up when they are missing. */
  fcmToken?: string;
  countryId?: number;
  referralCode?: string;
  staging?: boolean;
  userAccountId?: string | number;
  isForUpdate?: boolean;
  /** Takes the backend's message of a refusal, which is shown otherwise. */
  processLog?: ProcessLog;
}

/** In ms. A registration is worth more than knowing where the device is and how to reach it. */
const patienceMs = 3000;

/** Registers this device with the wallets given, without a token. Nothing when the backend did not do it. */
export async function registerBulkStart({
  addresses,
  staging = isStaging(),
  userAccountId,
  isForUpdate,
  processLog = (message) => showToast(message, 'long'),
  ...known
}: Registration): Promise<({ userDeviceId: RegDeviceDetail } & RegisteredWallets) | undefined> {
  if (addresses.length === 0) return undefined;
  const [deviceId, fcmToken, country, referralCode] = await Promise.all([
    getDeviceId(),
    known.fcmToken ?? inTime(getFcmToken(registerForPush), patienceMs),
    known.countryId ? { id: known.countryId } : inTime(getCountryData(), patienceMs),
    known.referralCode ?? readData('referralCode'),
  ]);
  const reply = await userRegBulkStart({
    isStaging: staging,
    params: {
      userApp: 'ZEMRA',
      deviceId,
      deviceType: isIOS ? 'IOS' : 'ANDROID',
      usersWalletsInfo: addresses,
      fcmToken: fcmToken || 'unknown',
      ...(userAccountId && { userAccountId }),
      ...(country && { countryId: country.id }),
      ...(referralCode && { referralCode }),
      ...(isForUpdate && { isForUpdate }),
    },
  });
  const user = reply?.data?.user;
  if (!user && reply?.message) processLog(reply.message);
  return user;
}

/** Adds wallets to the registration. Gives their ids; an empty list when the backend did not do it. */
export async function registerBulk({
  authToken,
  addresses,
  staging = isStaging(),
}: {
  authToken: string | null | undefined;
  addresses: readonly AddressesObj[];
  staging?: boolean;
}): Promise<WalletIds> {
  if (addresses.length === 0) return [];
  const reply = await userRegBulk({ authToken, usersWalletsInfo: addresses, isStaging: staging });
  return reply?.user?.userWalletId ?? [];
}

/** Registers one wallet, again or with new addresses. Gives its id; nothing when the backend did not do it. */
export async function registerWallet(wallet: WalletDetail): Promise<number | undefined> {
  const { authToken } = stateStore.getState().userWallet;
  const ids = await registerBulk({ authToken, addresses: [getAddresses(wallet)] });
  return matchWallet({ thisWallet: wallet, walletsData: ids })?.id;
}

/** Gives every phrase's or key's first wallet the id that the backend knows it by. */
export const setWalletIds = (ids: WalletIds): Promise<boolean> =>
  patchWallets((thisWallet) => {
    const known = matchWallet({ thisWallet, walletsData: ids });
    return known && findWallet(thisWallet.masterPubKey) === thisWallet ? { id: known.id } : undefined;
  });

/** All wallets as the backend is told of them, but for those whose secret never gave a master key. */
export const listedAddresses = (): AddressesObj[] =>
  allWallets()
    .filter(({ walletDetail }) => walletDetail.masterPubKey)
    .map(({ walletDetail }) => getAddresses(walletDetail));

/**
 * Registers this device anew with all its wallets, after the backend refused `refused` or while there is no token. Who
 * comes second finds it done. Gives the token to go on with.
 */
export const renewRegistration = (
  refused: string | null | undefined,
  processLog?: ProcessLog,
): Promise<string | undefined> =>
  inTurn('registration', async () => {
    const { authToken, userRegisterData } = stateStore.getState().userWallet;
    if (authToken && authToken !== refused && regInfoValid(userRegisterData)) return authToken;
    const account = userRegisterData?.userAccountId;
    const user = await registerBulkStart({
      addresses: listedAddresses(),
      fcmToken: userRegisterData?.fcmToken,
      countryId: account?.countryId?.id,
      userAccountId: account?.accountId,
      isForUpdate: true,
      processLog,
    });
    if (!user?.userDeviceId?.callSecret) return undefined;
    await setUserRegisterData(user.userDeviceId);
    await setWalletIds(user.userWalletId ?? []);
    return stateStore.getState().userWallet.authToken ?? undefined;
  });
