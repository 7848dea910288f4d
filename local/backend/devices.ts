import { randomBytes } from 'node:crypto';
import type { ReferralWalletType } from '../../src/foundation/enums.ts';
import type { AddressesObj, GeoCountry } from '../../src/foundation/types.ts';

/** One user of the backend. He may have several devices. */
export interface Account {
  readonly id: number;
  readonly country: GeoCountry | undefined;
  readonly referralCode: string;
  /** The code of who invited him. */
  readonly invitedBy: string | undefined;
  readonly createdAt: number;
  /** Since he has applied: when he becomes an ambassador. */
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

/** Everything that has registered since the world began. */
export interface Devices {
  readonly accounts: Map<number, Account>;
  byToken(token: string | null): Device | undefined;
  /** Puts a device on record and gives its new token. Older ones stay good: calls may be on their way with them. */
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
      // The app knows a good token by its 12 characters.
      const token = randomBytes(9).toString('base64url');
      byToken.set(token, device);
      byId.set(device.id, device);
      return token;
    },
  };
}
