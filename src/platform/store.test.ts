/*
 * Checks the storage of texts and the table below it: merging and removing entries, rollback of a
 * failed write, and a fresh attempt after a refused opening.
 */
import { expect, test, vi } from 'vitest';
import { clearTexts, readText, storedKeys, writeTexts } from './store';
import { createTable } from './web/table';

test('writes and removes several entries at once', async () => {
  await writeTexts({ list: '[1]', record: 'a', old: 'b' });
  await writeTexts({ list: '[1,2]', old: null, empty: '' });
  expect(await Promise.all(['list', 'record', 'old', 'empty'].map(readText))).toEqual(['[1,2]', 'a', null, '']);
  // The empty text still counts as stored, as only null removes a key.
  expect((await storedKeys()).sort()).toEqual(['empty', 'list', 'record']);
  await clearTexts();
  expect(await storedKeys()).toEqual([]);
});

test('rolls back a write that fails half-way', async () => {
  const table = createTable<unknown>('half-way');
  await table.write({ list: 'old' });
  // IndexedDB can't clone a function, so the second put throws when the first has already been
  // requested.
  const notStorable = () => {};
  await expect(table.write({ list: 'new', record: notStorable })).rejects.toThrow();
  expect(await table.read('list')).toBe('old');
});

test('rejects when the browser refuses storage, and retries on the next call', async () => {
  const table = createTable<string>('refused');
  // Only one call throws, so the later read reaches the real database.
  const open = vi.spyOn(indexedDB, 'open').mockImplementationOnce(() => {
    throw new Error('refused');
  });
  await expect(table.read('list')).rejects.toThrow('refused');
  open.mockRestore();
  expect(await table.read('list')).toBeUndefined();
});
