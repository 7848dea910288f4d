/** Registers the device and its wallets with the backend: their public addresses, and the token for push messages. */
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
  /** Gets the backend's message when it refuses. By default the message is shown. */
  processLog?: ProcessLog;
}

/** How long to wait for the country and the push token: registration goes on without them. */
const patienceMs = 3000;

/** Registers this device with these wallets, without an auth token. Undefined when the backend did not accept it. */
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

/** Adds wallets to the registration. Returns their ids; an empty list when the backend did not accept them. */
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

/** Registers one wallet, again or with new addresses. Returns its id; undefined when the backend did not accept it. */
export async function registerWallet(wallet: WalletDetail): Promise<number | undefined> {
  const { authToken } = stateStore.getState().userWallet;
  const ids = await registerBulk({ authToken, addresses: [getAddresses(wallet)] });
  return matchWallet({ thisWallet: wallet, walletsData: ids })?.id;
}

/** Stores the backend's ids. When several wallets share a phrase or key, only the first gets the id. */
export const setWalletIds = (ids: WalletIds): Promise<boolean> =>
  patchWallets((thisWallet) => {
    const known = matchWallet({ thisWallet, walletsData: ids });
    return known && findWallet(thisWallet.masterPubKey) === thisWallet ? { id: known.id } : undefined;
  });

/** The addresses of all wallets, for the backend. Leaves out wallets whose master public key could never be derived. */
export const listedAddresses = (): AddressesObj[] =>
  allWallets()
    .filter(({ walletDetail }) => walletDetail.masterPubKey)
    .map(({ walletDetail }) => getAddresses(walletDetail));

/**
 * Registers this device again with all its wallets and returns the new auth token. For when there is no token, or the
 * backend refused the token `refused`. Of several callers at once only the first registers; the others get its token.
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
