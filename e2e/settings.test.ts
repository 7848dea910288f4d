import type { Page } from '@playwright/test';
import { openRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { atRoute, createWallet, inFront, typePasscode } from './support/wallet.ts';

const inView = (page: Page, id: string | RegExp) => page.getByTestId(id).filter(inFront);
const toast = (page: Page) => page.getByTestId('toast');
/** A row's switch tells only by its picture. */
const expectTurned = (page: Page, id: string, on: boolean) =>
  expect(inView(page, id).locator('img').last()).toHaveAttribute('src', on ? /enabledIcon/ : /disabledIcon/);

async function openSettings(page: Page): Promise<void> {
  await inView(page, 'footer_nav_settings').click();
  await inView(page, 'app_settings').click();
}

async function restart(page: Page): Promise<void> {
  await page.reload();
  await typePasscode(page, 'Enter Passcode');
  await atRoute(page, 'appsDashboard');
}

test.beforeEach(async ({ page }) => {
  await page.goto('/');
  await createWallet(page);
});
test.afterEach(({ world }) => world.faults.clear());

test('the launcher opens with the favourites, which the user chooses', async ({ page }) => {
  const tiles = inView(page, /^app_[A-Za-z]+$/);
  const openLauncher = () => inView(page, 'footer_nav_apps').click();
  await openLauncher();
  await expect(tiles).toHaveText([/^Purevia/, /^Zemra eSIM/, /^Aerivo/]);

  await inView(page, 'tab_all_apps').click();
  await expect(tiles).toHaveCount(12);
  await inView(page, 'app_zakat_select').click();
  await inView(page, 'app_HalalScreener_select').click();
  await restart(page);
  await openLauncher();
  await expect(tiles).toHaveText([/^Zakat Calculator/, /^Zemra eSIM/, /^Aerivo/]);

  await inView(page, 'tab_all_apps').click();
  for (const key of ['zakat', 'zemraeSIM', 'FlightTimes']) await inView(page, `app_${key}_select`).click();
  await inView(page, 'tab_favourite').click();
  await inView(page, 'select_favourites').click();
  await expect(tiles).toHaveCount(12);
  await restart(page);
  await openLauncher();
  await expect(tiles).toHaveText([/^Fendox/, /^KOVA Store/, /^Par-\nvanta/, /^Purevia/, /^Zakat Calculator/]);
});

test('a mini-app opens behind its splash, the first time by way of its guide', async ({ page }) => {
  const openVEXA = async () => {
    await inView(page, 'footer_nav_apps').click();
    await inView(page, 'tab_all_apps').click();
    await inView(page, 'app_vexa').click();
    await expect(page.getByText('Governance Platform')).toBeVisible();
  };
  await openVEXA();
  await expect(page.getByText('V.E.X.A.')).toBeVisible();
  await page.keyboard.press('Escape');
  await atRoute(page, 'appScreen');

  await openVEXA();
  await inView(page, 'button_Next').click();
  await inView(page, 'button_or skip').click();
  await atRoute(page, 'vexa');
  await openRoute(page, 'appsDashboard');
  await openVEXA();
  await atRoute(page, 'vexa');
  await page.keyboard.press('Escape');
  await atRoute(page, 'appScreen');
});

test('every row of the settings leads somewhere', async ({ page }) => {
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
    await inView(page, row).click();
    await atRoute(page, route);
    await openRoute(page, 'settings');
    await inView(page, 'app_settings').click();
  }

  await inView(page, 'settings_help').click();
  const desk = page.waitForEvent('popup');
  await page.getByTestId('support_continue').click();
  await expect((await desk).getByText('/support', { exact: true })).toBeVisible();
});

test('another language takes hold with a restart, Arabic from right to left', async ({ page }) => {
  await openSettings(page);
  await inView(page, 'settings_language').click();
  await expect(inView(page, 'set_language')).toBeDisabled();
  await inView(page, 'lang_bu_ar').click();
  await inView(page, 'set_language').click();
  await expect(toast(page)).toContainText('العربية');
  await typePasscode(page, 'أدخل رمز المرور');
  await atRoute(page, 'appsDashboard');
  await openSettings(page);
  const [close, help] = [inView(page, 'back_button_pressed'), inView(page, 'settings_help')];
  expect((await close.boundingBox())?.x).toBeGreaterThan((await help.boundingBox())?.x ?? 390);
});

test('the push switch shows what the backend says, and nothing while it refuses', async ({ page, world }) => {
  const path = '/api/user/toggleNotification';
  await openSettings(page);
  await expectTurned(page, 'settings_push', true);

  world.faults.add({ kind: 'refuse', path });
  await inView(page, 'settings_push').click();
  await expect(toast(page)).toHaveText('Refused by the switchboard');
  await expectTurned(page, 'settings_push', true);

  // Switched over, but the answer got lost. The next press switches back, and says so.
  world.faults.clear();
  world.faults.add({ kind: 'refuse', path, status: 502, body: 'Bad gateway', tookEffect: true, times: 1 });
  const answered = page.waitForResponse(`**${path}`);
  await inView(page, 'settings_push').click();
  await answered;
  await expect(inView(page, 'loading_soft')).toBeHidden();
  await expectTurned(page, 'settings_push', true);
  await inView(page, 'settings_push').click();
  await expect(toast(page)).toHaveText('Push Notifications Enabled');

  await inView(page, 'settings_push').click();
  await expect(toast(page)).toHaveText('Push Notifications Disabled');
  await expectTurned(page, 'settings_push', false);
  await restart(page);
  await openSettings(page);
  await expectTurned(page, 'settings_push', false);
});

test('the app is locked by hand, and remembers its theme', async ({ page }) => {
  await openSettings(page);
  await expectTurned(page, 'settings_dark_mode', false);
  await inView(page, 'settings_dark_mode').click();
  await expectTurned(page, 'settings_dark_mode', true);
  await inView(page, 'lock_app_button').click();
  await atRoute(page, 'passcode');
  await page.keyboard.press('Escape');
  await atRoute(page, 'passcode');
  await restart(page);
  await openSettings(page);
  await expectTurned(page, 'settings_dark_mode', true);
});

test('one more wallet, of the kind that the user chooses', async ({ page }) => {
  await openRoute(page, 'walletType');
  await inView(page, 'create_wallet').click();
  await atRoute(page, 'wallet');
  await expect(inView(page, 'wallet_banner')).toContainText('Wallet 2');
});
