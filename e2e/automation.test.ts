/*
 * Tests portfolios that trade with a user's exchange keys and are paid for by the month in KOVA.
 * The path runs from building a portfolio through entering the keys to paying, after which the app
 * reports the payment to the backend and learns how long it is valid. One test follows this path
 * to the deletion of the portfolio. The other loses the report, and checks that the app makes up
 * for it later without a second payment. Both compare the purse on the chain before and after,
 * since the screen alone can't prove what was paid.
 */
import type { Page } from '@playwright/test';
import type { World } from '../local/world.ts';
import { timeAdj } from '../src/foundation/format/time.ts';
import { settings } from '../src/foundation/settings/settings.ts';
import { atRoute, openRoute } from './support/app.ts';
import { storedWallets } from './support/stored.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { createWallet, field, unlock } from './support/wallet.ts';

const reports = '/api/parvanta/portfolios/pay/done';
/**
 * The price of one month, 120 KOVA, in the smallest units of a token with 18 decimals.
 */
const monthly = 120n * 10n ** 18n;

/** Returns a function that reads the wallet's KOVA balance. */
async function purseOf(world: World, page: Page): Promise<() => Promise<bigint>> {
  // The address is looked up once, but the returned function asks the chain at each call, so the
  // same reader serves before and after a payment.
  const address = (await storedWallets(page))[0]?.addressEVM ?? '';
  return () => world.balance(56, address, settings().KOVA_TOKEN);
}

async function enterKeys(page: Page, key: string): Promise<void> {
  await field(page, 'input_field_key_1').fill(key);
  await field(page, 'input_field_key_2').fill('a secret of the exchange');
  await field(page, 'parvanta_api_confirm').click();
}

/** From the empty portfolio list to the form for the API keys. */
async function chooseCoins(page: Page): Promise<void> {
  await openRoute(page, 'pvPortfolios');
  await field(page, 'parvanta_build_portfolio').click();
  await field(page, '12_action').click();
  await atRoute(page, 'pvAddKeys');
}

test('a portfolio gets its keys, is paid for three months, switched off and deleted', async ({ page, world }) => {
  await createWallet(page);
  const purse = await purseOf(world, page);
  const before = await purse();
  await chooseCoins(page);
  await enterKeys(page, 'invalid-key-1111');
  await expectToast(page, 'Invalid API Keys');
  // The refused key stays in the form, so that the user can correct it instead of typing it again.
  await expect(field(page, 'input_field_key_1')).toHaveValue('invalid-key-1111');
  await enterKeys(page, 'good-key-7f3k');
  await atRoute(page, 'pvPortPay');

  await expect(field(page, 'parvanta_pay_button_3')).toContainText('KOVA 120');
  // Three months at 120 KOVA each make the 360 expected on the button.
  await field(page, 'stepper_input').fill('3');
  await expect(field(page, 'parvanta_pay_button_3')).toContainText('KOVA 360');
  // Waits for the answer from before the click, because the report follows the payment without
  // further input.
  const reported = page.waitForResponse((answer) => answer.url().endsWith(reports));
  await field(page, 'parvanta_pay_confirm').click();
  const { data: until } = (await (await reported).json()) as { data: number };
  await atRoute(page, 'pvPortfolios');
  // `now()` is read after the backend has set the end date, so slightly less than three months
  // remain. The margin of 0.1 month allows for this.
  expect(until).toBeGreaterThan(timeAdj.now() + 2.9 * timeAdj.oneMon);
  expect(before - (await purse())).toBe(3n * monthly);

  // The refused portfolio was deleted.
  await expect(field(page, /^\d+_open$/)).toHaveCount(1);
  await field(page, /^\d+_open$/).click();
  // The settings show only the end of the key, in capitals: `good-key-7f3k` becomes `7F3K`.
  await expect(field(page, 'parvanta_settings_button_0')).toContainText('7F3K');
  await expect(field(page, 'parvanta_settings_button_2')).toContainText(timeAdj.dayMonthYear(until));
  const power = field(page, 'portfolio_action');
  await expect(power).toBeChecked();
  await power.click();
  await expect(power).not.toBeChecked();
  await field(page, 'parvanta_delete').click();
  await field(page, 'parvanta_delete_confirm').click();
  await expect(field(page, 'parvanta_build_portfolio')).toBeVisible();
  // Deleting neither refunds nor charges anything, so the difference is still 360 KOVA.
  expect(before - (await purse())).toBe(3n * monthly);
});

test('a payment that was not reported before the app was closed is reported later, and not paid again', async ({
  page,
  world,
}) => {
  await createWallet(page);
  const purse = await purseOf(world, page);
  const before = await purse();
  await chooseCoins(page);
  await enterKeys(page, 'good-key-7f3k');
  await atRoute(page, 'pvPortPay');
  await expect(field(page, 'parvanta_pay_confirm')).toContainText('Confirm');
  // Only the report is lost. The payment itself goes through, which the message about the
  // broadcast confirms.
  world.faults.add({ kind: 'drop', path: reports });
  await field(page, 'parvanta_pay_confirm').click();
  await expectToast(page, 'broadcasted successfully');
  await expect(field(page, 'parvanta_pay_confirm')).toContainText('Retry');
  // Now the button repeats the report and not the payment: it fails again, and the purse is down
  // by 120 KOVA, not 240.
  await field(page, 'parvanta_pay_confirm').click();
  await expect(field(page, 'parvanta_pay_confirm')).toContainText('Retry');
  expect(before - (await purse())).toBe(monthly);

  // The reload clears the page's memory, so the report can only be made up from what the app has
  // stored.
  await page.reload();
  await unlock(page);
  await openRoute(page, 'pvPortfolios');
  await expect(field(page, /^\d+_open$/)).toBeVisible();
  // Reports failed at the unlock and at this visit. The next visit can report.
  world.faults.clear();
  const reported = page.waitForResponse((answer) => answer.url().endsWith(reports));
  // Leaves the list first, so that opening it again counts as a new visit and triggers the report.
  await openRoute(page, 'appScreen');
  await openRoute(page, 'pvPortfolios');
  const { data: until } = (await (await reported).json()) as { data: number };
  await field(page, /^\d+_open$/).click();
  await expect(field(page, 'parvanta_settings_button_2')).toContainText(timeAdj.dayMonthYear(until));
  expect(before - (await purse())).toBe(monthly);
});
