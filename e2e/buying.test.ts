/*
 * Drives purchases and sales of coins through the pages of outside providers, each of which runs
 * in an iframe inside the wallet. The first test starts from an imported wallet without coins and
 * follows the top-up from the send screen until the balance has changed. The second makes the
 * provider list fail first and then checks which tokens offer buying and selling. The third opens
 * a provider from the app list instead of from a token. In all three, the notice has to be closed
 * before the provider's page is used.
 */
import type { Page } from '@playwright/test';
import { atRoute, openRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { createWallet, field, inFront, retry, setPasscode } from './support/wallet.ts';

/** A wallet that gets no coins from the local world. */
const poor = 'legal winner thank year wave sausage worth useful legal winner thank yellow';

/**
 * Imports the wallet through the same screens as a user. The steps can't be swapped: the address
 * type is asked after the phrase, and the passcode comes last.
 */
async function importPoorWallet(page: Page): Promise<void> {
  await page.goto('/');
  await page.getByTestId('button_Import Wallet').click();
  await field(page, 'import_recovery_phrase').click();
  await field(page, 'input_field_wallet_import_input').fill(poor);
  await field(page, 'wallet_import_start').click();
  await atRoute(page, 'importAddressType');
  await field(page, 'address_type_confirm').click();
  await setPasscode(page);
}

/**
 * Playwright looks the frame up anew at each use, so this keeps working when an iframe is
 * replaced. The last one in the document is taken.
 */
const shop = (page: Page) => page.frameLocator('iframe').last();
const closeNotice = (page: Page) => page.getByTestId('button_OK').filter(inFront).click();

/** Opens the page of a token that the wallet shows. */
async function openToken(page: Page, name: string): Promise<void> {
  await openRoute(page, 'wallet');
  await page.getByText(name, { exact: true }).filter(inFront).first().click();
  await atRoute(page, 'tokendetail');
}

test('coins can be bought for an empty wallet', async ({ page }) => {
  await importPoorWallet(page);
  await openRoute(page, 'wallet');
  await field(page, 'wallet_send').click();
  await atRoute(page, 'sendtoken');
  await field(page, 'topup').click();
  await field(page, 'topup_buy').click();
  await field(page, 'provider_Transak').click();
  await closeNotice(page);
  await shop(page).getByRole('button', { name: /^Buy/ }).click();
  await expect(shop(page).getByText(/^Paid out/)).toBeVisible();
  await shop(page).getByRole('button', { name: 'Close' }).click();

  // Closing the provider's page leads back to the list of providers, and the coins have arrived.
  await atRoute(page, 'providerslist');
  await openRoute(page, 'wallet');
  // Accepts $1,490 to $1,509, so small differences in price or fees don't break the test.
  await expect(field(page, 'wallet_balance')).toContainText(/^\$1,(49|50)\d/);
  await expect(field(page, 'topup')).toBeHidden();
});

test('a token can be bought and sold where a provider lists it, also after a failed request for the list', async ({
  page,
  world,
}) => {
  // The fault must exist before the wallet is created, so that requests for the list fail from the
  // start.
  world.faults.add({ kind: 'refuse', path: '/outside/guardarian', status: 429, body: { message: 'Later' } });
  await createWallet(page);
  await openToken(page, 'BNB');
  // A hidden button proves nothing on a page that isn't drawn yet, so the swap button has to be
  // visible first.
  await expect(field(page, 'token_swap')).toBeVisible();
  await expect(field(page, 'token_buy')).toBeHidden();

  // The buttons only appear at the next visit: on a visible screen, they could move others under the user's finger.
  world.faults.clear();
  // Waiting on one visit would not help, so each attempt opens the token's page again.
  await retry(async (timeout) => {
    await openToken(page, 'BNB');
    await expect(field(page, 'token_sell')).toBeVisible({ timeout });
  });
  await field(page, 'token_sell').click();
  await expect(field(page, 'provider_Transak')).toBeVisible();
  await expect(field(page, 'provider_Coinbase')).toBeHidden();
  await field(page, 'provider_Guardarian').click();
  await closeNotice(page);
  await expect(shop(page).getByText('sell_crypto')).toBeVisible();

  // On the first page, Escape must not close it: typed text would be lost.
  await page.keyboard.press('Escape');
  await expectToast(page, 'Back action is disabled on this website page');
  await atRoute(page, 'iframeScreen');

  // This token can be swapped but not bought, although the list has arrived by now.
  await openToken(page, 'KOVA');
  await expect(field(page, 'token_swap')).toBeVisible();
  await expect(field(page, 'token_buy')).toBeHidden();
});

test("the launcher opens UniRamp's own page", async ({ page }) => {
  await createWallet(page);
  await openRoute(page, 'appScreen');
  await field(page, 'tab_all_apps').click();
  await field(page, 'app_Uniramp').click();
  await closeNotice(page);
  await expect(shop(page).getByText('onramp_wallet')).toBeVisible();
  await field(page, 'close_button').click();
  await atRoute(page, 'appScreen');
});
