/** A table in the browser's IndexedDB. Reading a missing key resolves undefined. */
export interface Table<Value> {
  read(key: string): Promise<Value | undefined>;
  /** Writes all entries or none (atomic); null removes a key. */
  write(entries: Record<string, Value | null>): Promise<void>;
  clear(): Promise<void>;
  keys(): Promise<string[]>;
}

/**
 * Each table is a database of its own, with this single object store.
 */
const objects = 'entries';

export function createTable<Value>(name: string): Table<Value> {
  // Shared by all calls, so that they use one connection. It becomes undefined after a failed
  // opening or a lost connection, and the next call opens again.
  let opening: Promise<IDBDatabase> | undefined;

  function open(): Promise<IDBDatabase> {
    const opened = new Promise<IDBDatabase>((resolve, reject) => {
      // Without a version, a new database gets version 1, so the store is created only once.
      const request = indexedDB.open(name);
      request.onupgradeneeded = () => request.result.createObjectStore(objects);
      request.onerror = () => reject(request.error ?? new Error('The browser refused its storage'));
      request.onsuccess = () => {
        // Fires when the browser itself ends the connection, for example because the user clears
        // the site's data.
        request.result.onclose = () => (opening = undefined);
        resolve(request.result);
      };
    });
    // Runs after `run` has assigned the promise, as rejections are handled asynchronously. The
    // caller still gets the error through `opened`.
    opened.catch(() => (opening = undefined));
    return opened;
  }

  /** Resolves once the transaction is committed. */
  async function run<Result>(mode: IDBTransactionMode, work: (entries: IDBObjectStore) => IDBRequest<Result> | void) {
    const database = await (opening ??= open());
    return new Promise<Result | undefined>((resolve, reject) => {
      const transaction = database.transaction(objects, mode, { durability: 'strict' });
      // A failed request aborts its transaction too, so this also covers errors of single
      // requests.
      transaction.onabort = () => reject(transaction.error ?? new Error('The browser refused to store'));
      try {
        const request = work(transaction.objectStore(objects));
        transaction.oncomplete = () => resolve(request?.result);
      } catch (error) {
        // Otherwise the changes before the failure would be committed.
        transaction.abort();
        // The abort event comes later, so the caller gets this original error.
        reject(error);
      }
    });
  }

  return {
    read: (key) => run('readonly', (entries) => entries.get(key) as IDBRequest<Value | undefined>),
    write: async (changes) => {
      await run('readwrite', (entries) => {
        for (const [key, value] of Object.entries(changes)) {
          if (value === null) entries.delete(key);
          else entries.put(value, key);
        }
      });
    },
    clear: async () => {
      await run('readwrite', (entries) => entries.clear());
    },
    keys: async () => ((await run('readonly', (entries) => entries.getAllKeys())) ?? []).map(String),
  };
}
