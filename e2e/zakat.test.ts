/*
 * Takes the zakat calculator from declared holdings to the verdict, and in two of the three tests
 * on to a payment in KOVA. The expected totals follow from a rate of 2.5%: $4,000 gives $100.
 * Payments are checked by how much the balances of the two receivers grow, so the tests do not
 * need to know the price of KOVA.
 */
import type { Page } from '@playwright/test';
import { madeUp } from '../local/backend/madeUp.ts';
import { atRoute, openRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { createWallet, field } from './support/wallet.ts';

const stableCoins = 'zakat_calculator_assets_3';

/** Declares stablecoins of a value, and calculates the zakat. */
async function declare(page: Page, value: string): Promise<void> {
  await openRoute(page, 'zakatAssetsList');
  await field(page, `${stableCoins}_open`).click();
  await field(page, `input_field_${stableCoins}`).fill(value);
  // The switch shows that the value has been taken in, so the main button is pressed after that.
  await expect(page.getByRole('switch', { name: 'Bought for trading', exact: true })).toBeVisible();
  await field(page, `${stableCoins}_main`).click();
  await atRoute(page, 'zakatSelectedAssets');
  await field(page, 'zakat_calculate').click();
}

for (const isAnswerLost of [false, true]) {
  const how = isAnswerLost ? 'once, though the answer to the first broadcast is lost' : 'in KOVA with a contribution';
  test(`declares assets and pays zakat ${how}`, async ({ page, world }) => {
    await createWallet(page);
    const kova = world.tokens.find(({ chainId, symbol }) => chainId === 56 && symbol === 'KOVA')?.address;
    // The order counts: index 0 receives the zakat and index 1 the contribution, which the poll
    // below watches.
    const receivers = [madeUp.evm('Crescent Relief'), madeUp.evm('zakat fees')];
    const balances = () => Promise.all(receivers.map((address) => world.balance(56, address, kova)));
    const [zakatBefore = 0n, feesBefore = 0n] = await balances();

    await declare(page, '4000');
    await atRoute(page, 'zakatVerdict');
    await expect(field(page, 'zakat_total')).toHaveText('$100');
    await field(page, 'zakat_pay').click();
    await atRoute(page, 'zakatPay');
    await expect(field(page, 'zakat_payment_button_1')).toContainText('KOVA');
    await field(page, 'stepper_input').fill('5');
    await expect(field(page, 'zakat_payment_button_3')).toContainText('$105');

    // Just the first broadcast loses its reply, and it still takes effect. Sending it again as a
    // new payment would upset the ratio checked at the end.
    if (isAnswerLost) world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'eth_sendRawTransaction', times: 1 });
    await field(page, 'zakat_confirm').click();
    await atRoute(page, 'fundssent');
    // Waits for the contribution and then reads both balances again, so the zakat must have
    // arrived by the time the contribution has.
    await expect.poll(async () => (await balances())[1]).toBeGreaterThan(feesBefore);
    const [zakat = 0n, fees = 0n] = await balances();
    // $100 and $5 at the same price, each rounded down to whole units.
    const difference = zakat - zakatBefore - 20n * (fees - feesBefore);
    // If $5 buys 7.96 units, $100 buys 159.2. Rounded down, that is 159 - 20 * 7 = 19, the largest
    // remainder possible. A zakat paid twice would exceed it, and a contribution paid twice would
    // make it negative.
    expect(difference).toBeGreaterThanOrEqual(0n);
    expect(difference).toBeLessThan(20n);
  });
}

test('coins with the same name on two chains both count', async ({ page }) => {
  const coin = (index: number) => `zakat_calculator_coins_${index}`;
  await createWallet(page);
  await openRoute(page, 'zakatCryptoSelection');
  await field(page, 'input_field_zakat_coin_search').fill('Tether USD');
  for (const [index, holdings] of [
    [0, '10,000'],
    [1, '20000'],
  ] as const) {
    await field(page, coin(index))
      .filter({ hasText: 'TETHER USD' })
      .getByTestId(`${coin(index)}_open`)
      .click();
    await field(page, `input_field_${coin(index)}`).fill(holdings);
  }
  await field(page, `${coin(1)}_main`).click();
  await atRoute(page, 'zakatSelectedAssets');
  await expect(field(page, /^zakat_adjust_portfolio_button_\d$/)).toContainText(['$10,000', '$20,000']);

  await field(page, 'zakat_calculate').click();
  await atRoute(page, 'zakatVerdict');
  // 2.5% of $30,000. Counting one of the two coins would give $250 or $500.
  await expect(field(page, 'zakat_total')).toHaveText('$750');
  await expect(field(page, 'zakat_verdict_button_0')).toContainText('2 Assets');
});
