/**
 * Social login. The passcode has two halves: the phone's one (`frontPass`) is stored in its keychain, the other comes
 * from the backend after the sign-in. Together they work like a typed passcode.
 */
import { useEffect, useState } from 'react';
import { AsyncStorageKey } from '#/foundation/constants';
import { decryptionData, encryptionData, hexString } from '#/foundation/crypto/cipher';
import { uniqueKey } from '#/foundation/data';
import { socialServiceName } from '#/foundation/rules/socialService';
import { hasPasscode } from '#/foundation/services/usePasscode';
import { stateStore } from '#/foundation/store/stateStore';
import type { SocialType } from '#/foundation/types';
import { clearKeychain, readKeychain, saveKeychain } from './core/keychain';
import { keepPasscodeKind, passcodeKind, storedPasscodeKind } from './core/passcode';
import { isEncrypted } from './core/secretForms';
import { storedWallets } from './core/storedWallets';

interface SocialEntry {
  service?: SocialType;
  frontPassEN?: string;
}

const entryName = () => hexString(AsyncStorageKey.SocialMediaKey);

/** Undefined when there is no entry. Rejects when it can't be read. */
async function readEntry(): Promise<SocialEntry | undefined> {
  const text = await readKeychain(entryName());
  if (!text) return undefined;
  const entry: SocialEntry | null = JSON.parse(text);
  return entry ?? undefined;
}

const saveEntry = (frontPass: string, service: SocialType): Promise<boolean> => {
  const frontPassEN = encryptionData(frontPass, AsyncStorageKey.SocialMediaKey);
  return frontPassEN ? saveKeychain(entryName(), JSON.stringify({ frontPassEN, service })) : Promise.resolve(false);
};

/**
 * Creates and stores a new half for the phone. Undefined when that failed or is not allowed: the old half, or an entry
 * that can't be read, may be needed to decrypt the wallets.
 */
export async function saveFrontPass(service: SocialType): Promise<string | undefined> {
  try {
    await readEntry();
    if (!(await mayReplaceEntry())) return undefined;
    const frontPass = uniqueKey();
    return (await saveEntry(frontPass, service)) ? frontPass : undefined;
  } catch {
    return undefined;
  }
}

async function mayReplaceEntry(): Promise<boolean> {
  const { password } = stateStore.getState().passcode.passCodeDetail;
  // Even if the passcode record is lost, the stored wallets still need the old half.
  if (!password) return !(await hasPasscode()) && !(await storedWallets()).some(isEncrypted);
  // The kind must be stored first: if the app is killed before the passcode changes, the new entry alone must not
  // switch to social login.
  return passcodeKind(password) === 'digits' && keepPasscodeKind(password);
}

/** The phone's half; undefined when it is missing or can't be read. */
export async function readFrontPass(): Promise<string | undefined> {
  try {
    const { frontPassEN, service } = (await readEntry()) ?? {};
    const { data, encryptedDataUpdated } = decryptionData(frontPassEN, AsyncStorageKey.SocialMediaKey);
    if (data && encryptedDataUpdated && service) await saveEntry(data, service);
    return data || undefined;
  } catch {
    return undefined;
  }
}

/** Deletes the phone's half: from now on the passcode is typed. */
export const clearSocial = (): Promise<boolean> => clearKeychain(entryName());

export interface SocialState {
  /** The user unlocks the app with a social sign-in, not with digits. */
  available: boolean;
  service?: SocialType;
}

/**
 * The service that the user signs in with. Null when the phone has no half of a passcode, for example because it is
 * new; undefined when that can't be read.
 */
export const storedService = (): Promise<SocialType | null | undefined> =>
  readEntry().then(
    (entry) => (entry ? entry.service : null),
    () => undefined,
  );

/**
 * Whether the user unlocks the app with a social login, and with which. Earlier versions didn't store the kind of
 * passcode: if it is missing, the phone's half tells.
 */
export async function socialState(): Promise<SocialState> {
  const [kind, service] = await Promise.all([storedPasscodeKind().catch(() => undefined), storedService()]);
  return { available: kind ? kind === 'social' : Boolean(service), service: service ?? undefined };
}

let ahead: SocialState | undefined;

/** Preloads the state at start, so that the passcode screen draws complete at once. */
export async function readSocialAhead(): Promise<void> {
  ahead = await socialState();
}

/** Reads the state once per screen. `given` overrides the stored service. */
export function useSocialLoginData(given?: SocialType) {
  const [state, setState] = useState(ahead);
  useEffect(() => {
    let isWanted = true;
    void socialState().then((read) => {
      // Used only once: it may be stale for later screens.
      ahead = undefined;
      if (isWanted) setState(read);
    });
    return () => void (isWanted = false);
  }, []);
  const socialType = given ?? state?.service;
  return {
    socialAvailable: state?.available,
    socialLoading: state === undefined,
    socialType,
    socialName: socialServiceName(socialType),
  };
}
