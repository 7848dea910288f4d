/*
 * Changes settings through the screens and checks that the display, the backend and the stored
 * state agree afterwards. Every test begins with a fresh wallet from beforeEach. Many then call
 * restart and open the same screen again, which separates what was really kept from what was only
 * displayed. Refused requests and a failing database show that a switch doesn't claim a change
 * that wasn't made.
 */
import type { Page } from '@playwright/test';
import { atRoute, openRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { createWallet, field, pressAndSee, restart, typePasscode } from './support/wallet.ts';

/**
 * toBeChecked waits for the state to appear, so this can directly follow a press.
 */
const expectTurned = (page: Page, id: string, on: boolean) => expect(field(page, id)).toBeChecked({ checked: on });

async function openSettings(page: Page): Promise<void> {
  await field(page, 'footer_nav_settings').click();
  await field(page, 'app_settings').click();
}

test.beforeEach(async ({ page }) => {
  await createWallet(page);
});

test('the launcher shows the user’s favourites first', async ({ page }) => {
  // The pattern ends after the letters, so it matches app_zakat but not its button
  // app_zakat_select.
  const tiles = field(page, /^app_[A-Za-z]+$/);
  const openLauncher = () => field(page, 'footer_nav_apps').click();
  await openLauncher();
  // A list of patterns checks number and order too: exactly these three tiles, in this sequence.
  await expect(tiles).toHaveText([/^Purevia/, /^Zemra eSIM/, /^Aerivo/]);

  await field(page, 'tab_all_apps').click();
  await expect(tiles).toHaveCount(12);
  await field(page, 'app_zakat_select').click();
  await field(page, 'app_HalalScreener_select').click();
  await restart(page);
  await openLauncher();
  await expect(tiles).toHaveText([/^Zakat Calculator/, /^Zemra eSIM/, /^Aerivo/]);

  await field(page, 'tab_all_apps').click();
  // The select buttons toggle. These three are the current favourites, so pressing each once
  // leaves none.
  for (const key of ['zakat', 'zemraeSIM', 'FlightTimes']) await field(page, `app_${key}_select`).click();
  await field(page, 'tab_favourite').click();
  await field(page, 'select_favourites').click();
  await expect(tiles).toHaveCount(12);
  await restart(page);
  await openLauncher();
  // With no favourites left, the launcher falls back to a selection of its own, which has five
  // tiles and not three.
  await expect(tiles).toHaveText([/^Fendox/, /^KOVA Store/, /^Par-\nvanta/, /^Purevia/, /^Zakat Calculator/]);
});

test('a mini-app opens with a splash screen, and the first time with its guide', async ({ page }) => {
  const openVEXA = async () => {
    await field(page, 'footer_nav_apps').click();
    await field(page, 'tab_all_apps').click();
    await pressAndSee(page, 'app_vexa', 'Governance Platform');
  };
  await openVEXA();
  await expect(page.getByText('V.E.X.A.')).toBeVisible();
  // The back key is pressed while the guide is still open, which leads back to the launcher.
  await page.keyboard.press('Escape');
  await atRoute(page, 'appScreen');

  // Leaving by the back key didn't count as having seen the guide, so it is shown again here.
  // Skipping it does count: the third opening goes straight on to the app.
  await openVEXA();
  await field(page, 'button_Next').click();
  await field(page, 'button_or skip').click();
  await atRoute(page, 'vexa');
  await openRoute(page, 'appsDashboard');
  await openVEXA();
  await atRoute(page, 'vexa');
  // One press reaches the launcher, so the splash screen may not remain in the stack underneath.
  await page.keyboard.press('Escape');
  await atRoute(page, 'appScreen');
});

test('every row of the settings opens its screen', async ({ page }) => {
  await openSettings(page);
  for (const [row, route] of [
    ['select_all_wallets', 'allwallets'],
    ['manage_assets_button', 'manageassets'],
    ['settings_connected_apps', 'walletConnect'],
    ['settings_currency', 'currencyList'],
    ['settings_contacts', 'contacts'],
    ['settings_language', 'languageList'],
    ['settings_backup', 'securityZemraCode'],
    ['settings_security', 'passcode'],
    ['settings_legal', 'legal'],
  ] as const) {
    await field(page, row).click();
    await atRoute(page, route);
    // Opening the settings by route gives each round the same starting point, however the screen
    // before it handles going back.
    await openRoute(page, 'settings');
    await field(page, 'app_settings').click();
  }

  await field(page, 'settings_help').click();
  // The wait for the popup is set up before the click, or a window that opens quickly would be
  // missed. It is awaited only after the click that causes it.
  const desk = page.waitForEvent('popup');
  await page.getByTestId('support_continue').click();
  await expect((await desk).getByText('/support', { exact: true })).toBeVisible();
});

test('a change of language restarts the app, and Arabic is shown from right to left', async ({ page }) => {
  // The link that started the app opens once, not again after the restart.
  await page.goto(`/?link=${encodeURIComponent('zemrawallet://swap')}`);
  await typePasscode(page, 'Enter Passcode');
  // The link has to wait for the passcode and is then followed. After the restart below, the app
  // lands on appsDashboard instead.
  await atRoute(page, 'swap');
  await openSettings(page);
  await field(page, 'settings_language').click();
  // The button stays disabled until a language has been picked.
  await expect(field(page, 'set_language')).toBeDisabled();
  await field(page, 'lang_bu_ar').click();
  await field(page, 'set_language').click();
  await expectToast(page, 'العربية');
  await typePasscode(page, 'أدخل رمز المرور');
  await atRoute(page, 'appsDashboard');
  await openSettings(page);
  const [close, help] = [field(page, 'back_button_pressed'), field(page, 'settings_help')];
  // From right to left, the back button has to lie further right than the left edge of the help
  // row. In the usual layout it would be at the left.
  expect((await close.boundingBox())?.x).toBeGreaterThan((await help.boundingBox())?.x ?? 390);

  // Phone numbers are still read from the left.
  await openRoute(page, 'kestro');
  await field(page, 'kova_store_mobile_services').click();
  await field(page, 'select_operator').first().click();
  await field(page, 'store_amount_next').click();
  const [code, number] = [page.getByText('+971'), field(page, 'input_field_tapped_phone_number_section')];
  await expect(code).toBeVisible();
  // The country code stays to the left of the number although the rest is mirrored. If the number
  // has no box, the fallback 0 fails the check for any code that is on the screen.
  expect((await code.boundingBox())?.x).toBeLessThan((await number.boundingBox())?.x ?? 0);
});

test('the push switch shows the state at the backend, and doesn’t change if the backend refuses', async ({
  page,
  world,
}) => {
  const path = '/api/user/toggleNotification';
  await openSettings(page);
  await expectTurned(page, 'settings_push', true);

  world.faults.add({ kind: 'refuse', path });
  await field(page, 'settings_push').click();
  await expectToast(page, 'Refused by the switchboard');
  // The refused request must leave the switch as it was.
  await expectTurned(page, 'settings_push', true);

  // The backend has switched, but its answer was lost. So the next press switches back, and the message says so.
  world.faults.clear();
  // The fault acts once. The backend goes from on to off while the app gets a 502 and still shows
  // on; the second press then takes the backend from off to on.
  world.faults.add({ kind: 'refuse', path, status: 502, body: 'Bad gateway', tookEffect: true, times: 1 });
  // Registered before the press, so that a fast answer isn't missed.
  const answered = page.waitForResponse(`**${path}`);
  await field(page, 'settings_push').click();
  await answered;
  // The answer alone isn't enough: the next press has to wait until the loading layer is gone too.
  await expect(field(page, 'loading_soft')).toBeHidden();
  await expectTurned(page, 'settings_push', true);
  await field(page, 'settings_push').click();
  await expectToast(page, 'Push Notifications Enabled');

  await field(page, 'settings_push').click();
  await expectToast(page, 'Push Notifications Disabled');
  await expectTurned(page, 'settings_push', false);
  // After a restart the switch has to show off again, so the change was more than a state of the
  // screen.
  await restart(page);
  await openSettings(page);
  await expectTurned(page, 'settings_push', false);
});

test('the switch "Require For Transactions" stays off if the setting can’t be stored', async ({ page }) => {
  await openRoute(page, 'applock');
  await page.evaluate(() => {
    // The original method is kept, so that all other entries can still be written through it.
    const put = Reflect.get(IDBObjectStore.prototype, 'put');
    // A regular function is needed here, since an arrow function would lose the object store that
    // put is called on.
    Reflect.set(IDBObjectStore.prototype, 'put', function (this: IDBObjectStore, value: unknown, key: string) {
      if (key === 'appLocalSetting') throw new Error('The disk is full');
      return Reflect.apply(put, this, [value, key]);
    });
  });
  await field(page, 'security_require_transactions').click();
  await expectToast(page, 'Something went wrong');
  // The switch may only show on once the setting is stored, or the user would count on a
  // protection that is gone after the next start.
  await expectTurned(page, 'security_require_transactions', false);
});

test('the app can be locked manually, and keeps its theme', async ({ page }) => {
  await openSettings(page);
  await expectTurned(page, 'settings_dark_mode', false);
  await field(page, 'settings_dark_mode').click();
  await expectTurned(page, 'settings_dark_mode', true);
  await field(page, 'lock_app_button').click();
  await atRoute(page, 'passcode');
  // The back key must not lead past the lock screen.
  await page.keyboard.press('Escape');
  await atRoute(page, 'passcode');
  await restart(page);
  await openSettings(page);
  await expectTurned(page, 'settings_dark_mode', true);
});

test('another wallet can be created, and added to the portfolio tracker', async ({ page }) => {
  await openRoute(page, 'walletType');
  await field(page, 'create_wallet').click();
  await atRoute(page, 'wallet');
  // beforeEach has already created the first wallet, so this one is number 2.
  await expect(field(page, 'wallet_banner')).toContainText('Wallet 2');

  await field(page, 'button_Yes').click();
  await expectToast(page, 'Portfolio Created Successfully');
  await field(page, 'footer_nav_dash').click();
  await expect(field(page, 'portfolio_banner')).toContainText('Portfolio Created');
});
