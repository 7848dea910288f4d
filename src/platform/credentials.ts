import { deleteItemAsync, getItemAsync, setItemAsync, WHEN_UNLOCKED_THIS_DEVICE_ONLY } from 'expo-secure-store';
import { bundleId } from './device';

export interface Credential {
  user: string;
  password: string;
}

// The keychain (iOS) or keystore (Android). Readable only while the phone is unlocked, and never transferred to another
// phone.
const options = { keychainService: bundleId, keychainAccessible: WHEN_UNLOCKED_THIS_DEVICE_ONLY };

/** Null when there is no such entry. Rejects when it can't be read. */
export async function readCredential(name: string): Promise<Credential | null> {
  const text = await getItemAsync(name, options);
  return text === null ? null : (JSON.parse(text) as Credential);
}

export const writeCredential = (name: string, { user, password }: Credential): Promise<void> =>
  setItemAsync(name, JSON.stringify({ user, password }), options);

export const deleteCredential = (name: string): Promise<void> => deleteItemAsync(name, options);
