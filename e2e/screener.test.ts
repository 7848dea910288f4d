import type { Page } from '@playwright/test';
import { expect, test } from './support/test.ts';
import { atRoute, createWallet, field } from './support/wallet.ts';

const coins = (page: Page) => field(page, /^(coins_button_\d+|halal_token)$/);

/** What the list of coins was asked for, since the last look. */
function watchSearches(page: Page) {
  const searches: object[] = [];
  page.on('request', (request) => {
    const { query = '', variables } = (request.url().endsWith('/graphql') ? request.postDataJSON() : {}) as {
      query?: string;
      variables?: { pageSize?: number };
    };
    if (query.includes('percent_change_60d') && variables?.pageSize === 20) searches.push(variables);
  });
  return () => searches.splice(0);
}

test('any coin is found by its name, its chain or its verdict, and tells the reasons', async ({ page }) => {
  await createWallet(page);
  const box = field(page, /^(screened_coins_button_\d+|halal_token)$/);
  await expect(box).toHaveCount(10);
  for (const verdict of ['Halal', 'Non Compliant', 'Debatable', 'Not Screened'])
    await expect(box.filter({ hasText: verdict }).first()).toBeAttached();

  const searches = watchSearches(page);
  await field(page, 'halal_view_all').click();
  await expect(coins(page)).toHaveCount(20);
  expect(searches()).toEqual([{ pageNum: 0, pageSize: 20 }]);

  await field(page, 'input_field_main_list_search').pressSequentially('eth');
  await expect(coins(page).first()).toContainText('ETH');
  expect(searches()).toEqual([{ pageNum: 0, pageSize: 20, search: 'eth' }]);
  await field(page, 'input_field_main_list_search').fill('');
  await field(page, 'token_status_dropdown').click();
  await page.getByText('Non Compliant').last().click();
  await expect(coins(page)).toHaveText([/LOTTO/, /LEVRA/]);
  await field(page, 'chain_filter_dropdown').click();
  await field(page, 'chain_60').click();
  await expect(coins(page)).toHaveText([/LEVRA/]);

  await coins(page).click();
  await atRoute(page, 'halalTokenDetails');
  await expect(field(page, 'coin_status')).toHaveText('Non Compliant');
  await expect(field(page, 'coin_review')).toContainText('riba');
  await expect(field(page, 'button_Buy')).toBeDisabled();
});
