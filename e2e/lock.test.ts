import { createCipheriv, createHash, randomBytes } from 'node:crypto';
import type { Page } from '@playwright/test';
import { mnemonicToAccount } from 'viem/accounts';
import type { WalletDetail, ZemraWalletObj } from '../src/foundation/types.ts';
import { openRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';

const passcode = '135790';
const recordName = Buffer.from('passCodeDetail').toString('hex');

const atRoute = (page: Page, name: string) =>
  page.waitForFunction((route) => globalThis.currentRoute?.() === route, name);
/** Of the screen in front: covered ones are still there, unseen. */
const boxes = (page: Page) => page.getByTestId('passcode_boxes').filter({ visible: true });
const isTyped = (page: Page, digits: number) => expect(boxes(page)).toHaveAttribute('aria-valuetext', `${digits}/6`);
const toast = (page: Page, text: string) => expect(page.getByTestId('toast')).toContainText(text);

/** With a keyboard, as the boxes are ready for it by themselves. */
async function type(page: Page, heading: string, digits: string): Promise<void> {
  await expect(page.getByText(heading, { exact: true }).filter({ visible: true })).toBeVisible();
  await expect(page.getByTestId('passcode_input').filter({ visible: true })).toBeFocused();
  await page.keyboard.type(digits);
}

async function startFirstRun(page: Page, choice = "button_Let's Go"): Promise<void> {
  await page.goto('/');
  await page.getByTestId(choice).click();
  await page.getByTestId('arrow_button_Get Started').click();
}

async function setPasscode(page: Page): Promise<void> {
  await type(page, 'Create Passcode', passcode);
  await type(page, 'Confirm Passcode', passcode);
  await atRoute(page, 'appsDashboard');
}

async function createWallet(page: Page): Promise<void> {
  await startFirstRun(page);
  await setPasscode(page);
}

async function restart(page: Page): Promise<void> {
  await page.reload();
  await atRoute(page, 'passcode');
}

async function unlock(page: Page, digits = passcode): Promise<void> {
  await type(page, 'Enter Passcode', digits);
  await atRoute(page, 'appsDashboard');
}

async function openSecurity(page: Page): Promise<void> {
  await openRoute(page, 'passcode', { isFrom: 'fromSettingToAppLock' });
}

/** The key-value store's texts, by name. */
const storedTexts = (page: Page): Promise<Record<string, string>> =>
  page.evaluate(
    () =>
      new Promise((resolve, reject) => {
        const opening = indexedDB.open('texts');
        opening.onerror = () => reject(new Error('No store'));
        opening.onsuccess = () => {
          const texts: Record<string, string> = {};
          const reading = opening.result.transaction('entries').objectStore('entries').openCursor();
          reading.onsuccess = () => {
            const cursor = reading.result;
            if (!cursor) {
              opening.result.close();
              resolve(texts);
              return;
            }
            if (typeof cursor.key === 'string') texts[cursor.key] = String(cursor.value);
            cursor.continue();
          };
        };
      }),
  );

const storeText = (page: Page, name: string, text: string): Promise<void> =>
  page.evaluate(
    ([key, value]) =>
      new Promise((resolve, reject) => {
        const opening = indexedDB.open('texts');
        opening.onerror = () => reject(new Error('No store'));
        opening.onsuccess = () => {
          const transaction = opening.result.transaction('entries', 'readwrite');
          transaction.objectStore('entries').put(value, key);
          transaction.oncomplete = () => {
            opening.result.close();
            resolve();
          };
        };
      }),
    [name, text] as const,
  );

/** AES-256-GCM without its tag: the same step enciphers and deciphers. */
function keystream(passcode: string, iv: Buffer, bytes: Buffer): Buffer {
  return createCipheriv('aes-256-gcm', createHash('sha256').update(passcode).digest(), iv).update(bytes);
}
function seal(text: string, passcode: string): string {
  const iv = randomBytes(16);
  return `${iv.toString('hex')}~${keystream(passcode, iv, Buffer.from(text)).toString('hex')}`;
}
function unseal(sealed: string, passcode: string): string {
  const [iv = '', data = ''] = sealed.split('~');
  return keystream(passcode, Buffer.from(iv, 'hex'), Buffer.from(data, 'hex')).toString();
}

const storedWallets = async (page: Page): Promise<WalletDetail[]> => {
  const { allWallets = '[]' } = await storedTexts(page);
  return (JSON.parse(allWallets) as ZemraWalletObj[]).map(({ walletDetail }) => walletDetail);
};
const secretsUnder = (wallets: WalletDetail[], digits: string): string[] =>
  wallets.map(({ phrase, privateKey }) => unseal(phrase || privateKey, digits));

declare global {
  /** Gets whatever the page stores, before it is stored. */
  var onStore: ((given: unknown[]) => void) | undefined;
  var writtenTexts: string[];
  function cutPowerAt(write: number): void;
}

/** Runs in the page, before the app. */
function watchStore(): void {
  const watch = (store: object, method: string) => {
    const original = Reflect.get(store, method) as (...given: unknown[]) => unknown;
    Reflect.set(store, method, function (this: unknown, ...given: unknown[]) {
      globalThis.onStore?.(given);
      return Reflect.apply(original, this, given);
    });
  };
  watch(IDBObjectStore.prototype, 'put');
  watch(IDBObjectStore.prototype, 'add');
  watch(Storage.prototype, 'setItem');
}

test('a first wallet, and a second start', async ({ page }) => {
  const registrations: string[] = [];
  page.on('request', (request) => {
    if (request.url().includes('/register')) registrations.push(request.postData() ?? '');
  });
  await startFirstRun(page);
  await type(page, 'Create Passcode', passcode);
  await type(page, 'Confirm Passcode', '135791');
  await toast(page, 'Passcode does not match');
  await isTyped(page, 0);
  await setPasscode(page);

  const same = (await storedWallets(page)).map(({ name, masterPubKey, addressEVM, phrase }) => ({
    name,
    masterPubKey,
    addressEVM,
    phrase,
  }));
  expect(same).toMatchObject([{ name: 'Wallet 1', masterPubKey: expect.stringMatching(/^0[23][\da-f]{64}$/) }]);
  expect((await storedTexts(page))[recordName]).toHaveLength(119);
  expect(registrations).toHaveLength(1);

  await restart(page);
  await type(page, 'Enter Passcode', '13579');
  await isTyped(page, 5);
  await page.keyboard.type('1');
  await toast(page, 'Invalid Passcode');
  await isTyped(page, 0);
  await unlock(page);
  expect(await storedWallets(page)).toMatchObject(same);

  // Everything but the app's own files is out of reach.
  await page.context().route(/\/(api|graphql|evm|solana|bitcoin|relay|outside)\b/, (route) => route.abort());
  await restart(page);
  await unlock(page);
  expect(await storedWallets(page)).toMatchObject(same);
  expect(registrations).toHaveLength(1);
});

test('a finger or a face unlocks the app by itself', async ({ page }) => {
  await createWallet(page);
  await page.addInitScript(() => {
    globalThis.phoneBiometrics = { biometryType: 'FaceID', answer: { success: true } };
  });
  await page.reload();
  await atRoute(page, 'appsDashboard');
});

test('nothing that is stored during a first run holds a phrase, a key or the passcode in plain text', async ({
  page,
}) => {
  // Every value that is ever written, not only what is left at the end.
  await page.addInitScript(watchStore);
  await page.addInitScript(() => {
    const asText = (value: unknown): string => {
      if (value instanceof ArrayBuffer || ArrayBuffer.isView(value)) return new TextDecoder('latin1').decode(value);
      return Object(value) === value ? Object.values(Object(value)).map(asText).join('\n') : String(value);
    };
    const written: string[] = [];
    globalThis.onStore = (given) => written.push(asText(given));
    globalThis.writtenTexts = written;
  });
  await createWallet(page);

  const [phrase = ''] = secretsUnder(await storedWallets(page), passcode);
  const words = phrase.split(' ');
  expect(words).toHaveLength(12);
  const key = Buffer.from(mnemonicToAccount(phrase).getHdKey().privateKey ?? []).toString('hex');
  const secrets = [words.slice(0, 3).join(' '), words.slice(0, 3).join('","'), key, passcode];
  const forms = secrets.flatMap((secret) => {
    const bytes = Buffer.from(secret);
    return [secret, bytes.toString('hex'), bytes.toString('base64').replace(/=+$/, '')];
  });
  const written = await page.evaluate(() => globalThis.writtenTexts);
  const left = await page.evaluate(() =>
    [localStorage, sessionStorage].flatMap((store) => Object.values(store)).join('\n'),
  );
  expect(written.filter((text) => text.includes('allWallets'))).not.toEqual([]);
  const texts = [...written, left];
  expect(forms.filter((form) => texts.some((text) => text.includes(form)))).toEqual([]);
});

/** Opens the app so that it can be stopped for good at a certain write, as if the phone had run out of power. */
async function openFragile(page: Page) {
  await page.addInitScript(watchStore);
  await page.addInitScript(() => {
    globalThis.cutPowerAt = (write) => {
      let left = write;
      globalThis.onStore = () => {
        left -= 1;
        if (left !== 0) return;
        // Nothing of the page runs until this is answered, and it never is.
        const request = new XMLHttpRequest();
        request.open('GET', '/power-cut', false);
        request.send();
      };
    };
  });
  let cut = () => {};
  const isCut = new Promise<'cut'>((resolve) => (cut = () => resolve('cut')));
  await page.route('**/power-cut', () => cut());
  await page.goto('/');
  const session = await page.context().newCDPSession(page);
  return {
    isCut,
    cutPowerAt: (write: number) => page.evaluate((at) => globalThis.cutPowerAt(at), write),
    crash: async () => {
      const crashed = page.waitForEvent('crash');
      session.send('Page.crash').catch(() => {});
      await crashed;
    },
  };
}

test('wherever the app ends while the passcode changes, all wallets are there under exactly one', async ({
  page: firstPage,
  context,
}) => {
  // The app starts anew for each cut.
  test.slow();
  await createWallet(firstPage);
  const [first] = await storedWallets(firstPage);
  if (!first) throw new Error('No wallet');
  const phrase = `${'abandon '.repeat(11)}about`;
  const key = `0x${'1'.repeat(64)}`;
  const wallets: WalletDetail[] = [
    first,
    {
      ...first,
      id: 9001,
      name: 'Savings',
      masterPubKey: '03c2f5cc3c8e4d28434c3ef600715ca53bb84825cf39a29e10446a4a49bdef96f8',
      phrase: seal(phrase, passcode),
      addressEVM: '0x9858EfFD232B4033E47d90003D41EC34EcaEda94',
      addressBTC: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu',
      addressSolana: 'HAgk14JpMQLgt6rVgv7cBQFJWFto5Dqxi472uT3DKpqk',
    },
    {
      ...first,
      id: 9002,
      name: 'Old key',
      masterPubKey: '034f355bdcb7cc0af728ef3cceb9615d90684bb5b2ca5f859ab0f0b704075871aa',
      isPrivateKey: 'EVM',
      phrase: '',
      privateKey: seal(key, passcode),
      addressEVM: '0x19E7E376E7C213B7E7e7e46cc70A5dD086DAff2A',
      addressBTC: '',
      addressSolana: '',
    },
  ];
  // A running app would write its own list over this one.
  await firstPage.goto('/pages/quiet');
  await storeText(firstPage, 'allWallets', JSON.stringify(wallets.map((walletDetail) => ({ walletDetail }))));
  const secrets = secretsUnder(wallets, passcode);
  await firstPage.close();

  const inForce: string[] = [];
  for (let write = 1, isChanged = false; ; write++) {
    const page = await context.newPage();
    const { cutPowerAt, isCut, crash } = await openFragile(page);
    await atRoute(page, 'passcode');
    const stored = await storedWallets(page);
    const valid = [passcode, '246802'].filter((digits) => secretsUnder(stored, digits).join() === secrets.join());
    expect(valid).toHaveLength(1);
    const [current, other] = valid[0] === passcode ? [passcode, '246802'] : ['246802', passcode];
    await type(page, 'Enter Passcode', other);
    await toast(page, 'Invalid Passcode');
    await unlock(page, current);
    inForce.push(current);
    if (isChanged) break;

    await openSecurity(page);
    await type(page, 'Enter Passcode', current);
    await page.getByTestId('security_change_passcode').click();
    await type(page, 'Enter a old passcode', current);
    await type(page, 'Create Passcode', other);
    await expect(page.getByText('Confirm Passcode')).toBeVisible();
    await cutPowerAt(write);
    await page.keyboard.type(other);
    const changed = toast(page, 'Passcode changed successfully').then(() => true);
    changed.catch(() => {});
    isChanged = await Promise.race([isCut.then(() => false), changed]);
    if (!isChanged) await crash();
    await page.close();
  }
  // Cuts before the change and cuts after it were among them.
  expect(new Set(inForce.slice(0, -1)).size).toBe(2);
});

async function signIn(page: Page, name: string): Promise<void> {
  const form = page.frameLocator('iframe').last();
  await form.getByLabel('User name').fill(name);
  // The page is there before the user sees it.
  await expect(page.getByText('Authentication In Progress...').filter({ visible: true })).toBeHidden();
  await form.getByRole('button', { name: 'Sign in' }).click();
}

test('a social login stands for a passcode, and changes places with one', async ({ page }) => {
  await startFirstRun(page, 'social_twitter');
  await signIn(page, 'amina');
  await atRoute(page, 'appsDashboard');
  const [first] = await storedWallets(page);

  await page.reload();
  await atRoute(page, 'socialLogin');
  await signIn(page, 'yusuf');
  await toast(page, 'Invalid Twitter Account');
  await atRoute(page, 'passcode');
  await expect(boxes(page)).toHaveCount(0);
  await page.getByTestId('social_login_button').click();
  await signIn(page, 'amina');
  await atRoute(page, 'appsDashboard');

  await openSecurity(page);
  await signIn(page, 'amina');
  await page.getByTestId('security_switch_to_passcode').click();
  await signIn(page, 'amina');
  await setPasscode(page);
  await restart(page);
  await unlock(page);
  const secrets = secretsUnder(await storedWallets(page), passcode);
  expect(mnemonicToAccount(secrets.join()).address).toBe(first?.addressEVM);

  await openSecurity(page);
  await type(page, 'Enter Passcode', passcode);
  await page.getByTestId('security_switch_to_apple_login').click();
  await signIn(page, 'amina');
  await atRoute(page, 'appsDashboard');
  expect(secretsUnder(await storedWallets(page), passcode)).not.toEqual(secrets);
  await page.reload();
  await atRoute(page, 'socialLogin');
});

test('everything is deleted once the user has typed the word for it', async ({ page }) => {
  await createWallet(page);
  await storeText(page, 'isDeveloper', 'true');
  await restart(page);
  await page.getByTestId('gate_reset').click();
  const word = page.getByTestId('input_field_gate_reset_word');
  await word.fill('gxmcyj');
  await page.getByTestId('gate_reset_confirm').click();
  await toast(page, 'Exact Match Required: GXMCYJ HNZ');
  expect(await storedWallets(page)).toHaveLength(1);
  await word.fill('gxmcyj hnz');
  await page.getByTestId('gate_reset_confirm').click();
  await expect(page.getByTestId("button_Let's Go")).toBeVisible();
  expect(await storedWallets(page)).toEqual([]);
});
