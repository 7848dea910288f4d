/** The backend's endpoints for devices and their wallets. */
import { zemraAPIFetch } from '#/foundation/api/client';
import { creationMs, type AuthToken, type Caller } from '#/foundation/api/request';
import type { AddressEntry, AddressesObj, RegDeviceDetail } from '#/foundation/types';

export interface RegisteredWallets {
  userWalletId: readonly { id: number; masterPubKey: string }[];
}

export interface DeviceRegistration {
  userApp: 'ZEMRA';
  deviceId: string;
  deviceType: 'IOS' | 'ANDROID';
  usersWalletsInfo: readonly AddressesObj[];
  fcmToken: string;
  userAccountId?: string | number;
  countryId?: number;
  referralCode?: string;
  isForUpdate?: true;
}

/** Registers the device. The new auth token is `callSecret` of `user.userDeviceId`. */
export const userRegBulkStart = ({ params, isStaging }: { params: DeviceRegistration; isStaging?: boolean }) =>
  zemraAPIFetch<{ user?: RegisteredWallets & { userDeviceId: RegDeviceDetail } }>({
    url: '/user/bulk/register',
    method: 'POST',
    isStaging,
    raw: true,
    params: { ...params, version: 2 },
    // Nobody should lose the first wallet to a slow line.
    patienceMs: creationMs,
  });

/** Adds wallets to a registered device. */
export const userRegBulk = ({ usersWalletsInfo, ...caller }: Caller & { usersWalletsInfo: readonly AddressesObj[] }) =>
  zemraAPIFetch<{ user?: RegisteredWallets }>({
    url: '/user/bulk/register/wallet',
    method: 'POST',
    ...caller,
    params: { usersWalletsInfo },
  });

/** Done when the envelope's `status` is 200. */
export const removeWallet = ({
  authToken,
  walletAddressInfo,
}: {
  authToken: AuthToken;
  walletAddressInfo: readonly AddressEntry[];
}) =>
  zemraAPIFetch({
    url: '/user/logout',
    method: 'POST',
    authToken,
    raw: true,
    params: { walletAddressInfo, version: 2 },
  });
