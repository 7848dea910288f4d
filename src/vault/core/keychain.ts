/** The phone's keychain (keystore on Android). "No entry" and "can't be read" are different answers here, too. */
import { deleteCredential, readCredential, writeCredential } from '#/platform/credentials';

/** The entry's value; null when there is none. Rejects when it can't be read. */
export const readKeychain = async (name: string): Promise<string | null> =>
  (await readCredential(name))?.password ?? null;

/** True once the value is stored and read back. */
export async function saveKeychain(name: string, value: string): Promise<boolean> {
  try {
    await writeCredential(name, { user: value, password: value });
    return (await readKeychain(name)) === value;
  } catch {
    return false;
  }
}

export async function clearKeychain(name: string): Promise<boolean> {
  try {
    await deleteCredential(name);
    return true;
  } catch {
    return false;
  }
}
