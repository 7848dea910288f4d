/*
 * Drives the swap screens against the local world: a swap over two chains, the form after a swap,
 * competing quotes and lost requests. Three of the tests install Playwright's clock before the app
 * loads and then jump ahead, so that polling and expiry take no real time. Two of these jump
 * through createSkip, which has to watch requests from the start and therefore comes before
 * openSwap. Results are compared with balances on the chain where the screen alone would not prove
 * them.
 */
import type { Page, Request } from '@playwright/test';
import { atRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { storedWallets } from './support/stored.ts';
import { createWallet, field, inFront } from './support/wallet.ts';

const usdt = '0xdac17f958d2ee523a2206206994597c13d831ec7';

async function choose(page: Page, side: 'from' | 'to', token: RegExp): Promise<void> {
  await field(page, `swap_${side}_token`).click();
  await atRoute(page, 'tokensList');
  // Several tokens can match the pattern, and a click needs exactly one element, so the first is
  // taken.
  await page.locator('[data-testid^="tokens_button_"]').filter(inFront).filter({ hasText: token }).first().click();
  await atRoute(page, 'swap');
}

async function openSwap(page: Page): Promise<void> {
  await createWallet(page);
  // Waits for the balance in dollars, so that the form does not open before the wallet's holdings
  // have loaded.
  await expect(field(page, 'wallet_balance')).toContainText('$');
  await field(page, 'dashboard_swap').click();
  await atRoute(page, 'swap');
}

/** Returns a function that moves the page's clock forward, but never during a request, which would time out. */
function createSkip(page: Page): (ms: number) => Promise<void> {
  // Holds the requests that have started but not ended. Failed ones must be removed too, or the
  // set would never become empty and every skip would time out.
  const running = new Set<Request>();
  const end = (request: Request) => running.delete(request);
  page.on('request', (request) => running.add(request));
  page.on('requestfinished', end);
  page.on('requestfailed', end);
  return async (ms) => {
    // This poll runs in the test process on real time, so the page's clock does not affect it.
    await expect.poll(() => running.size).toBe(0);
    await page.clock.fastForward(ms);
  };
}

test('a swap across two chains continues in the background until it is finished', async ({ page, world }) => {
  // The app polls a swap every 30 seconds.
  await page.clock.install();
  const skip = createSkip(page);
  await openSwap(page);
  const [wallet] = await storedWallets(page);
  const address = wallet?.addressEVM ?? '';
  const kova = world.tokens.find(({ chainId, symbol }) => chainId === 56 && symbol === 'KOVA')?.address;
  // The order is used by index below: ETH and USDT on chain 1, then KOVA on chain 56.
  const held = () =>
    Promise.all([world.balance(1, address), world.balance(1, address, usdt), world.balance(56, address, kova)]);
  const [eth, dollars, kovas] = await held();

  await field(page, 'swap_from_amount').fill('0.01');
  await field(page, 'swap_start').click();
  await atRoute(page, 'SwapStatus');
  // Until the steps are there, the amounts of the quote are shown.
  const confirm = field(page, 'swap_action').filter({ hasText: 'Confirm' });
  await expect(confirm).toBeVisible();
  // Must be read before the swap is confirmed, while the amounts of the quote are still on the
  // screen. It is compared with what really arrives.
  const shown = /KOVA ([\d.]+)/.exec((await field(page, 'swap_steps').textContent()) ?? '')?.[1];
  await confirm.click();
  // Leaves the status screen on purpose, so that the remaining steps have to run without it.
  await field(page, 'back_button_pressed').click();
  await atRoute(page, 'wallet');
  const icon = field(page, 'swap_top_nav_pressed');
  await expect(icon).toBeVisible();

  await expect
    .poll(async () => {
      // Each round moves the page by one polling interval and then asks the chain, not the page,
      // whether the coins have arrived.
      await skip(30_000);
      return (await held())[2];
    })
    .toBeGreaterThan(kovas);
  const after = await held();
  // The balance counts in units of 1e-18, and the screen shows fewer digits. Comparing six
  // significant digits evens this out: 123.4567891 and 123.456789 both become 123.457.
  expect((Number(after[2] - kovas) / 1e18).toPrecision(6)).toBe(Number(shown).toPrecision(6));
  // The USDT balance ends where it began, so nothing of the swap is left behind in that token.
  expect(after[1]).toBe(dollars);
  // Three network fees: for both steps, and for the approval before the second.
  expect(Number(eth - after[0]) / 1e18).toBeCloseTo(0.01, 2);
  const count = await fetch(`${world.url}/evm/1`, {
    method: 'POST',
    body: JSON.stringify({ jsonrpc: '2.0', id: 1, method: 'eth_getTransactionCount', params: [address, 'latest'] }),
  });
  // Exactly three transactions were sent from this address on chain 1, so none was repeated in the
  // background.
  expect(await count.json()).toMatchObject({ result: '0x3' });

  // The icon stays after the coins have arrived, until the user has looked at the result.
  await expect(icon).toBeVisible();
  await icon.click();
  await skip(30_000);
  await expect(field(page, 'swap_action')).toHaveText('Done');
  await field(page, 'swap_action').click();
  await atRoute(page, 'wallet');
  await expect(field(page, 'notification_Button_Pressed')).toBeVisible();

  await field(page, 'activity_Button_Pressed').click();
  const swaps = field(page, /^history_button_\d+$/).filter({ hasText: 'Swap' });
  await expect(swaps).toContainText('-0.01 ETH');
  // The steps of one swap appear as a single entry in the history.
  await expect(swaps).toHaveCount(1);
});

test('after a swap, the form shows what is left, and Max follows it', async ({ page }) => {
  await page.clock.install();
  const skip = createSkip(page);
  await openSwap(page);
  await choose(page, 'from', /USDT/);
  await page.getByText('Max', { exact: true }).filter(inFront).first().click();
  await expect(field(page, 'swap_from_amount')).toHaveValue('350');
  await field(page, 'swap_start').click();
  await atRoute(page, 'SwapStatus');
  await field(page, 'swap_action').filter({ hasText: 'Confirm' }).click();
  await expect
    .poll(async () => {
      // One interval per round, until the status screen itself reports the end.
      await skip(30_000);
      return field(page, 'swap_action').textContent();
    })
    .toBe('Done');
  await field(page, 'back_button_pressed').click();
  await expect(page.getByText(/Balance 0$/).filter(inFront)).toBeVisible();
  // The form keeps Max as a choice, not as the number 350: with nothing left, the amount becomes
  // 0.
  await expect(field(page, 'swap_from_amount')).toHaveValue('0');
});

test('stale quotes are dropped, and a high price impact has to be accepted', async ({ page, world }) => {
  await openSwap(page);
  const received = field(page, 'swap_to_amount');
  // Disturbs the order of the answers once, so that the quote for 0.01 can arrive after the one
  // for 0.02.
  world.faults.add({ kind: 'reorder', path: '/api/swap/quote', times: 1 });
  const asked = page.waitForRequest(/swap\/quote/);
  await field(page, 'swap_from_amount').fill('0.01');
  // Makes sure that the first request is really on its way before the amount changes. Otherwise
  // there would be no stale quote to drop.
  expect(new URL((await asked).url()).searchParams.get('amount')).toBe('0.01');
  await field(page, 'swap_from_amount').fill('0.02');
  // Belongs to 0.02. A quote for 0.01 would give about half as much and not match.
  await expect(received).toHaveValue(/^14\d\./);
  await expect(field(page, 'swap_start')).toBeEnabled();

  // An amount in dollars stays the same when the coin changes.
  await field(page, 'swap_from_amount_caption').click();
  await expect(field(page, 'swap_from_amount')).toHaveValue(/^68\./);
  await choose(page, 'from', /FTM/);
  await expect(field(page, 'swap_from_amount')).toHaveValue(/^68\./);
  await expect(field(page, 'swap_from_amount_caption')).toContainText('FTM 11');
  // Switches back from dollars, so the amounts below are in the coin.
  await field(page, 'swap_from_amount_caption').click();

  await field(page, 'swap_from_amount').fill('45');
  await expect(page.getByText('This swap exceeds price impact 20%').first()).toBeVisible();
  await expect(field(page, 'swap_start')).toBeDisabled();
  await field(page, 'swap_loss_accepted').click();
  await expect(field(page, 'swap_start')).toBeEnabled();
  // Accepting the loss counts for the amount it was given for. After a change from 45 to 80 it has
  // to be given again.
  await field(page, 'swap_from_amount').fill('80');
  await expect(page.locator('#spoken')).toHaveText(/^HIGH IMPACT/);
  await expect(field(page, 'swap_start')).toBeDisabled();

  // Opened again for another coin, the screen starts with that coin.
  await field(page, 'footer_nav_wallet').click();
  await page.getByText('BNB', { exact: true }).filter(inFront).first().click();
  await field(page, 'token_swap').click();
  await expect(field(page, 'swap_from_token')).toContainText('BNB');
  // The 80 typed before must not be carried over to the other coin.
  await expect(field(page, 'swap_from_amount')).toHaveValue('');
});

test('a lost request for quotes is repeated, and the list keeps its routes while they are valid', async ({
  page,
  world,
}) => {
  await page.clock.install();
  await openSwap(page);
  const lost = { kind: 'drop', path: '/api/swap/quote' } as const;
  // The first two requests are lost and the next gets through. The six routes therefore appear
  // only if the app repeats the request by itself, twice.
  world.faults.add({ ...lost, times: 2 });
  await field(page, 'swap_from_amount').fill('0.01');
  await field(page, 'swap_routes').click();
  await atRoute(page, 'SwapRoutes');
  const routes = field(page, /^routes_button_\d+$/);
  await expect(routes).toHaveCount(6);

  // Without a number of times, every request for quotes is now lost until the faults are cleared.
  world.faults.add(lost);
  const asked = page.waitForRequest(/swap\/quote/);
  // After 58 seconds the app asks for new quotes. The 2 seconds that follow make it 60, and then
  // the old routes are no longer offered.
  await page.clock.fastForward(58_000);
  await asked;
  await expect(field(page, 'toast')).toContainText('No viable swap routes');
  await page.clock.fastForward(2000);
  await expect(page.getByText('No Data Found').filter(inFront)).toBeVisible();
  world.faults.clear();
  // Nobody presses anything here: the app keeps asking, and the list fills again once an answer
  // comes.
  await expect(routes).toHaveCount(6);
});
