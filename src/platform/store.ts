import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';

// Removing a key sets its value to NULL. So every write is a single statement, and therefore atomic.
const schema =
  'PRAGMA journal_mode = WAL; CREATE TABLE IF NOT EXISTS texts (key TEXT PRIMARY KEY NOT NULL, value TEXT)';

let opening: Promise<SQLiteDatabase> | undefined;

function database(): Promise<SQLiteDatabase> {
  opening ??= open();
  opening.catch(() => (opening = undefined));
  return opening;
}

async function open(): Promise<SQLiteDatabase> {
  const opened = await openDatabaseAsync('texts.db');
  await opened.execAsync(schema);
  return opened;
}

/** The stored text, or null when there is none. Rejects when the storage can't be read. */
export async function readText(key: string): Promise<string | null> {
  const row = await (
    await database()
  ).getFirstAsync<{ value: string | null }>('SELECT value FROM texts WHERE key = ?', key);
  return row?.value ?? null;
}

/** Writes all entries or none (atomic); null removes a key. */
export async function writeTexts(entries: Record<string, string | null>): Promise<void> {
  const pairs = Object.entries(entries);
  if (pairs.length === 0) return;
  const places = pairs.map(() => '(?, ?)').join(', ');
  await (
    await database()
  ).runAsync(
    `INSERT INTO texts (key, value) VALUES ${places} ON CONFLICT (key) DO UPDATE SET value = excluded.value`,
    pairs.flat(),
  );
}

export async function clearTexts(): Promise<void> {
  await (await database()).runAsync('DELETE FROM texts');
}

export async function storedKeys(): Promise<string[]> {
  const rows = await (await database()).getAllAsync<{ key: string }>('SELECT key FROM texts WHERE value IS NOT NULL');
  return rows.map(({ key }) => key);
}
