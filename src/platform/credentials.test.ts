/*
 * Tests the browser's credential store, both through its functions and by opening its tables under
 * the same names. That shows what is really stored, and lets an entry be moved without the store's
 * help.
 */
import { expect, test } from 'vitest';
import { deleteCredential, readCredential, writeCredential } from './credentials';
import { createTable } from './web/table';

const credential = { user: '6162', password: 'the passcode' };

test('keeps credentials until they are deleted', async () => {
  expect(await readCredential('6162')).toBeNull();
  await writeCredential('6162', credential);
  expect(await readCredential('6162')).toEqual(credential);
  await deleteCredential('6162');
  expect(await readCredential('6162')).toBeNull();
});

test('stores them encrypted, with a key that can’t be extracted', async () => {
  await writeCredential('secret', credential);
  const stored = await createTable<{ data: ArrayBuffer }>('credentials').read('secret');
  // Unencrypted JSON would show the password in these bytes.
  expect(new TextDecoder().decode(stored?.data)).not.toContain('passcode');
  const key = await createTable<CryptoKey>('credential key').read('key');
  expect(key?.extractable).toBe(false);
});

test('rejects an entry that it can’t decrypt, such as one moved to another name', async () => {
  await writeCredential('here', credential);
  const entries = createTable<unknown>('credentials');
  // The name is authenticated together with the data, so the copy fails decryption under "there"
  // though its bytes and key are unchanged.
  await entries.write({ there: await entries.read('here') });
  await expect(readCredential('there')).rejects.toThrow();
});
