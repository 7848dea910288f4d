/*
 * Checks that the wallet can be used without a mouse and without seeing the screen. Most tests
 * press real keys and then ask which element has the focus, since a dialog, menu or new screen has
 * to take it and a closed one has to give it back. Others compare accessible names or read the
 * region for announcements. The last test runs axe on a list of screens and collects what it
 * finds. Each test begins with a new wallet, created at once or through the first screens.
 */
import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import type { Page } from '@playwright/test';
import type { AxeResults } from 'axe-core';
import { atRoute, openRoute } from './support/app.ts';
import { friend } from './support/pay.ts';
import { expect, test } from './support/test.ts';
import { createWallet, field, glimpse, setPasscode, typePasscode } from './support/wallet.ts';

declare global {
  // The script of axe puts this object into the page. The declaration gives it a type inside the
  // function that runs there.
  var axe: { run(options: object): Promise<AxeResults> };
}

const ether = 10n ** 18n;

/** What screen readers announce. */
const spoken = (page: Page) => page.locator('#spoken');

/** Presses Tab until an element has the focus, like somebody without a mouse. */
async function tabTo(page: Page, id: string): Promise<void> {
  // Tab is pressed before the first look, so an element that already has the focus isn't accepted
  // at once. The limit of 60 steps ends the search if the focus is trapped elsewhere.
  for (let step = 0; step < 60; step++) {
    await page.keyboard.press('Tab');
    if ((await page.evaluate(() => document.activeElement?.getAttribute('data-testid'))) === id) return;
  }
  throw new Error(`The keyboard doesn't reach ${id}`);
}

test('a payment can be made with the keyboard alone', async ({ page, world }) => {
  await createWallet(page);
  await expect(field(page, 'wallet_balance')).toContainText('$');
  const before = await world.balance(1, friend.evm);
  await tabTo(page, 'dashboard_send');
  await page.keyboard.press('Enter');
  await atRoute(page, 'sendtoken');
  await expect(page.getByRole('main', { name: 'Send' })).toBeFocused();

  // A bottom sheet takes the focus, keeps it and returns it.
  await tabTo(page, 'wallet_banner_open');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog', { name: 'Switch Wallet' })).toBeFocused();
  await tabTo(page, 'wallet_0');
  await page.keyboard.press('Escape');
  await expect(field(page, 'wallet_banner_open')).toBeFocused();

  await tabTo(page, 'send_amount');
  await page.keyboard.type('0.01');
  await tabTo(page, 'send_address');
  await page.keyboard.type('nobody');
  await expect(spoken(page)).toHaveText('Invalid Address');
  // Selects the invalid text, so that typing replaces it instead of adding to it.
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.type(friend.evm);
  await expect(field(page, 'button_Proceed')).toBeEnabled();
  await tabTo(page, 'button_Proceed');
  await page.keyboard.press('Enter');

  await expect(page.getByRole('group', { name: 'Payment Summary' })).toBeFocused();
  const confirm = page.getByRole('button', { name: 'Swipe to Send ETH 0.01' });
  await expect(confirm).toBeEnabled();
  // A single tap must not confirm the payment.
  await confirm.click({ force: true });
  await tabTo(page, 'send_confirm');
  // Read after the keyboard has reached the button, which gives a wrongly accepted tap some time
  // to show up in the balance.
  expect(await world.balance(1, friend.evm)).toBe(before);
  // After a failure, the keyboard still reaches the button.
  world.faults.add({ kind: 'refuse', rpc: 'eth_sendRawTransaction' });
  await page.keyboard.press('Enter');
  // The focus must stay on the button although its name has changed. Tabbing on and around to it
  // again then shows that it is still in the tab order.
  await expect(page.getByRole('button', { name: 'Swipe to Retry' })).toBeFocused();
  world.faults.clear();
  await page.keyboard.press('Tab');
  await tabTo(page, 'send_confirm');
  // The watch starts before the key press, because the announcement can be gone by the time the
  // receipt is open.
  const isSpoken = glimpse(page, 'ETH 0.01, Confirmed');
  await page.keyboard.press('Enter');
  await atRoute(page, 'transactiondetail');
  await expect(page.getByRole('main', { name: 'Receipt' })).toBeFocused();
  await isSpoken;
  // A hundredth of an ether is 10^16 wei. The failed attempt before must not have added a second
  // payment.
  await expect.poll(() => world.balance(1, friend.evm)).toBe(before + ether / 100n);
});

test('the steps of the first run and of a backup move the focus to their headings', async ({ page }) => {
  // The focus belongs on the main region of the new step. Its name is compared exactly, so a
  // heading that merely contains the text doesn't count.
  const entered = (name: string) => expect(page.getByRole('main', { name, exact: true })).toBeFocused();
  await page.goto('/');
  await field(page, "button_Let's Go").click();
  await entered('Are you new to Zemra Wallet?');
  await field(page, 'arrow_button_Learn More').click();
  await entered('Find or Request Halal Tokens');
  await field(page, 'button_or skip').click();
  await setPasscode(page);

  await openRoute(page, 'wallet');
  await field(page, 'wallet_no_backup').click();
  await typePasscode(page, 'Enter Passcode');
  await entered('Your Secret Phrase');
  await field(page, 'toggle_recovery_half').click();
  await field(page, 'wallet_phrase_continue').click();
  await entered('Secure Your Wallet');
  await field(page, 'backup_check_continue').click();
  await entered('Confirm Secret Phrase');
});

test('dialogs and menus take the focus, press nothing, and return it', async ({ page }) => {
  await createWallet(page);
  await openRoute(page, 'settings');
  const help = field(page, 'settings_help');
  const support = page.getByRole('dialog', { name: 'Support' });
  await tabTo(page, 'settings_help');
  await page.keyboard.press('Enter');
  await expect(support).toBeFocused();
  // The dialog itself has the focus, not one of its buttons, so this second Enter must do nothing.
  // The close button is still there to be reached afterwards.
  await page.keyboard.press('Enter');
  await tabTo(page, 'support_close');
  await expect(field(page, 'support_close')).toBeEnabled();
  await page.keyboard.press('Enter');
  await expect(support).toHaveCount(0);
  await expect(help).toBeFocused();
  // The button keeps its place in the tab order.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Shift+Tab');
  await expect(help).toBeFocused();

  // The blocking loader still covers the screen when this sheet opens.
  const switchAddress = field(page, 'receive_switch_address');
  await openRoute(page, 'appsDashboard');
  await field(page, 'dashboard_receive').click();
  await tabTo(page, 'receive_switch_address');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog', { name: 'Switch Address' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(switchAddress).toBeFocused();

  await openRoute(page, 'halalScreener');
  const verdicts = page.getByRole('menu').filter({ visible: true });
  await tabTo(page, 'token_status_dropdown');
  // The menu is closed in two ways: by Escape, and by choosing an entry. Both have to return the
  // focus to the button that opened it.
  for (const close of ['Escape', 'Enter']) {
    await page.keyboard.press('Enter');
    await expect(verdicts).toBeFocused();
    // The focus starts on the menu as a whole, so Tab is needed to reach an entry before Enter can
    // choose it.
    if (close === 'Enter') await page.keyboard.press('Tab');
    await page.keyboard.press(close);
    await expect(verdicts).toHaveCount(0);
    await expect(field(page, 'token_status_dropdown')).toBeFocused();
  }

  await openRoute(page, 'addcontact');
  await tabTo(page, 'wallet_circle_menu_2_rightIcon');
  await page.keyboard.press('Enter');
  await page.getByRole('menuitem', { name: 'POLYGON' }).press('Enter');
  // The menu changes the button's name to the chosen network, and the focus returns to the button
  // under its new name.
  await expect(page.getByRole('button', { name: 'POLYGON: Wallet' })).toBeFocused();
});

test('screen readers tell coins, coin sets and vaults with the same title apart', async ({ page }) => {
  await createWallet(page);
  const expectUnique = async (id: RegExp) => {
    // Waits for the sixth entry, so that the comparison doesn't run on an empty or barely filled
    // list, which would pass without testing much.
    await expect(field(page, id).nth(5)).toBeVisible();
    const names = await field(page, id).evaluateAll((all) => all.map((one) => one.getAttribute('aria-label')));
    // The set drops repeated names, so the two lists match only if no name occurs twice. Two
    // entries without a label would fail too, as both give null.
    expect(names).toEqual([...new Set(names)]);
  };
  await openRoute(page, 'transactionsHistory');
  await field(page, 'history_filter_token').click();
  await expectUnique(/^tokenSymbol_\d+$/);
  await expect(page.getByRole('radio', { name: 'ETHEREUM USDT' })).toBeVisible();

  await openRoute(page, 'pvPortfolios');
  await field(page, 'parvanta_build_portfolio').click();
  await expectUnique(/^\d+_action$/);

  await openRoute(page, 'ombrelo');
  await field(page, 'vaults_open').click();
  await field(page, 'vaults_button_1').click();
  await expect(page.getByRole('main', { name: 'Stargate Vault: USDT' })).toBeFocused();
});

test('an amount for which no card is sold shows an error below the field', async ({ page }) => {
  await createWallet(page);
  await openRoute(page, 'kestro');
  await field(page, 'kova_store_gift_cards').click();
  await field(page, /^kestro_product_/)
    .filter({ hasText: 'Kitabra Books' })
    .click();
  // 5 is refused and 50 is accepted. The error and its announcement must both vanish after the
  // correction.
  await field(page, 'store_amount').fill('5');
  await expect(field(page, 'store_amount_invalid')).toHaveText('Invalid Amount');
  // The button says the same, but it is announced once.
  await expect(spoken(page)).toHaveText('Invalid Amount');
  await field(page, 'store_amount').fill('50');
  await expect(field(page, 'store_amount_invalid')).toHaveCount(0);
  await expect(spoken(page)).toBeEmpty();
});

/**
 * Routes that open without parameters. A screen added here is checked by the test below.
 */
const screens = [
  'appsDashboard',
  'wallet',
  'sendtoken',
  'receivetoken',
  'transactionsHistory',
  'notifications',
  'contacts',
  'addcontact',
  'appScreen',
  'settings',
  'halalScreener',
  'zakatAssetsList',
  'flightTimesInput',
  'kestro',
  'kestrofaqs',
  'fendox',
  'vexa',
  'ombrelo',
  'pvPortfolios',
  'pureviaPortfolioDashboard',
  'referralDashboard',
  'swap',
];

test('screen readers find names, roles and states on the main screens', async ({ page }) => {
  await createWallet(page);
  // The script is put into the page once, so the loop relies on openRoute changing screens without
  // loading a new document.
  const script = await readFile(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');
  await page.evaluate(script);
  const faults: string[] = [];
  for (const name of screens) {
    await openRoute(page, name);
    // axe judges what is in the document at that moment, so the screen has to be visible before it
    // runs.
    await expect(page.getByTestId('frame_scroll').filter({ visible: true }).first()).toBeVisible();
    const { violations } = await page.evaluate(() =>
      globalThis.axe.run({
        runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa'],
        // Unselected tabs are half transparent by design.
        rules: { 'color-contrast': { enabled: false } },
      }),
    );
    // The findings of all screens are gathered before the comparison, so one run reports them
    // together. Each markup excerpt is cut to 300 characters to keep the report readable.
    for (const { id, nodes } of violations)
      for (const { html } of nodes) faults.push(`${name}: ${id}: ${html.slice(0, 300)}`);
  }
  expect(faults).toEqual([]);
});
