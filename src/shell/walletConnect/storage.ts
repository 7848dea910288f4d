import { loadTexts, saveTexts } from '#/foundation/storage/cache';

/** Begins the name of each of the client's entries, which have names of all kinds. */
const place = 'walletConnect/';

/** Large numbers come as `bigint`, which JSON doesn't know. */
const toText = (_key: string, value: unknown) => (typeof value === 'bigint' ? `${value}n` : value);
const fromText = (_key: string, value: unknown) =>
  typeof value === 'string' && /^\d+n$/.test(value) ? BigInt(value.slice(0, -1)) : value;

/**
 * Where the client keeps its sessions and their keys: with everything else that a wipe removes. All of it is read first,
 * and this rejects when that fails, for the client would take what it can't read for nothing, and write over it.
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
