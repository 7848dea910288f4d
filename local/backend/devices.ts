import { randomBytes } from 'node:crypto';
import type { ReferralWalletType } from '../../src/foundation/enums.ts';
import type { AddressesObj, GeoCountry } from '../../src/foundation/types.ts';

/** A user account, which can have several devices. */
export interface Account {
  readonly id: number;
  readonly country: GeoCountry | undefined;
  readonly referralCode: string;
  /** Referral code of the user who invited him. */
  readonly invitedBy: string | undefined;
  readonly createdAt: number;
  /** When he becomes an ambassador; undefined until he has applied. */
  readonly ambassadorFrom?: number;
}

export const referralTypeOf = ({ ambassadorFrom }: Account, now: number): ReferralWalletType =>
  ambassadorFrom !== undefined && ambassadorFrom <= now ? 'AMBASSADOR' : 'SIMPLE';

/** An installation of the app. */
export interface Device {
  readonly id: string;
  account: Account;
  fcmToken: string;
  pushNotification: boolean;
  /** By master public key. */
  readonly wallets: Map<string, AddressesObj>;
}

/** All devices and accounts that have registered since the world was started. */
export interface Devices {
  readonly accounts: Map<number, Account>;
  byToken(token: string | null): Device | undefined;
  /** Stores a device and returns its new token. Older ones stay valid, as calls with them may still be under way. */
  admit(device: Device): string;
  byId(id: string): Device | undefined;
}

export function openDevices(): Devices {
  const byToken = new Map<string, Device>();
  const byId = new Map<string, Device>();
  return {
    accounts: new Map(),
    byToken: (token) => byToken.get(token ?? ''),
    byId: (id) => byId.get(id),
    admit(device) {
      // The app accepts only tokens of 12 characters.
      const token = randomBytes(9).toString('base64url');
      byToken.set(token, device);
      byId.set(device.id, device);
      return token;
    },
  };
}
