/*
 * Checks what the home and wallet screens show while data is cached, loading, missing, hidden or
 * very large. Before each test the prices are stopped and a wallet is created, and the test begins
 * once its full balance is visible. Observers inside the page record what appears even for a
 * moment, which a check after the fact would miss. Faults in `world` delay, drop or reorder the
 * answers of the services, while page routes rewrite the replies themselves. Several tests restart
 * the app to see what comes back from storage.
 */
import type { Locator, Page } from '@playwright/test';
import type { AllUserTokens } from '../src/foundation/types.ts';
import { atRoute, openRoute } from './support/app.ts';
import { storedTexts, storedWallets, storeText } from './support/stored.ts';
import { expect, test } from './support/test.ts';
import { createWallet, field, followLater, inFront, restart } from './support/wallet.ts';

/**
 * Serves both as the path for faults and as part of the URL pattern for page routes.
 */
const balances = '/api/user/token';
/** Paths of all services, without the app itself. */
const services = ['/api', '/graphql', '/evm', '/solana', '/bitcoin', '/outside', '/relay'];
/** Value of the coins that a new wallet gets. It appears once the previous figure has faded out. */
const worth = /^\$2,4\d\d(\.\d)?$/;
const rows = (page: Page) => field(page, /^holdings_button_\d+$/);

/** Records every balance that the banner shows. */
function watchFigures(): void {
  // Holds the shown texts in order. Empty texts and direct repeats are skipped, but a figure that
  // returns later is listed again: A, A, B, A gives A, B, A.
  const figures: string[] = [];
  // Placed on the global object because the test reads it later through a separate evaluate call.
  Object.assign(globalThis, { figures });
  new MutationObserver(() => {
    const text = document.querySelector('[data-testid="wallet_balance"]')?.textContent;
    if (text && text !== figures.at(-1)) figures.push(text);
  }).observe(document, { subtree: true, childList: true, characterData: true });
}
const seenFigures = (page: Page) => page.evaluate(() => Reflect.get(globalThis, 'figures') as string[]);

/** Records whether the portfolio banner appears while the user is looking. */
function watchBanner(): void {
  // Unlike the figures, this is installed by a single evaluate call in the running page. It has to
  // be repeated after a reload.
  Object.assign(globalThis, { hasPushed: false });
  new MutationObserver(() => {
    if (document.querySelector('[data-testid="portfolio_banner"]')) Object.assign(globalThis, { hasPushed: true });
  }).observe(document, { subtree: true, childList: true });
}

/**
 * Taps near the corner of the banner instead of its middle. On the wallet screen itself the same
 * tap opens the list of wallets, so this helper is meant for the dashboard.
 */
async function openWallet(page: Page): Promise<void> {
  await field(page, 'wallet_banner').click({ position: { x: 20, y: 20 } });
  await atRoute(page, 'wallet');
}

test.beforeEach(async ({ page, world }) => {
  // Stop the prices, so that a figure only changes for another reason.
  world.clock.stop(true);
  // An init script runs in documents loaded after it was added, so it comes before the wallet is
  // created. It runs again at every later load and then starts an empty list.
  await page.addInitScript(watchFigures);
  await createWallet(page);
  // Waiting for the final figure keeps the first loading phase out of the tests.
  await expect(field(page, 'wallet_balance')).toHaveText(worth);
});

test('after a restart all data is shown at once, online and offline', async ({ page, world }) => {
  // The texts read from here on are the expected values for both restarts. The stopped prices make
  // an exact comparison possible.
  const figure = (await field(page, 'wallet_balance').textContent()) ?? '';
  const change = await field(page, 'wallet_change').textContent();
  await openWallet(page);
  await expect(rows(page).first()).toContainText('KOVA');
  const held = await rows(page).allTextContents();
  // Guards against comparing two nearly empty lists, which would prove little.
  expect(held.length).toBeGreaterThan(10);
  const payments = field(page, /^history_button_\d+$/);
  await field(page, 'activity_Button_Pressed').click();
  // The eleventh payment with a dollar amount shows that the history is loaded and priced before
  // its texts are taken as the reference.
  await expect(payments.nth(10)).toContainText(/\$\d/);
  const paid = await payments.allTextContents();

  for (const isOnline of [true, false]) {
    // The faults are added in the second round only, so the first restart can still reach the
    // services. Offline, everything has to come from storage.
    if (!isOnline) for (const path of services) world.faults.add({ kind: 'drop', path });
    await restart(page);
    await expect(field(page, 'wallet_change')).toHaveText(change ?? '');
    await openWallet(page);
    await expect(rows(page)).toHaveCount(held.length);
    // The list began anew with the restart. One single entry means that no placeholder, zero or
    // older total was shown before the right figure.
    expect(await seenFigures(page)).toEqual([figure]);
    expect(await rows(page).allTextContents()).toEqual(held);
    await field(page, 'activity_Button_Pressed').click();
    // Given a list, this compares the number of rows and their order as well as their texts.
    await expect(payments).toHaveText(paid);
  }
});

test('cached coins are shown at once, and the layout doesn’t shift', async ({ page, world }) => {
  const coins = field(page, 'halal_coins');
  await expect(coins).toContainText('BTC');
  // Both answers are still outstanding when the coins are checked after the restart, so BTC can
  // only come from the cache.
  world.faults.add({ kind: 'delay', field: 'CryptoInsights' });
  world.faults.add({ kind: 'delay', field: 'GetPortfolios' });
  await restart(page);
  await expect(coins).toContainText('BTC');
  await page.evaluate(watchBanner);

  // The wait begins before the faults are cleared, since the answer could otherwise pass
  // unnoticed.
  const portfolios = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('GetPortfolios')),
  );
  world.faults.clear();
  // Waits for the whole body, not just the headers, so the app has had the data delivered before
  // the test leaves the dashboard.
  await (await portfolios).finished();
  await openWallet(page);
  // The late answer must not push a banner into the layout in front of the user. It appears on the
  // next visit to the dashboard.
  expect(await page.evaluate(() => Reflect.get(globalThis, 'hasPushed'))).toBe(false);
  await field(page, 'footer_nav_dash').click();
  await expect(field(page, 'portfolio_banner')).toBeVisible();
});

test('a notice shows while the phone is offline', async ({ page, context }) => {
  const notice = field(page, 'top_notice');
  // Switches the browser itself offline, unlike the dropped requests in the restart test.
  await context.setOffline(true);
  await expect(notice).toHaveText('Offline');
  await context.setOffline(false);
  await expect(notice).toBeHidden();
});

test('hidden balances stay hidden, but not in the list of wallets', async ({ page }) => {
  await field(page, 'toggle_balance').click();
  await expect(field(page, 'hidden_balance').locator('img')).toHaveCount(5);
  await restart(page);
  await openWallet(page);
  await expect(field(page, 'hidden_balance')).toBeVisible();
  await expect(rows(page).first()).toContainText('KOVA');
  await expect(rows(page).first()).not.toContainText('750');
  // The figure hasn't been in the page since the restart, not even for a moment before the hidden
  // state was read from storage.
  expect(await seenFigures(page)).toEqual([]);

  await field(page, 'wallet_banner').click({ position: { x: 20, y: 20 } });
  // The list of wallets still shows amounts, which the user needs to tell the wallets apart by
  // value.
  await expect(field(page, 'wallet_0')).toContainText('$2,4');
  await field(page, 'wallets_close').click();
  await field(page, 'toggle_balance').click();
  await expect(field(page, 'wallet_balance')).toHaveText(worth);
});

test('a wallet never shows the coins of another one while its own are loading', async ({ page, world }) => {
  await openWallet(page);
  await expect(rows(page).first()).toContainText('KOVA');
  // Holds back the balances of the second wallet only, because the first one has finished loading.
  // This keeps the loading state on screen for the checks.
  world.faults.add({ kind: 'delay', path: balances });
  await field(page, 'add_wallet').click();
  await field(page, 'arrow_button_Create').click();
  await followLater(page);
  await expect(field(page, 'wallet_banner')).toContainText('Wallet 2');
  await expect(field(page, 'wallet_balance')).toHaveText('...');
  await expect(page.getByText('Loading...').filter(inFront)).toBeVisible();
  // The rows of the first wallet must be gone, not merely joined by a loading text.
  await expect(page.getByText('KOVA').filter(inFront)).toHaveCount(0);

  world.faults.clear();
  await expect(rows(page).first()).toContainText('KOVA');
  await expect(field(page, 'wallet_balance')).toHaveText(worth);

  await field(page, 'wallet_banner').click({ position: { x: 20, y: 20 } });
  // The total adds both wallets: for example $2,420 twice gives $4,840.
  await expect(field(page, 'total_balance')).toContainText('$4,8');
  await field(page, 'wallet_0').click();
  await expect(field(page, 'wallet_banner')).toContainText('Wallet 1');
  await expect(rows(page).first()).toContainText('KOVA');
});

test('Back closes an open sheet first, then the screen, and so does the browser’s own button', async ({ page }) => {
  const sheet = field(page, 'popup_backdrop');
  const escape = () => page.keyboard.press('Escape');
  // Runs the same path with the Escape key and with the history of the browser. The first step
  // back closes the sheet and keeps the route, the second one leaves the screen.
  for (const goBack of [escape, () => page.goBack()]) {
    await openWallet(page);
    await field(page, 'wallet_send').click();
    await atRoute(page, 'sendtoken');
    await field(page, 'wallet_banner').click();
    await expect(sheet).toBeVisible();
    await goBack();
    await expect(sheet).toBeHidden();
    await atRoute(page, 'sendtoken');
    await goBack();
    await atRoute(page, 'wallet');
    // Returns to the dashboard, where openWallet can start the next round.
    await openRoute(page, 'appsDashboard');
  }
  // Dialogs only close with their own buttons.
  await field(page, 'footer_nav_settings').click();
  await field(page, 'settings_help').click();
  // Nothing may happen here. If Escape closed the dialog, its close button would be missing below,
  // and if it went back, the route would no longer be 'settings'.
  await escape();
  await field(page, 'support_close').click();
  await atRoute(page, 'settings');
});

test('filters the coins by chain, also for Bitcoin', async ({ page }) => {
  await openWallet(page);
  // Counted before filtering, to prove that 'chain_all' brings every row back.
  const all = await rows(page).count();
  await field(page, 'chain_filter_dropdown').click();
  await field(page, 'chain_0').click();
  await expect(rows(page)).toHaveCount(1);
  await expect(rows(page)).toContainText('BTC');
  await field(page, 'chain_filter_dropdown').click();
  await field(page, 'chain_all').click();
  await expect(rows(page)).toHaveCount(all);
});

test('a wallet with 1,000 tokens renders only visible rows, and can be searched', async ({ page }) => {
  // Lets the real request through and changes only its reply, so the rest of the data keeps the
  // shape that the app expects.
  await page.route(`**${balances}?*`, async (route) => {
    const response = await route.fetch();
    const reply = (await response.json()) as { data: AllUserTokens };
    const [wallet] = reply.data.userWalletsTokens;
    const [token] = wallet?.userEnabledTokens ?? [];
    // Copies the first token 1,000 times. Each copy gets its own id and symbol, and a balance
    // equal to its index, which gives the rows a known order by value.
    const userEnabledTokens = Array.from({ length: 1000 }, (_, id) => ({
      ...token,
      id,
      symbol: `T${id}`,
      bal: `${id}`,
    }));
    await route.fulfill({
      json: { ...reply, data: { ...reply.data, userWalletsTokens: [{ ...wallet, userEnabledTokens }] } },
    });
  });
  await restart(page);
  await openWallet(page);
  // All copies share one price, so the largest balance, 999, comes first and T0 last.
  await expect(rows(page).first()).toContainText('T999');
  expect(await rows(page).count()).toBeLessThan(80);
  // The browser limits scrollTop to the largest possible value, so this reaches the end without
  // any calculation.
  await field(page, 'frame_scroll').evaluate((element) => (element.scrollTop = element.scrollHeight));
  await expect(field(page, 'holdings_button_999')).toBeInViewport();
  await field(page, 'frame_scroll').evaluate((element) => (element.scrollTop = 0));
  await field(page, 'holdings_search').click();
  await field(page, 'input_field_main_list_search').fill('t77');
  // T77 and T770 to T779 make 11 matches. The lower-case input also shows that case is ignored.
  await expect(rows(page)).toHaveCount(11);
});

test('tokens and NFTs without a name don’t break the lists', async ({ page }) => {
  await page.route(`**${balances}?*`, async (route) => {
    const response = await route.fetch();
    const reply = (await response.json()) as { data: AllUserTokens };
    // Strips the first token of every wallet. For a wallet without tokens the values go to a
    // throwaway object.
    for (const { userEnabledTokens } of reply.data.userWalletsTokens)
      Object.assign(userEnabledTokens[0] ?? {}, { symbol: null, name: null, logoURI: null, price: null });
    await route.fulfill({ json: reply });
  });
  // Covers three cases: an entry that is null, one with empty fields, and a proper one that must
  // still be shown after them.
  await page.route('**/api/supported/addresses/nfts?*', (route) =>
    route.fulfill({
      json: {
        status: 200,
        data: { nfts: [null, { name: null, tokenMetadata: null }, { name: 'Kaaba', tokenType: 'ERC721' }] },
      },
    }),
  );
  // The second start shows cached data.
  for (let start = 1; start <= 2; start++) {
    await restart(page);
    await openWallet(page);
    // In the other tests KOVA leads the list. Without a name and a price it no longer does.
    await expect(rows(page).first()).toContainText('USDT');
    await page.getByText('NFTs', { exact: true }).filter(inFront).click();
    await expect(field(page, 'test_Kaaba')).toBeVisible();
    // The test id ends with the name of the NFT, so the nameless one is plain 'test_'. It can be
    // opened, but not sent.
    await field(page, 'test_').click();
    await expect(field(page, 'nft_send')).toBeDisabled();
  }
});

test('a token can be chosen from the wallet or from the whole catalogue', async ({ page, world }) => {
  const tokens = field(page, /^tokens_button_\d+$/);
  await openRoute(page, 'sendtoken');
  // The `isFrom` value decides where the choice leads: here back to sending, further down to
  // receiving.
  await openRoute(page, 'tokensList', { isFrom: 'fromSendToTokenSelect' });
  // The second tap of a double tap must not close the screen below, too.
  await tokens.filter({ hasText: 'KOVA' }).dblclick();
  await atRoute(page, 'sendtoken');
  await expect(field(page, 'send_token')).toContainText('KOVA');

  await openRoute(page, 'tokensList', { isFrom: 'fromReceiveToTokenSelect' });
  await expect(tokens.nth(10)).toBeVisible();
  const search = field(page, 'input_field_main_list_search');
  // Makes the answer for 'usdc' arrive after the one for 'kova'. An app that shows whatever came
  // last would then list the wrong tokens.
  world.faults.add({ kind: 'reorder', path: '/api/supported/tokens', times: 1 });
  const overtaken = page.waitForResponse(/searchValue=usdc/);
  const asked = page.waitForRequest(/searchValue=usdc/);
  await search.fill('usdc');
  // The second text may only follow once the first request is on its way, otherwise there would be
  // nothing to overtake.
  await asked;
  await search.fill('kova');
  // Waits until the outdated answer has arrived, since the check below would pass too early
  // without it.
  await overtaken;
  await expect(tokens).toHaveCount(1);
  await expect(tokens).toContainText('KOVA');
  await tokens.click();
  await atRoute(page, 'receivetoken');
});

test('on a narrow phone, nothing on the card of a wallet lies over its neighbour', async ({ page, world }) => {
  await page.setViewportSize({ width: 360, height: 800 });
  const { allWallets = '' } = await storedTexts(page);
  const address = (await storedWallets(page))[0]?.addressEVM ?? '';
  // The pattern has no global flag, so only the name of the first wallet is replaced. The long
  // name is there to press against the label beside it.
  await storeText(page, 'allWallets', allWallets.replace(/"name":"[^"]*"/, '"name":"Savings of the whole family"'));
  // The stored text is JSON, hence the inner quotes.
  await storeText(page, 'curSelected', '"IDR"');
  // 14 coins with 18 decimals, so that the total in rupiah has nine digits and makes the figure
  // wide.
  await world.fundEvm(1, address, 14n * 10n ** 18n);
  await restart(page);
  await openRoute(page, 'wallet');
  await expect(field(page, 'wallet_balance')).toHaveText(/^Rp\d{3},\d{3},\d{3}$/);
  // Returns the left and right edge of an element in page pixels, so that neighbours can be
  // compared.
  const edges = async (part: Locator) => {
    const { x = 0, width = 0 } = (await part.boundingBox()) ?? {};
    return { start: x, end: x + width };
  };
  const label = await edges(field(page, 'wallet_no_backup'));
  const arrow = 20;
  const name = await edges(page.getByText('Savings of the whole family').filter(inFront));
  // The name must leave 20 pixels for the arrow: if the label starts at 250, the name has to end
  // before 230.
  expect(name.end + arrow).toBeLessThan(label.start);
  expect((await edges(field(page, 'toggle_balance'))).end).toBeLessThanOrEqual(label.end);
});
