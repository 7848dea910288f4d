/*
 * Tests the lock of the app from the outside: passcode, biometrics, social login and the reset.
 * The tests work the screens like a user, then read the page's storage and decrypt the wallets
 * with a given passcode, which proves what is really in force. Two tests load `watchStore` ahead
 * of the app and set `onStore` on top of it, one to collect what is written, the other to freeze
 * the page at a chosen write. Such scripts take effect only at the next page load, so they must be
 * added before it.
 */
import type { Page } from '@playwright/test';
import { mnemonicToAccount } from 'viem/accounts';
import type { WalletDetail } from '../src/foundation/types.ts';
import { accounts, phrase } from '../test/phrase.ts';
import { atRoute, openRoute } from './support/app.ts';
import { seal, storedTexts, storedWallets, storeText, unseal } from './support/stored.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import {
  createWallet,
  field,
  passcode,
  restart,
  setPasscode,
  signIn,
  startFirstRun,
  typePasscode,
  unlock,
} from './support/wallet.ts';

/**
 * The stored texts are looked up under the hex form of the record's name, not the name itself.
 */
const recordName = Buffer.from('passCodeDetail').toString('hex');

const boxes = (page: Page) => field(page, 'passcode_boxes');
/**
 * The field tells the number of typed digits as text, such as `5/6`. After a wrong entry it has to
 * go back to `0/6`.
 */
const isTyped = (page: Page, digits: number) => expect(boxes(page)).toHaveAttribute('aria-valuetext', `${digits}/6`);

/** Reloads the app, up to the passcode screen. */
async function reopen(page: Page): Promise<void> {
  await page.reload();
  await atRoute(page, 'passcode');
}

/**
 * This only leads to the gate. The caller still has to enter the passcode or sign in before the
 * security buttons can be pressed.
 */
async function openSecurity(page: Page): Promise<void> {
  await openRoute(page, 'passcode', { isFrom: 'fromSettingToAppLock' });
}

/**
 * Takes the private key for a wallet that has no phrase. The results keep the order of the
 * wallets, so two lists can be compared directly. Callers also pass digits that may be wrong, and
 * rely on getting a different text then, not an exception.
 */
const secretsUnder = (wallets: WalletDetail[], digits: string): string[] =>
  wallets.map(({ phrase, privateKey }) => unseal(phrase || privateKey, digits));

declare global {
  /** Called with all data that the page stores, before it is stored. */
  var onStore: ((given: unknown[]) => void) | undefined;
  var writtenTexts: string[];
  // Counts from the moment of the call: 1 stops the page at the very next write.
  function cutPowerAt(write: number): void;
}

/** Calls `onStore` for each write to storage. It runs in the page before the app. */
function watchStore(): void {
  // Replaces the method on the prototype, so it covers every object store, and both localStorage
  // and sessionStorage. The hook runs before the original, so a hook that never returns also
  // prevents the write. The original needs the real `this`, because native storage methods throw
  // without it.
  const watch = (store: object, method: string) => {
    const original = Reflect.get(store, method) as (...given: unknown[]) => unknown;
    Reflect.set(store, method, function (this: unknown, ...given: unknown[]) {
      // The hook is looked up at each write, so it can be set later, and writes pass unchanged as
      // long as there is none.
      globalThis.onStore?.(given);
      return Reflect.apply(original, this, given);
    });
  };
  watch(IDBObjectStore.prototype, 'put');
  watch(IDBObjectStore.prototype, 'add');
  watch(Storage.prototype, 'setItem');
}

test('creates a first wallet, and opens it again offline', async ({ page }) => {
  const registrations: string[] = [];
  // Listens before the first run begins, so that no registration is missed.
  page.on('request', (request) => {
    if (request.url().includes('/register')) registrations.push(request.postData() ?? '');
  });
  await startFirstRun(page);
  await typePasscode(page, 'Create Passcode');
  await typePasscode(page, 'Confirm Passcode', '135791');
  await expectToast(page, 'Passcode does not match');
  await isTyped(page, 0);
  await setPasscode(page);

  // Keeps just the fields that must survive a restart. The app may change other fields of the
  // wallet without failing the later comparisons.
  const same = (await storedWallets(page)).map(({ name, masterPubKey, addressEVM, phrase }) => ({
    name,
    masterPubKey,
    addressEVM,
    phrase,
  }));
  // A compressed public key: 02 or 03, then 32 bytes as 64 hex digits. The array must also match
  // in length, so there is exactly one wallet.
  expect(same).toMatchObject([{ name: 'Wallet 1', masterPubKey: expect.stringMatching(/^0[23][\da-f]{64}$/) }]);
  expect((await storedTexts(page))[recordName]).toHaveLength(119);
  expect(registrations).toHaveLength(1);

  await reopen(page);
  // Five digits are not checked yet and stay in the field. The sixth completes the entry, and only
  // then is it refused and the field emptied.
  await typePasscode(page, 'Enter Passcode', '13579');
  await isTyped(page, 5);
  await page.keyboard.type('1');
  await expectToast(page, 'Invalid Passcode');
  await isTyped(page, 0);
  await unlock(page);
  expect(await storedWallets(page)).toMatchObject(same);

  // All services are unreachable, only the app's own files are served.
  await page.context().route(/\/(api|graphql|evm|solana|bitcoin|relay|outside)\b/, (route) => route.abort());
  await restart(page);
  expect(await storedWallets(page)).toMatchObject(same);
  // Still the one request from the first run. Neither reopening nor the restart without services
  // may register the wallet again.
  expect(registrations).toHaveLength(1);
});

test('biometrics unlock the app', async ({ page }) => {
  await createWallet(page);
  // Added after the wallet exists, so it takes effect at the reload. The dashboard must then open
  // without a typed passcode.
  await page.addInitScript(() => {
    globalThis.phoneBiometrics = { biometryType: 'FaceID', answer: { success: true } };
  });
  await page.reload();
  await atRoute(page, 'appsDashboard');
});

test('the first run never stores a phrase, a key or the passcode in plain text', async ({ page }) => {
  // Checks every value ever written, not only those left at the end.
  await page.addInitScript(watchStore);
  // It does not matter which of the two scripts runs first, because the wrapper looks up `onStore`
  // only when something is written.
  await page.addInitScript(() => {
    // Flattens a value into searchable text. Bytes become one character each, so plain ASCII
    // inside binary data can still be found. Objects and arrays are searched at any depth by their
    // values, without property names.
    const asText = (value: unknown): string => {
      if (value instanceof ArrayBuffer || ArrayBuffer.isView(value)) return new TextDecoder('latin1').decode(value);
      return Object(value) === value ? Object.values(Object(value)).map(asText).join('\n') : String(value);
    };
    const written: string[] = [];
    // Converts at once, because the app could change the object after storing it. Each page load
    // starts a new list, so it has to be read before any reload.
    globalThis.onStore = (given) => written.push(asText(given));
    globalThis.writtenTexts = written;
  });
  await createWallet(page);

  const [phrase = ''] = secretsUnder(await storedWallets(page), passcode);
  const words = phrase.split(' ');
  expect(words).toHaveLength(12);
  const key = Buffer.from(mnemonicToAccount(phrase).getHdKey().privateKey ?? []).toString('hex');
  // Three words in a row are enough to recognise the phrase. They are joined once as in a sentence
  // and once as in a JSON array, where `","` stands between two words.
  const secrets = [words.slice(0, 3).join(' '), words.slice(0, 3).join('","'), key, passcode];
  // Looks for each secret as it is, in hex and in base64. Six digits, for example, become 12 hex
  // digits or 8 base64 characters. The padding is cut off, as it would be absent where more data
  // follows or where the encoder leaves it out.
  const forms = secrets.flatMap((secret) => {
    const bytes = Buffer.from(secret);
    return [secret, bytes.toString('hex'), bytes.toString('base64').replace(/=+$/, '')];
  });
  const written = await page.evaluate(() => globalThis.writtenTexts);
  // Also reads what is left at the end, since a value assigned as a property, like `localStorage.x
  // = 1`, does not go through `setItem`.
  const left = await page.evaluate(() =>
    [localStorage, sessionStorage].flatMap((store) => Object.values(store)).join('\n'),
  );
  // Proves that the recording works. With an empty list, the search for secrets would pass without
  // having checked anything.
  expect(written.filter((text) => text.includes('allWallets'))).not.toEqual([]);
  const texts = [...written, left];
  expect(forms.filter((form) => texts.some((text) => text.includes(form)))).toEqual([]);
});

/** Opens the app with a function that stops it for good at a certain write, as if the phone had lost power. */
async function openFragile(page: Page) {
  await page.addInitScript(watchStore);
  await page.addInitScript(() => {
    globalThis.cutPowerAt = (write) => {
      // With `write` 3, two writes go through and the third one blocks. Writes before `cutPowerAt`
      // is called are not counted, so starting and unlocking the app do not use up the number.
      let left = write;
      globalThis.onStore = () => {
        left -= 1;
        if (left !== 0) return;
        // This synchronous request blocks the page, because it is never answered.
        const request = new XMLHttpRequest();
        request.open('GET', '/power-cut', false);
        request.send();
      };
    };
  });
  let cut = () => {};
  // The executor runs immediately, so `cut` already resolves the promise when the route below is
  // set up. The route handler neither answers nor aborts the request, which is what keeps the page
  // blocked.
  const isCut = new Promise<'cut'>((resolve) => (cut = () => resolve('cut')));
  await page.route('**/power-cut', () => cut());
  await page.goto('/');
  // The page cannot run scripts while it is blocked, so the crash is ordered through the browser's
  // debugging protocol.
  const session = await page.context().newCDPSession(page);
  return {
    isCut,
    cutPowerAt: (write: number) => page.evaluate((at) => globalThis.cutPowerAt(at), write),
    crash: async () => {
      // Waits for the event from before the command is sent, so it cannot be missed. The command
      // itself may never get a proper answer from a crashed page, so it is not awaited and its
      // failure is ignored.
      const crashed = page.waitForEvent('crash');
      session.send('Page.crash').catch(() => {});
      await crashed;
    },
  };
}

test('a passcode change is atomic: wherever the app is stopped, exactly one passcode opens all wallets', async ({
  page: firstPage,
  context,
}) => {
  // The app is restarted for every write.
  test.slow();
  await createWallet(firstPage);
  const [first] = await storedWallets(firstPage);
  if (!first) throw new Error('No wallet');
  // The fixed public key and EVM address of the "Old key" wallet belong to this key. They have to
  // be changed together.
  const key = `0x${'1'.repeat(64)}`;
  // Three wallets of two kinds, two with a phrase and one with only a private key, so a change
  // that forgets one wallet or one kind is noticed.
  const wallets: WalletDetail[] = [
    first,
    {
      ...first,
      id: 9001,
      name: 'Savings',
      ...accounts,
      phrase: seal(phrase, passcode),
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
  // A running app would overwrite this list.
  await firstPage.goto('/pages/quiet');
  await storeText(firstPage, 'allWallets', JSON.stringify(wallets.map((walletDetail) => ({ walletDetail }))));
  // The plain secrets do not depend on the passcode, so they serve as the reference in every
  // round.
  const secrets = secretsUnder(wallets, passcode);
  await firstPage.close();

  const inForce: string[] = [];
  // Each round stops the app one write later. If three writes come before the success message,
  // rounds 1 to 3 are cut, round 4 completes the change, and round 5 only checks the result and
  // ends the loop.
  for (let write = 1, isChanged = false; ; write++) {
    const page = await context.newPage();
    const { cutPowerAt, isCut, crash } = await openFragile(page);
    await atRoute(page, 'passcode');
    const stored = await storedWallets(page);
    // A passcode counts as valid only if it opens all three wallets. If some were already
    // encrypted anew and others not, neither passcode would qualify and the next check would fail.
    const valid = [passcode, '246802'].filter((digits) => secretsUnder(stored, digits).join() === secrets.join());
    expect(valid).toHaveLength(1);
    // An interrupted change may have taken effect or not, so the direction of the next change
    // depends on what was found in storage.
    const [current, other] = valid[0] === passcode ? [passcode, '246802'] : ['246802', passcode];
    // The app has to agree with the storage: it refuses the passcode that does not open the
    // wallets.
    await typePasscode(page, 'Enter Passcode', other);
    await expectToast(page, 'Invalid Passcode');
    await unlock(page, current);
    inForce.push(current);
    if (isChanged) break;

    await openSecurity(page);
    await typePasscode(page, 'Enter Passcode', current);
    await page.getByTestId('security_change_passcode').click();
    await typePasscode(page, 'Enter a old passcode', current);
    await typePasscode(page, 'Create Passcode', other);
    await expect(page.getByText('Confirm Passcode')).toBeVisible();
    // Set only when the last prompt is visible, so that the count starts with the writes that
    // follow the confirmation.
    await cutPowerAt(write);
    await page.keyboard.type(other);
    const changed = expectToast(page, 'Passcode changed successfully').then(() => true);
    // After a cut the message never comes, and this handler keeps the late rejection from failing
    // the test. The race uses `changed` itself, so a round with neither a cut nor a message still
    // fails.
    changed.catch(() => {});
    isChanged = await Promise.race([isCut.then(() => false), changed]);
    // Ends the page while it is blocked, so the held write is never made.
    if (!isChanged) await crash();
    await page.close();
  }
  // The app was stopped both before and after the change took effect.
  expect(new Set(inForce.slice(0, -1)).size).toBe(2);
});

test('a social login can replace the passcode, and the passcode can replace it again', async ({ page }) => {
  await startFirstRun(page, 'social_twitter');
  await signIn(page, 'amina');
  await atRoute(page, 'appsDashboard');
  // Kept for its address, which later shows that the wallet is still the same after the switch to
  // a passcode.
  const [first] = await storedWallets(page);

  await page.reload();
  await atRoute(page, 'socialLogin');
  await signIn(page, 'yusuf');
  await expectToast(page, 'Invalid Twitter Account');
  await atRoute(page, 'passcode');
  // With a social login in force, the passcode screen offers the login button in place of the
  // boxes.
  await expect(boxes(page)).toHaveCount(0);
  await page.getByTestId('social_login_button').click();
  await signIn(page, 'amina');
  await atRoute(page, 'appsDashboard');

  await openSecurity(page);
  await signIn(page, 'amina');
  await page.getByTestId('security_switch_to_passcode').click();
  // The first sign-in opens the security screen, this one confirms the switch itself.
  await signIn(page, 'amina');
  await setPasscode(page);
  await restart(page);
  const secrets = secretsUnder(await storedWallets(page), passcode);
  // There is one wallet, so the joined text is its phrase. The address derived from it must be the
  // one from before the switch.
  expect(mnemonicToAccount(secrets.join()).address).toBe(first?.addressEVM);

  await openSecurity(page);
  await typePasscode(page, 'Enter Passcode');
  await page.getByTestId('security_switch_to_apple_login').click();
  await signIn(page, 'amina');
  await atRoute(page, 'appsDashboard');
  // The old passcode must no longer decrypt the wallet once the login has replaced it.
  expect(secretsUnder(await storedWallets(page), passcode)).not.toEqual(secrets);
  await page.reload();
  await atRoute(page, 'socialLogin');
});

test('after the help for a forgotten passcode is closed, the field has the focus', async ({ page }) => {
  await createWallet(page);
  await reopen(page);
  await page.getByTestId('passcode_footer_button').click();
  await page.getByTestId('gate_sheet_close').click();
  // Typed keys go to the element with the focus, so the user can go on typing without tapping the
  // field first.
  await expect(field(page, 'passcode_input')).toBeFocused();
  await unlock(page);
});

test('a social login without the half of the passcode stored on the phone explains the options', async ({ page }) => {
  await startFirstRun(page, 'social_twitter');
  await signIn(page, 'amina');
  await atRoute(page, 'appsDashboard');
  // A phone backup restores the wallets, but not the keychain.
  await page.evaluate(
    () =>
      new Promise((resolve, reject) => {
        const opening = indexedDB.open('credentials');
        opening.onerror = reject;
        opening.onsuccess = () => {
          const clearing = opening.result.transaction('entries', 'readwrite');
          clearing.objectStore('entries').clear();
          // Waits for the whole transaction, not just the request to clear, so that the entries
          // are surely gone before the reload.
          clearing.oncomplete = resolve;
        };
      }),
  );
  await page.reload();
  // The first pass closes the explanation and tries the login again. The second only checks that
  // the explanation comes back.
  for (const close of [true, false]) {
    await expect(page.getByText('Passcode cannot be changed')).toBeVisible();
    if (!close) break;
    await page.getByTestId('gate_sheet_close').click();
    await page.getByTestId('social_login_button').click();
  }
});

test('deletes everything after the user has typed the confirmation', async ({ page }) => {
  await createWallet(page);
  await storeText(page, 'isDeveloper', 'true');
  await reopen(page);
  await page.getByTestId('gate_reset').click();
  const word = page.getByTestId('input_field_gate_reset_word');
  // Half of the required text is not enough, and the wallet must still be there afterwards.
  await word.fill('gxmcyj');
  await page.getByTestId('gate_reset_confirm').click();
  await expectToast(page, 'Exact Match Required: GXMCYJ HNZ');
  expect(await storedWallets(page)).toHaveLength(1);
  // Small letters are accepted, although the message shows capitals.
  await word.fill('gxmcyj hnz');
  await page.getByTestId('gate_reset_confirm').click();
  await expect(page.getByTestId("button_Let's Go")).toBeVisible();
  expect(await storedWallets(page)).toEqual([]);
});
