/** What the app has left in the browser's storage. */
import { createCipheriv, createHash } from 'node:crypto';
import type { Page } from '@playwright/test';
import type { ContactList, WalletDetail, ZemraWalletObj } from '../../src/foundation/types.ts';

const storedText = (page: Page, name: string): Promise<string | undefined> =>
  page.evaluate(
    (key) =>
      new Promise((resolve, reject) => {
        const opening = indexedDB.open('texts');
        opening.onerror = () => reject(new Error('No store'));
        opening.onsuccess = () => {
          const reading = opening.result.transaction('entries').objectStore('entries').get(key);
          reading.onsuccess = () => {
            opening.result.close();
            resolve(reading.result);
          };
        };
      }),
    name,
  );

export async function storedWallets(page: Page): Promise<WalletDetail[]> {
  const wallets: ZemraWalletObj[] = JSON.parse((await storedText(page, 'allWallets')) ?? '[]');
  return wallets.map(({ walletDetail }) => walletDetail);
}

export const storedContacts = async (page: Page): Promise<ContactList> =>
  JSON.parse((await storedText(page, 'contactsData')) ?? '{}');

/** AES-256-GCM without its tag: enciphering once more gives the plain text. */
export function unseal(sealed: string, passcode: string): string {
  const [iv = '', data = ''] = sealed.split('~');
  const key = createHash('sha256').update(passcode).digest();
  return createCipheriv('aes-256-gcm', key, Buffer.from(iv, 'hex')).update(Buffer.from(data, 'hex')).toString();
}
