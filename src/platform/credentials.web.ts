/*
 * Keeps credentials in a browser table, encrypted with AES-GCM under a single key that is made on
 * first use and stored in a table of its own. Writing stores the encrypted JSON with its iv;
 * reading needs that iv, the key and the same name.
 */
import { createTable } from './web/table';

export interface Credential {
  user: string;
  password: string;
}

interface Sealed {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

// The key can't be extracted, so a copy of the browser's files is useless.
const keys = createTable<CryptoKey>('credential key');
const entries = createTable<Sealed>('credentials');

let known: Promise<CryptoKey> | undefined;

function key(): Promise<CryptoKey> {
  // Calls at the same time share one promise, so they can't each make a key and overwrite the
  // other's.
  known ??= readOrMakeKey();
  // Forgets a failure, so the next call tries again. The current caller still gets the rejection.
  known.catch(() => (known = undefined));
  return known;
}

async function readOrMakeKey(): Promise<CryptoKey> {
  const stored = await keys.read('key');
  if (stored) return stored;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await keys.write({ key: made });
  return made;
}

/** Binds an entry to its name: moved to another name, it can't be decrypted. */
const sealing = (name: string, iv: Uint8Array<ArrayBuffer>) => ({
  name: 'AES-GCM',
  iv,
  additionalData: new TextEncoder().encode(name),
});

export async function readCredential(name: string): Promise<Credential | null> {
  const sealed = await entries.read(name);
  if (!sealed) return null;
  // Rejects if the data, iv or name differs from what was encrypted.
  const data = await crypto.subtle.decrypt(sealing(name, sealed.iv), await key(), sealed.data);
  return JSON.parse(new TextDecoder().decode(data)) as Credential;
}

export async function writeCredential(name: string, { user, password }: Credential): Promise<void> {
  // Each write needs a new iv, as AES-GCM loses its protection when one is reused with the same
  // key. It needn't be secret.
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const text = new TextEncoder().encode(JSON.stringify({ user, password }));
  const data = await crypto.subtle.encrypt(sealing(name, iv), await key(), text);
  await entries.write({ [name]: { iv, data } });
}

export const deleteCredential = (name: string): Promise<void> => entries.write({ [name]: null });
