/*
 * Drives the payment history in a browser against the simulated chains of `world`. One scenario
 * makes a single payment while blocks are held back, and follows its row from pending to
 * confirmed, then to its receipt, PDF and explorer page. The other funds a new wallet until the
 * list outgrows one page, then narrows it by direction, token and dates. Both read rows through
 * `payments`, a locator that is resolved anew at each use and so follows the list as it changes.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { formatDate } from '../src/foundation/display.ts';
import { atRoute, openRoute } from './support/app.ts';
import { friend, pay } from './support/pay.ts';
import { expect, test } from './support/test.ts';
import { createWallet, field, inFront, restart } from './support/wallet.ts';

/** The list rows of payments, without the date headings. */
const payments = (page: Page) =>
  page
    .locator('[data-testid^="history_button_"][role="button"]')
    .filter({ ...inFront, hasText: /Confirmed|Pending|Failed/ });

/** Test ID of a calendar day, `months` from now. */
function dayId(months: number, day: number): string {
  // The Date constructor carries months over the end of a year: in December, `months` = 1 gives
  // January of the next year, and in January, -1 gives December of the last.
  const now = new Date();
  return `day_${formatDate(new Date(now.getFullYear(), now.getMonth() + months, day).getTime())}`;
}

async function openHistory(page: Page, button = 'top_transaction_history'): Promise<void> {
  await field(page, button).click();
  await atRoute(page, 'transactionsHistory');
}

test('a payment changes from pending to confirmed on screen, and its receipt can be shared', async ({
  page,
  world,
}) => {
  const balance = field(page, 'wallet_balance');
  // Turns `$2,345.6` into 2345.6. Without text it gives NaN, which passes no comparison, so
  // polling goes on.
  const worth = async () => Number((await balance.textContent())?.replace(/[$,]/g, ''));
  await createWallet(page);
  // `before` is the mark for the later fall in worth, so it may only be read once the balance has
  // loaded.
  await expect(balance).toHaveText(/^\$2,\d{3}(\.\d)?$/);
  const before = await worth();
  // Must come before the payment, or a block could confirm it before the pending state is seen.
  await world.holdBlocks(1, true);
  await openRoute(page, 'sendtoken');
  await pay(page, '0.01', friend.evm);
  await expect(field(page, 'receipt_button_6')).toContainText('Pending');

  // The backend doesn't know the payment yet. If it were missing here, the user might pay again.
  await restart(page);
  await openHistory(page);
  const payment = payments(page).filter({ hasText: '-0.01 ETH' });
  await expect(payment).toContainText('Pending');
  // The payment is outgoing: tab 2 must leave it out and tab 1 must keep it.
  await field(page, 'history_tab_2').click();
  await expect(payment).toHaveCount(0);
  await field(page, 'history_tab_1').click();
  await expect(payment).toContainText('Pending');
  await world.holdBlocks(1, false);
  await world.mine(1);
  await expect(payment).toContainText('Confirmed');
  // Prices change meanwhile, but by less than a tenth of this.
  await expect.poll(worth).toBeLessThan(before - 30);

  await payment.click();
  await atRoute(page, 'transactiondetail');
  await expect(field(page, 'receipt_button_6')).toContainText('ETH 0.01');
  await expect(field(page, 'receipt_button_6')).toContainText('Confirmed');
  await expect(field(page, 'receipt_button_8')).toContainText(/Transaction Fee.*\$0\.\d/);

  // The wait starts before the click, since an event that fires earlier would be missed.
  const download = page.waitForEvent('download');
  await field(page, 'receipt_share').click();
  const file = await download;
  expect(file.suggestedFilename()).toMatch(/^ETH_Transaction_0x\w{3}\.{3}\w{5}\.pdf$/);
  // With latin1, each byte becomes one character, so this compares the first five bytes even
  // though the rest is binary.
  expect((await readFile(await file.path(), 'latin1')).slice(0, 5)).toBe('%PDF-');

  await field(page, 'receipt_explorer').click();
  await expect(page.frameLocator('iframe').getByText('Confirmed')).toBeVisible();
  const outside = page.waitForEvent('popup');
  await field(page, 'page_open_outside').click();
  await expect((await outside).getByText('Confirmed')).toBeVisible();
  await field(page, 'page_close').click();
  await atRoute(page, 'transactiondetail');
});

test('the history has infinite scrolling, and filters for direction, token and dates', async ({ page, world }) => {
  await page.goto('/');
  // Set up before the wallet exists, so that the request can't be missed. Its query supplies the
  // address to fund below.
  const asked = page.waitForRequest(/transaction\/history/);
  await createWallet(page);
  await openHistory(page);
  const [own] = JSON.parse(new URL((await asked).url()).searchParams.get('walletAddresses') ?? '[]');
  for (let count = 0; count < 5; count++) await world.fundEvm(56, own.walletAddress, 10n ** 15n);
  await field(page, 'back_button_pressed').click();
  await openHistory(page);

  // Exactly 15 rows means that only the first page is loaded. More rows after the scroll prove
  // that another page was fetched.
  await expect(payments(page)).toHaveCount(15);
  const scrollTo = (top: number) =>
    field(page, 'frame_scroll').evaluate((element, place) => void (element.scrollTop = place), top);
  await scrollTo(10_000);
  await expect.poll(() => payments(page).count()).toBeGreaterThan(15);

  await scrollTo(0);
  // This wallet has only received coins, so the tab for outgoing payments is empty.
  await field(page, 'history_tab_1').click();
  await expect(page.getByText('No recent transactions')).toBeVisible();
  await field(page, 'history_tab_2').click();

  await field(page, 'history_filter_token').click();
  await field(page, 'input_field_main_list_search').fill('KOVA');
  await page.locator('[data-testid^="tokenSymbol_"]', { hasText: 'KOVA' }).click();
  await field(page, 'history_filter_apply').click();
  await expect(payments(page)).toHaveCount(1);
  await expect(payments(page)).toContainText('750 KOVA');
  await expect(field(page, 'history_filter_token')).toContainText('KOVA (');

  await field(page, 'history_filter_date').click();
  await field(page, 'calendar_previous').click();
  await field(page, dayId(-1, 1)).click();
  await field(page, dayId(-1, 2)).click();
  await field(page, 'history_filter_apply').click();
  await expect(page.getByText('No recent transactions')).toBeVisible();
  await field(page, 'history_filter_date').click();
  // Two steps lead from the previous month, where the last range lies, to the next one. The range
  // must then reach past today, because the payment is listed again.
  await field(page, 'calendar_next').click();
  await field(page, 'calendar_next').click();
  await field(page, dayId(1, 1)).click();
  await field(page, 'history_filter_apply').click();
  await expect(payments(page)).toHaveCount(1);
});
