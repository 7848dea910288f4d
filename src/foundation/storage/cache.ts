/**
 * What the phone remembers. "Nothing stored" and "could not be read" are two answers: the `load` functions reject for
 * the second. Never write a default over a value that failed to load.
 */
import { clearTexts, readText, storedKeys, writeTexts } from '#/platform/store';
import type { StorageKey } from '../constants';
import { hexString } from '../crypto/cipher';
import { parseServed } from '../data';
import { delayCode } from '../timing/delayCode';
import { inTurn } from '../timing/inTurn';
import type { StoredKey, StoredValues } from './stored';

const retryMs = 3000;

/** Where an entry stands that is no JSON: an enciphered one, or a plain word. */
export const textName = (key: StorageKey): string => hexString(key);

/** The text under a name of any kind; undefined when there is none. Rejects when it can't be read. */
export async function loadText(name: string): Promise<string | undefined> {
  return (await readText(name)) ?? undefined;
}

/** All texts whose names begin so, by the rest of their names. Rejects when one of them can't be read. */
export async function loadTexts(place: string): Promise<Map<string, string>> {
  const names = (await storedKeys()).filter((name) => name.startsWith(place));
  const texts = await Promise.all(names.map(loadText));
  return new Map(names.map((name, at) => [name.slice(place.length), texts[at] ?? '']));
}

/** The phone's own records, which are read as they are. Most others came from a server, and may still hold its nulls. */
const isWalletList = (key: StoredKey): boolean => key === 'allWallets' || key === 'alWallets';

/** The value stored under a key; undefined when there is none. Rejects when it can't be read. */
export async function loadData<Key extends StoredKey>(key: Key): Promise<StoredValues[Key] | undefined> {
  const text = await loadText(key);
  if (text === undefined) return undefined;
  try {
    return isWalletList(key) ? JSON.parse(text) : parseServed(text);
  } catch {
    // The parser's own message quotes the text, which can hold a secret.
    throw new Error('The stored text is damaged');
  }
}

/**
 * `loadData` for those who go on without the value, whatever the reason. With `retry`, a missing value is looked for
 * once more after three seconds.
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

/** Values as `saveTexts` takes them. One that is undefined gets removed. */
export const asTexts = (values: Partial<StoredValues>): Record<string, string | null> =>
  Object.fromEntries(
    Object.entries(values).map(([key, value]) => [key, value === undefined ? null : JSON.stringify(value)]),
  );

/** One write after the other, for many callers don't wait: of two, the later one must stay. */
async function write(what: string, act: () => Promise<void>): Promise<boolean> {
  try {
    await inTurn('storage', act);
    return true;
  } catch (error) {
    console.debug(`Data ${what} Error`, error);
    return false;
  }
}

/** Stores all entries or none, and tells which. Null removes an entry. */
export const saveTexts = async (entries: Record<string, string | null>): Promise<boolean> =>
  !isWiped && write('Save', () => writeTexts(entries));

/** Stores a value, or removes it when it is undefined. True once that is done. */
export const saveData = <Key extends StoredKey>(key: Key, value: StoredValues[Key] | undefined): Promise<boolean> =>
  saveTexts(asTexts({ [key]: value }));

/** Forgets everything. */
export const clearData = (): Promise<boolean> => write('Clear', clearTexts);

let isWiped = false;

/** Forgets everything, and lets nothing be stored until the app has started anew. If that fails, all is as before. */
export async function wipeData(): Promise<boolean> {
  isWiped = true;
  isWiped = await clearData();
  return isWiped;
}
