/** Reads what the app has stored in the browser. */
import { createCipheriv, createHash, randomBytes } from 'node:crypto';
import type { Page } from '@playwright/test';
import type { ContactList, WalletDetail, ZemraWalletObj } from '../../src/foundation/types.ts';

/** All values of the key-value store, by key. */
export const storedTexts = (page: Page): Promise<Record<string, string>> =>
  page.evaluate(
    () =>
      new Promise((resolve, reject) => {
        const opening = indexedDB.open('texts');
        opening.onerror = () => reject(new Error('No store'));
        opening.onsuccess = () => {
          const texts: Record<string, string> = {};
          // The cursor gives one entry at a time. Each continue() fires onsuccess again, and after
          // the last entry, or at once in an empty store, the result is null.
          const reading = opening.result.transaction('entries').objectStore('entries').openCursor();
          reading.onsuccess = () => {
            const cursor = reading.result;
            if (!cursor) {
              // An open connection would block a later upgrade or deletion of the database.
              opening.result.close();
              resolve(texts);
              return;
            }
            // Entries whose key is not a string are left out.
            if (typeof cursor.key === 'string') texts[cursor.key] = String(cursor.value);
            cursor.continue();
          };
        };
      }),
  );

/**
 * Writes one value directly into the app's store, replacing an earlier one under the same key.
 */
export const storeText = (page: Page, name: string, text: string): Promise<void> =>
  page.evaluate(
    ([key, value]) =>
      new Promise((resolve, reject) => {
        const opening = indexedDB.open('texts');
        opening.onerror = () => reject(new Error('No store'));
        opening.onsuccess = () => {
          const transaction = opening.result.transaction('entries', 'readwrite');
          transaction.objectStore('entries').put(value, key);
          // Resolves when the transaction is complete, not when put succeeds, so a reload right
          // afterwards finds the value.
          transaction.oncomplete = () => {
            opening.result.close();
            resolve();
          };
        };
      }),
    [name, text] as const,
  );

export async function storedWallets(page: Page): Promise<WalletDetail[]> {
  // Without stored wallets the result is an empty list, not an error.
  const { allWallets = '[]' } = await storedTexts(page);
  return (JSON.parse(allWallets) as ZemraWalletObj[]).map(({ walletDetail }) => walletDetail);
}

export async function storedContacts(page: Page): Promise<ContactList> {
  const { contactsData = '{}' } = await storedTexts(page);
  return JSON.parse(contactsData);
}

/** AES-256-GCM without a tag, so encrypting and decrypting are the same step. */
function keystream(passcode: string, iv: Buffer, bytes: Buffer): Buffer {
  // The hash gives the 32 bytes that the key needs. As no tag is checked, a wrong passcode throws
  // nothing and yields garbled text.
  return createCipheriv('aes-256-gcm', createHash('sha256').update(passcode).digest(), iv).update(bytes);
}

export function seal(text: string, passcode: string): string {
  const iv = randomBytes(16);
  // Both parts are in hex: 'abc' becomes 32 digits for the IV, the separator and 6 digits, 39
  // characters in all.
  return `${iv.toString('hex')}~${keystream(passcode, iv, Buffer.from(text)).toString('hex')}`;
}

export function unseal(sealed: string, passcode: string): string {
  // Hex never contains the separator, so the split is unambiguous.
  const [iv = '', data = ''] = sealed.split('~');
  return keystream(passcode, Buffer.from(iv, 'hex'), Buffer.from(data, 'hex')).toString();
}
