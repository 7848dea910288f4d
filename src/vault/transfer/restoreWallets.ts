/** Imports the wallets of a backup code: all valid ones, or none when they can't be registered or stored. */
import { getAddresses, isSameWallet, matchWallet } from '#/foundation/rules/wallets';
import { stagingCheck } from '#/foundation/services/useStagingUpdate';
import { stateStore } from '#/foundation/store/stateStore';
import { inTurn } from '#/foundation/timing/inTurn';
import type { WalletDetail } from '#/foundation/types';
import { addUserWallets, createDetailData, setupWalletData, type WalletSpecs } from '../core/newWallet';
import { registerBulk, registerBulkStart, type WalletIds } from '../core/registration';
import { setUserRegisterData } from '../core/registrationRecord';
import { allWallets, findWallet } from '../core/walletList';
import { specsOf, type ZemraCodePayload } from './payload';

export interface Restored {
  added: number;
  /** Entries with an invalid secret. */
  failed: number;
  /** Entries without a secret. */
  empty: number;
  /** The backend refused the wallets, or they could not be stored. */
  isRefused?: true;
}

export async function restoreWallets({ accId, list = {} }: ZemraCodePayload): Promise<Restored> {
  const staging = await stagingCheck();
  const { referredByCode: referralCode } = stateStore.getState().setting.localSettings;
  const filled = Object.values(list).filter(({ v }) => v);
  const empty = Object.keys(list).length - filled.length;

  const wallets: WalletDetail[] = [];
  let failed = 0;
  const time = Date.now();
  for (const [position, entry] of filled.entries()) {
    try {
      // One at a time, so that the screen stays responsive.
      const wallet = await rebuild(specsOf(entry), { id: time + position, others: wallets, staging });
      if (wallet) wallets.push(wallet);
    } catch {
      // The error may contain the secret, so it is not logged.
      failed += 1;
    }
  }
  const outcome = { added: wallets.length, failed, empty };
  if (wallets.length === 0) return outcome;

  const ids = await register(wallets, { accId, staging, referralCode });
  const registered = wallets.map((thisWallet) => ({
    ...thisWallet,
    id: matchWallet({ thisWallet, walletsData: ids })?.id ?? thisWallet.id,
  }));
  const isAdded = ids.length > 0 && (await addUserWallets(registered));
  return isAdded ? outcome : { ...outcome, added: 0, isRefused: true };
}

interface Place {
  /** Used until the backend gives one. */
  id: number;
  /** Wallets restored before it. */
  others: readonly WalletDetail[];
  staging: boolean;
}

/** Builds the record of a wallet in a backup code. Undefined if it exists already. Rejects invalid specs. */
async function rebuild(specs: WalletSpecs | undefined, { id, others, staging }: Place) {
  if (!specs) throw new Error('Neither a phrase nor a key');
  const setup = await setupWalletData(specs, staging);
  if (findWallet(setup.masterPubKey)) return undefined;
  const listed = [...allWallets(), ...others.map((walletDetail) => ({ walletDetail }))];
  const wallet = createDetailData(specs, setup, id, listed);
  return others.some((other) => isSameWallet(other, wallet)) ? undefined : wallet;
}

interface Registration extends Pick<ZemraCodePayload, 'accId'> {
  staging: boolean;
  referralCode: string | undefined;
}

/** A device without a backend account takes over the account of the device that created the code. */
const register = (
  wallets: readonly WalletDetail[],
  { accId, staging, referralCode }: Registration,
): Promise<WalletIds> =>
  inTurn('registration', async () => {
    const { authToken, userRegisterData } = stateStore.getState().userWallet;
    const account = userRegisterData?.userAccountId;
    const addresses = wallets.map((wallet) => getAddresses(wallet));
    if (account?.accountId && authToken) return registerBulk({ authToken, addresses, staging });
    const user = await registerBulkStart({
      addresses,
      staging,
      fcmToken: userRegisterData?.fcmToken,
      countryId: account?.countryId?.id,
      userAccountId: accId ?? account?.accountId,
      isForUpdate: true,
      referralCode,
    });
    if (user?.userDeviceId) await setUserRegisterData(user.userDeviceId);
    return user?.userWalletId ?? [];
  });
