/*
 * Registers a phone with its wallets, lets a registered one add wallets, log them out or switch
 * notifications, and has new wallets paid their welcome coins. A registration settles the device
 * and account first, then stores the wallets, waits for the gifts and only then admits the device,
 * whose secret goes out with the answer. Routes under open need no device, while those under own
 * work on the one they are handed. Devices and accounts live in the deployment's shared store; the
 * record of welcomes belongs to the topic itself.
 */
import { createHash } from 'node:crypto';
import type { AddressesObj } from '../../src/foundation/types.ts';
import { countries } from './countries.ts';
import type { Deployment } from './deployment.ts';
import { type Account, type Device, referralTypeOf } from './devices.ts';
import { welcome } from './registration/welcome.ts';
import { addressOf, type Params, walletOf } from './params.ts';
import { Refusal } from './refusal.ts';
import type { Topic } from './topic.ts';

export function registrationTopic(deployment: Deployment): Topic {
  const { devices, world } = deployment;
  // The running or finished payout of each wallet by its master key, whichever device brought it.
  // A promise rather than a flag lets a second registration wait for the same payout instead of
  // starting another.
  const welcomes = new Map<string, Promise<void>>();

  /** Adds wallets to a device, or replaces their records. Each wallet gets the welcome coins only once. */
  async function addWallets(device: Device, wallets: readonly AddressesObj[]) {
    if (wallets.length === 0) throw new Refusal(400, 'usersWalletsInfo must not be empty');
    for (const wallet of wallets) device.wallets.set(wallet.masterPubKey, wallet);
    await Promise.all(
      wallets.map((wallet) => {
        // No await stands between this lookup and the set below, so a wallet listed twice in one
        // request finds the promise of its first entry and is paid once.
        const gifts = welcomes.get(wallet.masterPubKey) ?? welcome(deployment, wallet);
        welcomes.set(wallet.masterPubKey, gifts);
        return gifts;
      }),
    );
    return wallets.map(({ masterPubKey }) => ({ id: walletId(masterPubKey), masterPubKey }));
  }

  /** The account that the app names, even after a restart of the world. Else that of the device, or a new one. */
  function accountOf(params: Params, device: Device | undefined): Account {
    const id = params.has('userAccountId') ? params.number('userAccountId') : device?.account.id;
    const known = id === undefined ? undefined : devices.accounts.get(id);
    const country = params.has('countryId')
      ? countries.find((one) => one.id === params.number('countryId'))
      : known?.country;
    // Without any accounts the first number is 48,213 + 1 = 48,214, which is 117A in base 36 and
    // gives the referral code ZEMRA117A. An id that the app names is kept even if it is unknown
    // here, and later numbers continue above the highest one.
    const number = id ?? Math.max(firstAccount, ...devices.accounts.keys()) + 1;
    const account: Account = known
      ? { ...known, country }
      : {
          id: number,
          country,
          referralCode: `ZEMRA${number.toString(36).toUpperCase()}`,
          invitedBy: params.text('referralCode', '') || undefined,
          createdAt: world.clock.now(),
        };
    devices.accounts.set(account.id, account);
    return account;
  }

  return {
    open: {
      'POST /user/bulk/register': async (params) => {
        if (params.text('userApp') !== 'ZEMRA') throw new Refusal(400, 'Unknown app');
        const wallets = params.records('usersWalletsInfo').map(walletOf);
        const id = params.text('deviceId');
        const known = devices.byId(id);
        const account = accountOf(params, known);
        const fcmToken = params.text('fcmToken');
        const device: Device = known ?? { id, account, fcmToken, pushNotification: true, wallets: new Map() };
        // accountOf returns a new object even for a known account, so a known device must be
        // pointed at it. Its wallets and notification setting stay as they were.
        Object.assign(device, { account, fcmToken });
        const userWalletId = await addWallets(device, wallets);
        return {
          user: {
            userDeviceId: { callSecret: devices.admit(device), ...describe(device, world.clock.now()) },
            userWalletId,
          },
        };
      },
    },
    own: {
      'POST /user/bulk/register/wallet': async (params, device) => ({
        user: { userWalletId: await addWallets(device, params.records('usersWalletsInfo').map(walletOf)) },
      }),
      'POST /user/logout': (params, device) => {
        const gone = params.records('walletAddressInfo').map((one) => addressOf(one).walletAddress);
        // One matching address removes the whole wallet, including its addresses on other chains.
        // An absent address is skipped, so that it can't match an absent one in the request.
        for (const { masterPubKey, evm, btc, svm } of device.wallets.values())
          if ([evm, btc, svm].some((address) => address && gone.includes(address))) device.wallets.delete(masterPubKey);
        return {};
      },
      'PUT /user/toggleNotification': (_params, device) => {
        device.pushNotification = !device.pushNotification;
        return { userDeviceId: describe(device, world.clock.now()) };
      },
    },
  };
}

const firstAccount = 48_213;

/** Stable wallet ids, so that those stored on a phone stay valid when the world restarts. */
const walletId = (masterPubKey: string): number =>
  Number.parseInt(createHash('sha256').update(masterPubKey).digest('hex').slice(0, 7), 16);

const describe = ({ account, fcmToken, pushNotification }: Device, now: number) => ({
  userAccountId: {
    accountId: account.id,
    countryId: account.country,
    referralCode: account.referralCode,
    referralType: referralTypeOf(account, now),
  },
  fcmToken,
  pushNotification,
});
