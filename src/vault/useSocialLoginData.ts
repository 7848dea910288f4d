/**
 * The phone's half of a passcode that nobody types. The other half comes from the backend after a sign-in to a social
 * service, and both together are a passcode like any other.
 */
import { useEffect, useState } from 'react';
import { AsyncStorageKey } from '#/foundation/constants';
import { decryptionData, encryptionData, hexString } from '#/foundation/crypto/cipher';
import { uniqueKey } from '#/foundation/data';
import { socialServiceName } from '#/foundation/rules/socialService';
import { hasPasscode } from '#/foundation/services/usePasscode';
import { stateStore } from '#/foundation/store/stateStore';
import type { SocialType } from '#/ui/navigation/Navigation';
import { clearKeychain, readKeychain, saveKeychain } from './core/keychain';
import { keepPasscodeKind, passcodeKind, storedPasscodeKind } from './core/passcode';
import { isEnciphered } from './core/secretForms';
import { storedWallets } from './core/storedWallets';

interface SocialEntry {
  service?: SocialType;
  frontPassEN?: string;
}

const entryName = () => hexString(AsyncStorageKey.SocialMediaKey);

/** Nothing when there is no entry. Rejects when it can't be read. */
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
 * Makes a new half and keeps it for a service. Nothing when that failed, or may not be: a half that a passcode in force is
 * made of, or an entry that can't be read, may be the only way to the user's wallets.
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
  // Wallets whose passcode record got lost still open with the old entry's half.
  if (!password) return !(await hasPasscode()) && !(await storedWallets()).some(isEnciphered);
  // Should the app end before the passcode is changed, the new entry alone must not make a social user.
  return passcodeKind(password) === 'digits' && keepPasscodeKind(password);
}

/** The phone's half; nothing when there is none, or it can't be read. */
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

/** Forgets the half. The user types his passcode from now on. */
export const clearSocial = (): Promise<boolean> => clearKeychain(entryName());

export interface SocialState {
  /** The user unlocks the app by a sign-in, not by digits. */
  available: boolean;
  service?: SocialType;
}

/** Null when this phone has no half, as after a move to a new one. Undefined when that can't be read now. */
export const storedService = (): Promise<SocialType | null | undefined> =>
  readEntry().then(
    (entry) => (entry ? entry.service : null),
    () => undefined,
  );

/** The kind of passcode tells; where none is stored, there being an entry does. */
export async function socialState(): Promise<SocialState> {
  const [kind, service] = await Promise.all([storedPasscodeKind().catch(() => undefined), storedService()]);
  return { available: kind ? kind === 'social' : Boolean(service), service: service ?? undefined };
}

let ahead: SocialState | undefined;

/** For a start that leads to the passcode screen: it can then be drawn whole at once. */
export async function readSocialAhead(): Promise<void> {
  ahead = await socialState();
}

/** Reads the state once for each screen. `socialType` is the caller's own service where it has one. */
export function useSocialLoginData(given?: SocialType) {
  const [state, setState] = useState(ahead);
  useEffect(() => {
    let isWanted = true;
    void socialState().then((read) => {
      // Later screens would get what may have changed.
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
