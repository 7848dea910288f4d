/*
 * Checks that a refused request for the portfolios is reported as unavailable and isn't mistaken
 * for an empty list. An observer in the page collects every offer to create a portfolio, so even a
 * brief wrong one is caught. The test first refuses the request from the very start, then lets it
 * succeed and creates a portfolio, and finally refuses it again to see that loaded figures stay.
 */
import type { Page } from '@playwright/test';
import { syncTime } from '../local/backend/portfolios/sync.ts';
import { atRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { createWallet, field, inFront } from './support/wallet.ts';

/** Records all offers to create a portfolio, however briefly they show, and messages that there is none. */
function watchOffers(): void {
  // A set, because the observer runs at every change and would otherwise add the same text again
  // and again. It searches the text of the whole body, including parts that aren't visible.
  const offers = new Set<string>();
  Object.assign(globalThis, { offers });
  new MutationObserver(() => {
    const texts = ['Create Portfolio', 'New Portfolio', 'Build Your First Portfolio', 'No custom portfolios'];
    for (const text of texts) if (document.body.textContent.includes(text)) offers.add(text);
  }).observe(document, { subtree: true, childList: true, characterData: true });
}
/**
 * Spread into an array, since a Set doesn't survive the transfer from the page to the test.
 */
const offers = (page: Page) => page.evaluate(() => [...(Reflect.get(globalThis, 'offers') as Set<string>)]);

/**
 * The bracket narrows the match to the query that takes arguments. Start this wait before the
 * action that triggers the request.
 */
const refusedList = (page: Page) =>
  page.waitForResponse((response) => response.request().postData()?.includes('GetPortfolios(') === true);

test('a failed request for the portfolios doesn’t count as an empty list, and the shown data stays', async ({
  page,
  world,
}) => {
  const refuse = () => world.faults.add({ kind: 'refuse', field: 'GetPortfolios' });
  refuse();
  await page.addInitScript(watchOffers);
  const first = refusedList(page);
  await createWallet(page);
  await first;
  await field(page, 'add_wallet').click();
  // The second wallet causes another request, so the refusal is tested for a further wallet, too.
  const asked = refusedList(page);
  await field(page, 'arrow_button_Create').click();
  await asked;
  // No dialog covers the screen.
  await field(page, 'footer_nav_dash').click();
  await field(page, 'halal_view_all').click();
  await field(page, 'screener_tab_Portfolio').click();
  await expect(page.getByText('Unavailable', { exact: true }).filter(inFront)).toBeVisible();
  expect(await offers(page)).toEqual([]);

  // Once the request succeeds, the app offers to create one.
  world.faults.clear();
  await expect(field(page, 'button_Create Portfolio')).toBeVisible();
  expect(await offers(page)).toContain('Build Your First Portfolio');
  await field(page, 'footer_nav_dash').click();
  await field(page, 'portfolio_banner').click();
  await expect(field(page, 'portfolio_banner')).toContainText('Portfolio Created');
  // Moves the clock past the time a new portfolio needs to sync, without really waiting.
  world.clock.advance(syncTime);
  await field(page, 'portfolio_banner').click();
  const name = field(page, 'portfolio_name');
  await expect(name).toContainText('Last synced:');
  const costs = field(page, 'figures_button_0');
  // The first digit must not be zero, so the figure kept for comparison is a real amount.
  await expect(costs).toContainText(/\$[1-9]/);
  const figure = (await costs.textContent()) ?? '';

  // Refuses again, now that the app has data. Going back from the holding asks for the portfolios
  // once more, and neither that failure nor the next retry may replace the figures.
  refuse();
  await field(page, 'holdings_button_0').click();
  await expect(field(page, /^transactions_button_\d+$/).first()).toContainText('Received');
  const again = refusedList(page);
  await page.keyboard.press('Escape');
  await atRoute(page, 'pureviaPortfolioDashboard');
  await again;
  // Wait for the next automatic retry.
  await refusedList(page);
  await expect(costs).toHaveText(figure);
  await expect(name).toContainText('Last synced:');
});
