import { loadTexts, saveTexts } from '#/foundation/storage/cache';

/** The prefix of the client's storage keys. */
const place = 'walletConnect/';

/** JSON has no `bigint`. */
const toText = (_key: string, value: unknown) => (typeof value === 'bigint' ? `${value}n` : value);
const fromText = (_key: string, value: unknown) =>
  typeof value === 'string' && /^\d+n$/.test(value) ? BigInt(value.slice(0, -1)) : value;

/**
 * Storage for the client's sessions and keys, inside the app's own, so that a wipe removes it as well. Reads everything
 * first and rejects when that fails: the client would take unreadable entries for missing ones and overwrite them.
 */
export async function openStorage() {
  const texts = await loadTexts(place);
  const parse = <Value>(text: string): Value => JSON.parse(text, fromText);

  async function save(key: string, text: string | undefined): Promise<void> {
    if (text === undefined) texts.delete(key);
    else texts.set(key, text);
    if (!(await saveTexts({ [place + key]: text ?? null }))) throw new Error('WalletConnect data could not be stored');
  }

  return {
    getKeys: async (): Promise<string[]> => [...texts.keys()],
    getEntries: async <Value>(): Promise<[string, Value][]> =>
      Array.from(texts, ([key, text]) => [key, parse<Value>(text)]),
    getItem: async <Value>(key: string): Promise<Value | undefined> => {
      const text = texts.get(key);
      return text === undefined ? undefined : parse<Value>(text);
    },
    setItem: (key: string, value: unknown): Promise<void> => save(key, JSON.stringify(value, toText)),
    removeItem: (key: string): Promise<void> => save(key, undefined),
  };
}
