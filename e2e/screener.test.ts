/*
 * Follows the coin screener from filtering the list and reading a verdict to buying a review for a
 * coin that has none. The tests that pay share one path: openRequest narrows the list to one
 * unscreened coin and opens its request, pay confirms it, and received reads the fees from the
 * chain. Comparing that balance before and after shows whether money moved, and how often.
 * Verdicts fall due by the world's clock, which the tests move forward instead of waiting.
 */
import type { Locator, Page } from '@playwright/test';
import { madeUpAddresses } from '../local/backend/madeUp.ts';
import type { World } from '../local/world.ts';
import { toCoin } from '../src/foundation/format/units.ts';
import { atRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { createWallet, field, restart, retry } from './support/wallet.ts';

/**
 * A row carries either a numbered id or halal_token. Both are matched, or a count such as 20 could
 * come out one short.
 */
const coins = (page: Page) => field(page, /^(coins_button_\d+|halal_token)$/);

/** Returns the variables of all searches in the list of coins since the last call. */
function watchSearches(page: Page) {
  const searches: object[] = [];
  page.on('request', (request) => {
    // For any request that isn't GraphQL this yields an empty object, so the query becomes '' and
    // the condition below is false.
    const { query = '', variables } = (request.url().endsWith('/graphql') ? request.postDataJSON() : {}) as {
      query?: string;
      variables?: { pageSize?: number };
    };
    // The field and the page size together single out searches of the full list. Other GraphQL
    // requests of the page are ignored.
    if (query.includes('percent_change_60d') && variables?.pageSize === 20) searches.push(variables);
  });
  // splice(0) returns the collected entries and empties the array at once, so each check sees only
  // the searches made since the one before.
  return () => searches.splice(0);
}

test('coins can be found by name, chain or verdict, and show the reasons for it', async ({ page }) => {
  await createWallet(page);
  const box = field(page, /^(screened_coins_button_\d+|halal_token)$/);
  await expect(box).toHaveCount(10);
  for (const verdict of ['Halal', 'Non Compliant', 'Debatable', 'Not Screened'])
    await expect(box.filter({ hasText: verdict }).first()).toBeAttached();

  // Listening has to start before the click, or the first search could be missed.
  const searches = watchSearches(page);
  await field(page, 'halal_view_all').click();
  await expect(coins(page)).toHaveCount(20);
  expect(searches()).toEqual([{ pageNum: 0, pageSize: 20 }]);

  await field(page, 'input_field_main_list_search').fill('eth');
  await expect(coins(page).first()).toContainText('ETH');
  // The new text has to start again at page 0, with one request and no repeats.
  expect(searches()).toEqual([{ pageNum: 0, pageSize: 20, search: 'eth' }]);
  await field(page, 'input_field_main_list_search').fill('');
  await field(page, 'token_status_dropdown').click();
  // The same words can also stand in the rows of the list, so the last match in the document is
  // taken.
  await page.getByText('Non Compliant').last().click();
  await expect(coins(page)).toHaveText([/LOTTO/, /LEVRA/]);
  await field(page, 'chain_filter_dropdown').click();
  await field(page, 'chain_60').click();
  // The chain filter works on top of the verdict: of LOTTO and LEVRA, only LEVRA remains. The
  // click below relies on this, since Playwright refuses to click a locator that matches several
  // elements.
  await expect(coins(page)).toHaveText([/LEVRA/]);

  await coins(page).click();
  await atRoute(page, 'halalTokenDetails');
  await expect(field(page, 'coin_status')).toHaveText('Non Compliant');
  await expect(field(page, 'coin_review')).toContainText('riba');
  await expect(field(page, 'button_Buy')).toBeDisabled();
});

/** Total screening fees received so far, in KOVA. */
async function received(world: World): Promise<string> {
  const kova = world.tokens.find(({ symbol, chainId }) => symbol === 'KOVA' && chainId === 56);
  // Gives whole coins as a decimal string, so callers convert it with Number before they
  // calculate.
  return toCoin(await world.balance(56, madeUpAddresses('screening fees', false).evm, kova?.address), kova?.decimals);
}

const confirm = (page: Page) => field(page, 'request_confirm');

/** A press is ignored while new balances renew the fee, so try again. */
async function pay(page: Page, outcome: Locator): Promise<void> {
  // A failed click is swallowed, so the outcome alone decides whether a round succeeded. Otherwise
  // a press that paid, but whose result came late, would make the next round fail on the missing
  // button.
  await retry(async (timeout) => {
    // After a press that counted, the button is gone.
    await confirm(page)
      .click({ timeout })
      .catch(() => undefined);
    await expect(outcome).toBeVisible({ timeout });
  });
}

/**
 * Has to start on a screen that shows halal_view_all, with a search text that leaves one
 * unscreened coin.
 */
async function openRequest(page: Page, coin: string): Promise<void> {
  await field(page, 'halal_view_all').click();
  await field(page, 'input_field_main_list_search').fill(coin);
  await field(page, 'token_status_dropdown').click();
  await page.getByText('Not Screened').last().click();
  // Waits until both filters have taken effect, so that the click can't hit a row of the earlier
  // list.
  await expect(coins(page)).toHaveCount(1);
  await coins(page).click();
  await field(page, 'rescreening_req_btn').click();
  await atRoute(page, 'halalRescreeningRequest');
}

test('a review of an unscreened coin can be bought', async ({ page, world }) => {
  // It stops the prices, and the minute that a review takes.
  world.clock.stop(true);
  await createWallet(page);
  await openRequest(page, 'tamra');
  await page.keyboard.press('Escape');
  await atRoute(page, 'halalTokenDetails');
  await field(page, 'historical_prices_1y').click();
  await expect(field(page, 'chart_loading')).toHaveCount(0);
  await field(page, 'dual_colour_chart').click({ position: { x: 200, y: 60 } });
  await expect(field(page, 'chart_time')).toHaveText(/^20\d\d-/);

  await field(page, 'rescreening_req_btn').click();
  await field(page, 'input_field_request_reason').fill('Are dates halal?');
  await expect(field(page, 'request_payment')).toContainText('KOVA');
  await expect(confirm(page)).toBeEnabled();
  // The lookbehind leaves out the label: "KOVA 12.5" gives "12.5". Without a match the price is
  // '', which Number turns into 0.
  const [price = ''] = /(?<=KOVA )[\d.]+/.exec((await field(page, 'request_payment').innerText()) ?? '') ?? [];
  // Read just before the press, so that the difference afterwards is this payment alone.
  const before = Number(await received(world));
  await pay(page, field(page, 'requests_button_0'));
  await expect(field(page, 'requests_button_0')).toContainText('In Review');
  // The sums are floating-point numbers, so they are compared to six decimals and not for
  // equality.
  expect(Number(await received(world))).toBeCloseTo(before + Number(price), 6);

  // The open screen shows the verdict once it arrives.
  world.clock.advance(61_000);
  await expect(field(page, 'requests_button_0')).toContainText('Reviewed');
  await field(page, 'back_button_pressed').click();
  await field(page, 'halal_request_history').click();
  await field(page, 'requests_button_0').click();
  await expect(field(page, 'request_status')).toContainText('Reviewed');
  await expect(field(page, 'request_coin')).toContainText('Halal');
  await expect(field(page, 'request_reason')).toHaveText('Are dates halal?');
});

test('if the report of a payment fails, only the report is repeated', async ({ page, world }) => {
  await createWallet(page);
  // Only the report to the backend is refused. The payment itself still reaches the chain, which
  // is why pay waits here for the retry button and not for an entry in the list of requests.
  world.faults.add({ kind: 'refuse', field: 'ScreeningRequestPaymentUpdate', body: { message: 'Busy' } });
  const before = Number(await received(world));
  await openRequest(page, 'badiya');
  // The wait for the message starts before the press, because the toast may be gone again by the
  // time pay returns.
  const told = expectToast(page, 'broadcasted successfully');
  await Promise.all([told, pay(page, field(page, 'request_retry'))]);
  const paid = Number(await received(world));
  expect(paid).toBeGreaterThan(before);

  // The unreported payment has to survive a restart: the same coin then offers the retry and not a
  // new payment.
  await restart(page);
  await openRequest(page, 'badiya');
  await expect(field(page, 'request_retry')).toBeVisible();
  // The refusal is still in force, so this press can't complete the report. The history opens only
  // after the fault is cleared, with no further press.
  await field(page, 'request_retry').click();
  await expectToast(page, 'broadcasted successfully');
  // The report is also repeated without a press.
  world.faults.clear();
  await atRoute(page, 'halalRescreeningHistory');
  await expect(field(page, 'requests_button_0')).toContainText('BADIYA');
  // Moves 61 seconds on, just past the minute that a review takes, so the verdict is there when
  // the coin's screen returns.
  world.clock.advance(61_000);
  await page.keyboard.press('Escape');
  await atRoute(page, 'halalTokenDetails');
  await expect(field(page, 'coin_status')).toHaveText('Halal Verified');
  // Strict equality: neither the restart, the press nor the automatic repeat may have paid a
  // second fee.
  expect(Number(await received(world))).toBe(paid);
});
