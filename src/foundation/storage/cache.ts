/**
 * The phone's storage. "Nothing stored" and "could not be read" are two answers: the `load` functions reject for the
 * second. Never write a default over a value that failed to load.
 */
import { clearTexts, readText, storedKeys, writeTexts } from '#/platform/store';
import type { StorageKey } from '../constants';
import { hexString } from '../crypto/cipher';
import { parseServed } from '../data';
import { delayCode } from '../timing/delayCode';
import { inTurn } from '../timing/inTurn';
import type { StoredKey, StoredValues } from './stored';

const retryMs = 3000;

/** The storage name of an entry that isn't JSON, but an encrypted text or a plain word. */
export const textName = (key: StorageKey): string => hexString(key);

/** The text stored under a name. Undefined if there is none. Rejects if it can't be read. */
export async function loadText(name: string): Promise<string | undefined> {
  return (await readText(name)) ?? undefined;
}

/** All texts whose names start with `place`, by the rest of their names. Rejects if one of them can't be read. */
export async function loadTexts(place: string): Promise<Map<string, string>> {
  const names = (await storedKeys()).filter((name) => name.startsWith(place));
  const texts = await Promise.all(names.map(loadText));
  return new Map(names.map((name, at) => [name.slice(place.length), texts[at] ?? '']));
}

/**
 * The phone wrote the wallets itself, so they are read as they are. Most other records came from a server, and may
 * contain nulls.
 */
const isWalletList = (key: StoredKey): boolean => key === 'allWallets' || key === 'alWallets';

/** The value stored under a key. Undefined if there is none. Rejects if it can't be read. */
export async function loadData<Key extends StoredKey>(key: Key): Promise<StoredValues[Key] | undefined> {
  const text = await loadText(key);
  if (text === undefined) return undefined;
  try {
    return isWalletList(key) ? JSON.parse(text) : parseServed(text);
  } catch {
    // The parser's own message quotes the text, which can contain a secret.
    throw new Error('The stored text is damaged');
  }
}

/**
 * `loadData` for callers that can do without the value: any failure returns undefined. With `retry`, a missing value is
 * looked up once more after three seconds.
 */
export async function readData<Key extends StoredKey>(
  key: Key,
  { retry = false } = {},
): Promise<StoredValues[Key] | undefined> {
  try {
    const value = await loadData(key);
    if (value !== undefined || !retry) return value;
    await delayCode(retryMs);
    return await loadData(key);
  } catch (error) {
    console.debug('Data Read Error', key, error);
    return undefined;
  }
}

/** Converts values for `saveTexts`. An undefined one gets removed. */
export const asTexts = (values: Partial<StoredValues>): Record<string, string | null> =>
  Object.fromEntries(
    Object.entries(values).map(([key, value]) => [key, value === undefined ? null : JSON.stringify(value)]),
  );

/** A mutex: one write at a time. Many callers don't wait, and of two writes the later one must win. */
async function write(what: string, act: () => Promise<void>): Promise<boolean> {
  try {
    await inTurn('storage', act);
    return true;
  } catch (error) {
    console.debug(`Data ${what} Error`, error);
    return false;
  }
}

/** Stores all entries or none, and returns whether it did. Null removes an entry. */
export const saveTexts = async (entries: Record<string, string | null>): Promise<boolean> =>
  !isWiped && write('Save', () => writeTexts(entries));

/** Stores a value, or removes it if it is undefined. Returns true once that is done. */
export const saveData = <Key extends StoredKey>(key: Key, value: StoredValues[Key] | undefined): Promise<boolean> =>
  saveTexts(asTexts({ [key]: value }));

/** Deletes everything. */
export const clearData = (): Promise<boolean> => write('Clear', clearTexts);

let isWiped = false;

/** Deletes everything, and blocks all writes until the app has restarted. If that fails, nothing changes. */
export async function wipeData(): Promise<boolean> {
  isWiped = true;
  isWiped = await clearData();
  return isWiped;
}
