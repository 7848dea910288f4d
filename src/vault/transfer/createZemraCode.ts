import { stateStore } from '#/foundation/store/stateStore';
import { allWallets } from '../core/walletList';
import { readFrontPass, socialState } from '../useSocialLoginData';
import { openSecret } from './openSecret';
import { writePayload } from './payload';
import { sealZemraCode } from './zemraCode';

export interface ZemraCode {
  /** Empty until it is ready. */
  zemraCode: string;
  /** The names of wallets that are not in the code, as their secrets can't be decrypted. */
  leftOut: readonly string[];
}

/**
 * Creates the backup code of the current wallets and contacts. Undefined while the app is locked; rejects when no code
 * can be made.
 */
export async function createZemraCode(): Promise<ZemraCode | undefined> {
  const { passcode: lock, userWallet, contactsCache } = stateStore.getState();
  const { password } = lock.passCodeDetail;
  if (!password) return undefined;
  const opening = allWallets().map(async ({ walletDetail: wallet }) => ({
    wallet,
    secret: await openSecret(wallet, password),
  }));
  const [{ service }, frontPass, ...wallets] = await Promise.all([socialState(), readFrontPass(), ...opening]);

  const leftOut = wallets.flatMap(({ wallet, secret }) => (secret ? [] : [wallet.name]));
  if (leftOut.length > 0 && leftOut.length === wallets.length) throw new Error('No wallet opens');
  const payload = writePayload({
    accId: userWallet.userRegisterData?.userAccountId.accountId,
    contacts: contactsCache.contactsData,
    wallets,
    time: Date.now(),
  });
  const zemraCode = sealZemraCode(payload, { passcode: password, service, frontPass });
  if (!zemraCode) throw new Error('Nobody could open the code');
  return { zemraCode, leftOut };
}
