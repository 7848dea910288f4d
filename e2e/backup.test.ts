/*
 * Tests how wallets are saved and brought back: by backup code on a second phone, by importing a
 * recovery phrase or key, and by the check that the user wrote the phrase down. A second browser
 * context with its own storage plays the other phone. The restore test runs once for each entry of
 * `logins`, which pairs the first phone's setup with the way its code is opened later. Results are
 * judged by the stored wallets, decrypted where needed, as well as by the screen.
 */
import type { Page } from '@playwright/test';
import { mnemonicToAccount } from 'viem/accounts';
import { phrase } from '../test/phrase.ts';
import { atRoute, currentRoute, openRoute } from './support/app.ts';
import { storedContacts, storedWallets, unseal } from './support/stored.ts';
import { expect, test } from './support/test.ts';
import { expectToast, rememberToasts } from './support/toasts.ts';
import {
  createWallet,
  field,
  followLater,
  inFront,
  passcode,
  pressAndSee,
  restart,
  signIn,
  startFirstRun,
  toast,
  typePasscode,
} from './support/wallet.ts';

/**
 * A private key of 32 bytes, each `0x11`. Its address is fixed, so the restore test can name it
 * literally.
 */
const key = `0x${'1'.repeat(64)}`;

const input = (page: Page) => field(page, 'input_field_wallet_import_input');
const start = (page: Page) => field(page, 'wallet_import_start');

/** Imports the phrase, and selects addresses other than the default ones. */
async function importPhrase(page: Page): Promise<void> {
  // The phrase is typed untidily on purpose: the first space becomes three, a space after 40
  // characters becomes a line break with a tab, and the letters become capitals. The import has to
  // undo all this, as the restore test expects the plain phrase in storage.
  await openRoute(page, 'importWallet');
  await field(page, 'import_recovery_phrase').click();
  await input(page).fill(
    phrase
      .replace(' ', '   ')
      .replace(/^(.{40}) /, '$1\n\t')
      .toUpperCase(),
  );
  await start(page).click();
  await atRoute(page, 'importAddressType');
  await field(page, 'address_type_tab_0').click();
  await page.getByText('Account Number #3').click();
  await field(page, 'address_type_tab_1').click();
  await page.getByText('Legacy (P2PKH)').click();
  await field(page, 'address_type_confirm').click();
}

async function importKey(page: Page): Promise<void> {
  await openRoute(page, 'importWallet');
  await field(page, 'import_key_ETH_60').click();
  await input(page).fill(key);
  await start(page).click();
}

async function copyCode(page: Page): Promise<string> {
  await openRoute(page, 'securityZemraCode');
  // Waits for the confirmation before reading, or the clipboard might still hold something older.
  await pressAndSee(page, 'zemra_code_copy', 'Copied!');
  return page.evaluate(() => navigator.clipboard.readText());
}

/** Sorted by name, because a backup code restores them in the order of their ids. */
const wallets = async (page: Page) =>
  (await storedWallets(page)).toSorted((one, other) => (one.name < other.name ? -1 : 1));

/**
 * Leaves out the encrypted phrase and key. They depend on the phone's passcode, so they differ
 * between two phones that hold the same wallets.
 */
const identity = async (page: Page) =>
  (await wallets(page)).map(({ name, masterPubKey, addressEVM, addressBTC, addressSolana, isPrivateKey }) => ({
    name,
    masterPubKey,
    addressEVM,
    addressBTC,
    addressSolana,
    isPrivateKey,
  }));

/**
 * `begin` sets up the first phone and `open` unlocks the code on the second. Each `open` tries a
 * wrong passcode or account first, so the refusal and the second attempt are covered too.
 */
const logins = {
  'a passcode': {
    begin: createWallet,
    open: async (page: Page) => {
      await expect(start(page)).toHaveText('Passcode Required');
      await field(page, 'passcode_input').fill('111111');
      await start(page).click();
      await expectToast(page, 'Please enter passcode previously used with this Zemra Code');
      await field(page, 'passcode_input').fill(passcode);
      await start(page).click();
    },
  },
  'a social login': {
    begin: async (page: Page) => {
      await startFirstRun(page, 'social_twitter');
      await signIn(page, 'amina');
      await atRoute(page, 'appsDashboard');
    },
    open: async (page: Page) => {
      await start(page).click();
      await signIn(page, 'yusuf');
      await expectToast(page, 'Please check your account at Twitter');
      await start(page).click();
      await signIn(page, 'amina');
    },
  },
};

for (const [login, { begin, open }] of Object.entries(logins)) {
  test(`a backup code restores all wallets and contacts on another phone, with ${login}`, async ({ page, browser }) => {
    await begin(page);
    await importPhrase(page);
    await followLater(page);
    await importKey(page);
    await followLater(page);
    // Copied only after both imports, because the code must contain all three wallets.
    const code = await copyCode(page);
    const made = await identity(page);
    // Literal addresses show that the import used the account and address type that were picked,
    // and not merely that both phones agree on the same mistake.
    expect(made).toMatchObject([
      { name: 'Wallet 1' },
      {
        addressEVM: '0xF3f50213C1d2e255e4B2bAD430F8A38EEF8D718E',
        addressBTC: '1LqBGSKuX5yYUonjxT5qGfpUsXKYYWeabA',
        addressSolana: 'HAgk14JpMQLgt6rVgv7cBQFJWFto5Dqxi472uT3DKpqk',
      },
      { addressEVM: '0x19E7E376E7C213B7E7e7e46cc70A5dD086DAff2A', isPrivateKey: 'EVM' },
    ]);

    const otherPhone = await browser.newContext();
    // Has to be set on the context before its page is opened, so that it covers messages from the
    // start.
    await rememberToasts(otherPhone);
    const other = await otherPhone.newPage();
    await other.goto('/');
    await other.getByTestId('button_Import Wallet').click();
    await field(other, 'import_zemra_backup').click();
    // Breaks the code into lines of 70 characters, as a mail program might. The import must ignore
    // the breaks.
    await input(other).fill(code.replaceAll(/.{70}/g, '$&\n'));
    await open(other);
    // After going back from the passcode, the user can continue again.
    await field(other, 'arrow_button_Back').click();
    await start(other).click();
    await typePasscode(other, 'Create Passcode', '246810');
    // After the first of the two entries nothing is stored yet, so no success may be reported.
    await expect(toast(other)).toBeHidden();
    await typePasscode(other, 'Confirm Passcode', '246810');
    // The wallets are only stored at this moment, so success must not be reported earlier.
    await expectToast(other, 'Successfully Imported 3 Wallets');
    await atRoute(other, 'appsDashboard');

    expect(await identity(other)).toEqual(made);
    const contacts = await storedContacts(page);
    // Two empty lists would also be equal, so this makes sure that there is something to compare.
    expect(Object.keys(contacts)).not.toEqual([]);
    expect(await storedContacts(other)).toEqual(contacts);
    // The second phone's passcode must open what it stored. A wallet imported by key has no
    // phrase, so its private key is read instead.
    const [generated = '', ...imported] = (await wallets(other)).map((wallet) =>
      unseal(wallet.phrase || wallet.privateKey, '246810'),
    );
    // The generated phrase is checked by deriving its first Ethereum address, which must be that
    // of Wallet 1.
    expect(mnemonicToAccount(generated).address).toBe(made[0]?.addressEVM);
    expect(imported).toEqual([phrase, key]);
  });
}

test('an import doesn’t wait for explorers, and refuses a wallet that was imported before', async ({ page, world }) => {
  await createWallet(page);
  // With the explorers delayed, an import that waited for them would hold up the steps below.
  for (const path of ['/bitcoin', '/evm', '/solana']) world.faults.add({ kind: 'delay', path });
  await importPhrase(page);
  await followLater(page);
  const made = await identity(page);
  expect(made).toHaveLength(2);

  await importPhrase(page);
  await expectToast(page, 'Wallet Already Imported');
  // The refusal leaves the user on the screen for the address type, and the stored wallets stay as
  // they were.
  expect(await currentRoute(page)).toBe('importAddressType');
  expect(await identity(page)).toEqual(made);
});

test('the backup check removes the red label', async ({ page }) => {
  const label = field(page, 'wallet_no_backup');
  // Reads only the half that is on screen, and strips the position from each word: `3apple`
  // becomes `apple`.
  const words = async () =>
    (await field(page, 'recovery_phrase_copied').allTextContents()).map((text) => text.replace(/^\d+/, ''));
  const copied = async () => {
    await pressAndSee(page, 'wallet_phrase_copy', 'Copied!');
    return page.evaluate(() => navigator.clipboard.readText());
  };
  await createWallet(page);
  await openRoute(page, 'wallet');
  await label.click();
  await typePasscode(page, 'Enter Passcode');
  await atRoute(page, 'keyPhrase');

  await expect(field(page, 'recovery_phrase_copied')).toHaveCount(6);
  const first = await words();
  expect(await copied()).toBe(first.join(' '));
  await field(page, 'toggle_recovery_half').click();
  const phraseWords = [...first, ...(await words())];
  // Escape goes back to the first half and doesn't leave the screen, which the label `Next` shows.
  await page.keyboard.press('Escape');
  await expect(field(page, 'toggle_recovery_half')).toHaveText('Next');
  await field(page, 'toggle_recovery_half').click();
  await field(page, 'wallet_phrase_continue').click();
  await field(page, 'backup_check_continue').click();

  const tiles = page.locator('[data-testid^="quiz_word_"]').filter(inFront);
  await expect(tiles).toHaveCount(8);
  const foreign: (typeof tiles)[] = [];
  const own: (typeof tiles)[] = [];
  // The eight tiles mix words of the phrase with foreign ones, and the foreign ones are the right
  // answer. Sorting them needs both halves of the phrase.
  for (const tile of await tiles.all())
    (phraseWords.includes((await tile.textContent()) ?? '') ? own : foreign).push(tile);
  // A wrong answer shows an error and can be corrected.
  const wrong = own.slice(0, 3);
  for (const tile of wrong) await tile.click();
  await expect(field(page, 'quiz_refusal')).toHaveText('Please try again');
  // The wrong tiles stay selected after the refusal, so each has to be clicked off before the
  // right ones are chosen.
  for (const tile of wrong) {
    await expect(tile).toBeChecked();
    await tile.click();
  }
  for (const tile of foreign) await tile.click();
  await field(page, 'wallet_backup_done').click();
  await atRoute(page, 'guideScreen');
  await field(page, 'button_Continue').click();
  await atRoute(page, 'wallet');
  await expect(label).toBeHidden();

  // The label could be hidden in memory only. The restart proves that the completed backup was
  // stored.
  await restart(page);
  expect(await storedWallets(page)).toMatchObject([{ seedPhraseSecure: true }]);
});

test('one of the user’s own wallets can be chosen as the recipient', async ({ page }) => {
  await createWallet(page);
  const [wallet] = await storedWallets(page);
  await openRoute(page, 'walletList', { addressType: 'SOL' });
  const search = field(page, 'input_field_main_list_search');
  await search.fill('savings');
  await expect(page.getByText('Wallet 1').filter(inFront)).toBeHidden();
  // Spaces around the search text and its capitals must not matter, while `savings` above matches
  // no wallet.
  await search.fill(' WALLET ');
  await field(page, 'wallet_list_button_0').click();
  await atRoute(page, 'sendtoken');
  // The list was opened for `SOL`, so the wallet's Solana address is filled in and not one of its
  // others.
  await expect(field(page, 'send_address')).toHaveValue(wallet?.addressSolana ?? '');
});
