/*
 * Keeps the texts in one IndexedDB table. Changes first check that no newer tab has taken over,
 * and throw otherwise; reads work in older tabs too.
 */
import { createTable } from './web/table';
import { assertNewestPage } from './web/newestPage';

const texts = createTable<string>('texts');

export const readText = async (key: string): Promise<string | null> => (await texts.read(key)) ?? null;

export async function writeTexts(entries: Record<string, string | null>): Promise<void> {
  assertNewestPage();
  await texts.write(entries);
}

export async function clearTexts(): Promise<void> {
  assertNewestPage();
  await texts.clear();
}

export const storedKeys = (): Promise<string[]> => texts.keys();
