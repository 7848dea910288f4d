/*
 * Buys gift cards in the app against the local world and, in the first three tests, checks the
 * store's balance on the chain: it must rise by the price of one order, whatever fails afterwards.
 * The critical moment lies between the payment and its report to the store, so faults are put on
 * the path of that report. The order of calls matters: createWallet stores the secret that tillOf
 * needs, and the balance is read once before the order as the base for later comparisons.
 */
import type { KestroOrder } from '../src/foundation/records/store.ts';
import type { Page } from '@playwright/test';
import type { World } from '../local/world.ts';
import { fromCoin } from '../src/foundation/format/units.ts';
import type { FamilyAddresses } from '../src/foundation/types.ts';
import { atRoute, openRoute } from './support/app.ts';
import { storedTexts } from './support/stored.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { createWallet, field, retry, unlock } from './support/wallet.ts';

const reports = '/api/kova/store/payment/update';

/** Returns a function that reads the store's balance of USDT on Solana. */
async function tillOf(world: World, page: Page): Promise<() => Promise<bigint>> {
  const { userRegisterData = '{}' } = await storedTexts(page);
  // The secret is cut out of the stored text by a pattern, without parsing the rest. It exists
  // only after the wallet has been registered.
  const authorization = /"callSecret":"([^"]+)"/.exec(userRegisterData)?.[1] ?? '';
  const answer = await fetch(`${world.url}/api/kova/store/receiver/wallets`, { headers: { authorization } });
  const { data } = (await answer.json()) as { data: { receiverWallets: FamilyAddresses } };
  const mint = world.tokens.find(({ chainId, symbol }) => chainId === 101 && symbol === 'USDT')?.address;
  // The address and the token are looked up once, but each call reads the balance anew. That makes
  // the function usable before and after a payment.
  return () => world.balance(101, data.receiverWallets.svm ?? '', mint);
}

/** From the store's start screen to the order summary of a card for AED 20. */
async function chooseCoffee(page: Page, paidWith: RegExp): Promise<void> {
  await openRoute(page, 'kestro');
  await field(page, 'kova_store_gift_cards').click();
  await field(page, /^kestro_product_/)
    .filter({ hasText: 'Dawarro Coffee' })
    .click();
  await atRoute(page, 'tokensList');
  await field(page, /^tokens_button_/)
    .filter({ hasText: paidWith })
    .click();
  await atRoute(page, 'kestroorderdetail');
}

/** The same, paid with USDT on Solana. Returns the order. */
async function orderCoffee(page: Page): Promise<KestroOrder> {
  // The wait starts before the screens are opened, because the order is priced on the way to the
  // summary and its response could otherwise be missed.
  const priced = page.waitForResponse((answer) => answer.url().endsWith('/store/gift/card/order'));
  await chooseCoffee(page, /^USDT.*SOL/);
  const { data } = (await (await priced).json()) as { data: { order: KestroOrder } };
  return data.order;
}

/**
 * Converts the order's cost to the units in which the balance is counted. Fractions are rounded
 * up, and BigInt would throw on them: if fromCoin gives 5446000.2, the division gives 5446.0002
 * and the result is 5447.
 */
const unitsOf = ({ orderCost }: KestroOrder): bigint => BigInt(Math.ceil(Number(fromCoin(orderCost, 9)) / 1000));

test('buys a card with USDT on Solana, and shows its PIN', async ({ page, world }) => {
  await createWallet(page);
  const till = await tillOf(world, page);
  const before = await till();
  const order = await orderCoffee(page);
  await field(page, 'store_order_confirm').click();
  await atRoute(page, 'kestrohistory');
  await expect(field(page, 'store_order_button_0')).toContainText('Dawarro Coffee');
  // The money has already moved when the history opens, while the order may still be in progress.
  expect(await till()).toBe(before + unitsOf(order));

  // The list updates by itself (polling).
  await expect(field(page, 'store_order_button_0')).toContainText('Done');
  await field(page, 'store_order_button_0').click();
  await expect(field(page, 'store_order_status')).toContainText('Done');
  await field(page, 'store_order_terms').click();
  await expect(field(page, 'store_card_pin')).toContainText(/\d{4}$/);
  // Looking at the order and its PIN must not cost anything, so the balance is the same as right
  // after the purchase.
  expect(await till()).toBe(before + unitsOf(order));
});

test('a payment that was not reported before the app was closed is reported later, and not paid again', async ({
  page,
  world,
}) => {
  await createWallet(page);
  const till = await tillOf(world, page);
  const before = await till();
  const order = await orderCoffee(page);
  // The payment itself goes through, and only the answer to its report is held back.
  world.faults.add({ kind: 'delay', path: reports });
  const reported = page.waitForRequest((request) => request.url().endsWith(reports));
  await field(page, 'store_order_confirm').click();
  // When this request goes out, the payment has been made. The button to confirm must then be
  // gone, or a second press could pay again.
  await reported;
  await expect(field(page, 'store_order_confirm')).toHaveCount(0);
  expect(await till()).toBe(before + unitsOf(order));

  // Closes the app in the middle of the report. The fault ends only after that, so the old page is
  // gone before the store answers normally.
  await page.reload();
  world.faults.clear();
  await unlock(page);
  await openRoute(page, 'kestrohistory', { routeFrom: 'kestroproducts' });
  // The store finds its country even if it wasn't opened from the launcher.
  await expect(field(page, 'select_country')).toContainText('AE');
  await expect(field(page, /^store_order_button_/).filter({ hasText: 'Dawarro Coffee' })).toHaveCount(1);
  // Leaving for the store and coming back opens the history afresh each time. The wait for Done
  // doubles with each attempt: 2 seconds, then 4, then 8.
  await retry(async (timeout) => {
    await openRoute(page, 'kestro');
    await openRoute(page, 'kestrohistory', { routeFrom: 'kestroproducts' });
    await expect(field(page, 'store_order_button_0')).toContainText('Done', { timeout });
  });
  expect(await till()).toBe(before + unitsOf(order));
});

test('if the store refuses the report of a payment, only the report can be repeated, and an item out of stock can’t be paid', async ({
  page,
  world,
}) => {
  await createWallet(page);
  const till = await tillOf(world, page);
  const before = await till();
  const order = await orderCoffee(page);
  // The refusal is in the body, while the HTTP status is 200. An app that looked only at the HTTP
  // status would take the report as accepted. Without a number of times, the fault lasts until it
  // is cleared.
  world.faults.add({ kind: 'refuse', path: reports, status: 200, body: { status: 500, data: null } });
  await field(page, 'store_order_confirm').click();
  await expectToast(page, 'Order Placement Error');
  await expect(field(page, 'store_order_confirm')).toHaveCount(0);

  // This also holds after a restart, and with another payment token.
  await page.reload();
  await unlock(page);
  // Chooses the same card with another token. The paid order must be recognised by what was
  // bought, not by how it was paid.
  await chooseCoffee(page, /^KOVA/);
  await expect(field(page, 'store_order_retry')).toBeVisible();
  // The open order still names the token of the real payment, not the one chosen just now.
  await expect(field(page, /^store_order_button_/).filter({ hasText: 'Payment' })).toContainText('USDT');
  // The fault is still active, so this press fails as well and shows the toast a second time.
  await field(page, 'store_order_retry').click();
  await expectToast(page, 'Order Placement Error');
  // The report is also repeated without a press.
  world.faults.clear();
  await atRoute(page, 'kestrohistory');
  expect(await till()).toBe(before + unitsOf(order));

  // The bought card is available even if some details of the order can't be loaded.
  await expect(field(page, 'store_order_button_0')).toContainText('Done');
  // Limited to GET, so that placing an order on the same path would still work.
  world.faults.add({ kind: 'drop', path: '/api/store/gift/card/order', method: 'GET' });
  // Fails once only: the first attempt to get the card gives the toast, and a later one brings the
  // PIN.
  world.faults.add({ kind: 'refuse', path: '/api/store/gift/card/redeem', status: 502, body: 'Bad gateway', times: 1 });
  await field(page, 'store_order_button_0').click();
  await field(page, 'store_order_terms').click();
  await expectToast(page, 'Unavailable');
  await expect(field(page, 'store_card_pin')).toContainText(/\d{4}$/);
  world.faults.clear();

  await openRoute(page, 'kestro');
  await field(page, 'kova_store_gift_cards').click();
  await field(page, /^kestro_product_/)
    .filter({ hasText: 'Qandila Lamps' })
    .click();
  await field(page, 'store_item_0').click();
  await field(page, 'store_item_select').click();
  await field(page, /^tokens_button_/)
    .filter({ hasText: /^USDT.*SOL/ })
    .click();
  // The item is refused before any payment, which the unchanged balance below confirms.
  await expectToast(page, 'Out of stock');
  await expect(field(page, 'store_order_retry')).toBeVisible();
  expect(await till()).toBe(before + unitsOf(order));
});

test('a card whose value was typed in dollars is not sold twice when the exchange rate has moved', async ({
  page,
  world,
}) => {
  await createWallet(page);
  // Goes up to the summary with an amount in dollars; the press on the unit comes before the
  // amount is typed. It starts from the store's first screen, so it can be called repeatedly.
  const chooseBooks = async (dollars: string) => {
    await openRoute(page, 'kestro');
    await field(page, 'kova_store_gift_cards').click();
    await field(page, /^kestro_product_/)
      .filter({ hasText: 'Kitabra Books' })
      .click();
    await field(page, 'store_unit').click();
    await field(page, 'store_amount').fill(dollars);
    await field(page, 'store_amount_next').click();
    await atRoute(page, 'kestroorderdetail');
  };
  // Leaves the first order paid but not accepted by the store, which is the state that the rest of
  // the test needs.
  world.faults.add({ kind: 'refuse', path: reports, status: 200, body: { status: 500, data: null } });
  await chooseBooks('25');
  await field(page, 'store_order_confirm').click();
  await expect(field(page, 'store_order_retry')).toBeVisible();

  // From here on the store gives another rate, while reports are still refused.
  world.faults.add({
    kind: 'refuse',
    path: '/api/kova/store/fx',
    status: 200,
    body: { status: 200, data: { rate: 3.7 } },
  });
  // Another value is a new order and may be paid. This shows that the block does not cover the
  // whole product.
  await chooseBooks('30');
  await expect(field(page, 'store_order_confirm')).toBeEnabled();
  // The same 25 dollars must lead back to the open order, although the rate has changed since.
  // Comparing only converted amounts could miss it.
  await chooseBooks('25');
  await expect(field(page, 'store_order_retry')).toBeVisible();
});
