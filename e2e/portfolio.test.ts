/*
 * Tests the portfolio tracker in one long run, first with a portfolio imported from the wallet,
 * then with one whose trades are entered by hand. The clock of the simulated market is stopped
 * early and moved on only by the test. Therefore the expected figures can be calculated from the
 * same price function, for the same moment as those on the screen.
 */
import type { Page } from '@playwright/test';
import { findCoin } from '../local/market/coins.ts';
import { priceAt } from '../local/market/prices.ts';
import { atRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { createWallet, field } from './support/wallet.ts';

/**
 * How far the clock is moved on to let a sync end.
 */
const syncMs = 20_000;

/** Reads an amount of money from the screen. */
async function shown(page: Page, id: string): Promise<number> {
  // Reads the text once, without waiting for a figure to appear. The caller first has to wait
  // until an amount is shown.
  const text = (await field(page, id).textContent()) ?? '';
  // Takes the first dollar amount: `$1,500.25` gives 1500.25 and `$-20` gives -20. Text without an
  // amount gives NaN, which fails the comparisons.
  return Number(/\$(-?[\d,.]+)/.exec(text)?.[1]?.replaceAll(',', ''));
}

const costBasis = 'figures_button_0';
const unrealizedGains = 'figures_button_1';
const totalReturn = 'figures_button_2';

/** Enters the name of a new portfolio, and selects its type. */
async function namePortfolio(page: Page, name: string, setup: 'Import From Wallet' | 'Custom Portfolio') {
  await field(page, 'input_field_portfolio_name').fill(name);
  await field(page, /^portfolio_setup_button_\d$/)
    .filter({ hasText: setup })
    .click();
  await field(page, 'portfolio_submit').click();
}

/**
 * Compares the start of the row's text, so a symbol that is mentioned further back does not count.
 */
const holding = (page: Page, symbol: string) =>
  field(page, /^holdings_button_\d$/).filter({ hasText: new RegExp(`^${symbol}`) });

interface Trade {
  symbol: string;
  action: 'buy' | 'sell';
  quantity: string;
  price: string;
}

/** Records a trade from the coin's menu. */
async function record(page: Page, { symbol, action, quantity, price }: Trade): Promise<void> {
  // Starts and ends on the portfolio's dashboard, so that several trades can be recorded one after
  // the other. The price is for one coin, not for the whole trade.
  await holding(page, symbol)
    .getByTestId(/_icon$/)
    .click();
  await page.getByText('Add Transaction', { exact: true }).click();
  await atRoute(page, 'pureviaPortfolioAddTransaction');
  await field(page, `screener_tab_${action}`).click();
  await field(page, 'transaction_quantity').fill(quantity);
  await field(page, 'transaction_price').fill(price);
  await field(page, 'transaction_submit').click();
  await atRoute(page, 'pureviaPortfolioDashboard');
}

test('the tracker follows the current wallet, and calculates manual portfolios', async ({ page, world }) => {
  await createWallet(page);
  await field(page, 'halal_view_all').click();
  await field(page, 'screener_tab_Portfolio').click();
  await field(page, 'button_Create Portfolio').click();
  await namePortfolio(page, 'Savings', 'Import From Wallet');
  // Waits for a real amount, since `shown` would not.
  await expect(field(page, 'wallet_balance')).toHaveText(/^\$\d/);
  // Stop the prices, so that all figures are from the same time. A sync ends by this clock, too.
  world.clock.stop(true);
  const balance = await shown(page, 'wallet_balance');
  await field(page, 'import_wallet').click();

  // No figures are shown before the first sync has ended.
  await expect(field(page, 'portfolio_name')).toContainText('Syncing...');
  await expect(field(page, 'coin_price')).toContainText('...');
  // The sync ends only when the stopped clock is moved. Until here, the screen is sure to show the
  // placeholders.
  world.clock.advance(syncMs);
  // Leaves the portfolio and returns, so that it is opened again with the sync ended.
  await field(page, 'screener_tab_CoinMarket').click();
  await atRoute(page, 'halalScreener');
  await field(page, 'screener_tab_Portfolio').click();
  await expect(field(page, 'portfolio_name')).toContainText('Last synced:');
  await expect(page.getByRole('button', { name: 'Update', exact: true })).toBeVisible();
  // Waits for the amount before it is read. The ratio below must be within 0.005 of 1: if the
  // balance was $1,000, the portfolio may show between about $995 and $1,005.
  await expect(field(page, 'coin_price')).toContainText('$');
  // Prices have changed a little since.
  expect((await shown(page, 'coin_price')) / balance).toBeCloseTo(1, 2);

  await field(page, 'portfolio_name').click();
  await field(page, 'button_Create Portfolio').click();
  await namePortfolio(page, 'By hand', 'Custom Portfolio');
  // A coin can be offered in either of two kinds of rows, so the pattern accepts both ids.
  for (const symbol of ['ETH', 'LOTTO'])
    await field(page, /^(coins_button_\d+|halal_token)$/)
      .filter({ hasText: new RegExp(`^${symbol}`) })
      .click();
  await field(page, 'confirm_assets').click();
  // Two ETH are bought for 2000 in total and one is sold for 1500. One ETH with a cost of 1000
  // remains, and the sale has brought 1500 - 1000 = 500.
  await record(page, { symbol: 'ETH', action: 'buy', quantity: '2', price: '1000' });
  await record(page, { symbol: 'ETH', action: 'sell', quantity: '1', price: '1500' });
  await record(page, { symbol: 'LOTTO', action: 'buy', quantity: '10000', price: '0.05' });

  // Cost basis: one ETH at 1000, and LOTTO for 500.
  await expect(field(page, costBasis)).toContainText('$1,500');
  // Works only because the clock stands still: the prices calculated here are those behind the
  // figures on the screen.
  const [eth = 0, one = 0] = ['ETH', 'LOTTO'].map((symbol) => {
    const coin = findCoin(symbol);
    return coin && priceAt(coin, world.clock.now());
  });
  const lotto = 10_000 * one;
  // Must match to within half a dollar. If ETH stood at 3000 and LOTTO at 0.06, the holdings would
  // be worth 3000 + 600, so the unrealized gain would be 3600 - 1500 = 2100, and the total return
  // 2100 + 500 = 2600.
  expect(await shown(page, unrealizedGains)).toBeCloseTo(eth + lotto - 1500, 0);
  // The sold ETH made a profit of 500.
  expect(await shown(page, totalReturn)).toBeCloseTo(eth + lotto - 1000, 0);
  // Of the two coins, only ETH counts as halal, and the share goes by current value, not by cost.
  // With the prices above it would be 3000 / 3600, shown as 83%.
  await expect(field(page, 'halal_share')).toHaveText(`${Math.round((eth / (eth + lotto)) * 100)}%`);
});
