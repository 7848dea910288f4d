import type { Page } from '@playwright/test';
import { friend } from './support/pay.ts';
import { expect, test } from './support/test.ts';
import { atRoute, createWallet, field } from './support/wallet.ts';

const ether = 10n ** 18n;

/** Goes on with the Tab key, as somebody without a mouse does, until it comes to what is looked for. */
async function tabTo(page: Page, id: string): Promise<void> {
  for (let step = 0; step < 60; step++) {
    await page.keyboard.press('Tab');
    if ((await page.evaluate(() => document.activeElement?.getAttribute('data-testid'))) === id) return;
  }
  throw new Error(`The keyboard doesn't reach ${id}`);
}

test('a coin is sent with the keyboard alone', async ({ page, world }) => {
  await createWallet(page);
  await expect(field(page, 'wallet_balance')).toContainText('$');
  const before = await world.balance(1, friend.evm);
  await tabTo(page, 'dashboard_send');
  await page.keyboard.press('Enter');
  await atRoute(page, 'sendtoken');
  await tabTo(page, 'send_amount');
  await page.keyboard.type('0.01');
  await tabTo(page, 'send_address');
  await page.keyboard.type('nobody');
  await expect(page.getByRole('alert')).toHaveText('Invalid Address');
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.type(friend.evm);
  await expect(field(page, 'button_Proceed')).toBeEnabled();
  await tabTo(page, 'button_Proceed');
  await page.keyboard.press('Enter');

  const confirm = page.getByRole('button', { name: 'Swipe to Send ETH 0.01' });
  await expect(confirm).toBeEnabled();
  // A tap is no confirmation.
  await confirm.click({ force: true });
  await tabTo(page, 'send_confirm');
  expect(await world.balance(1, friend.evm)).toBe(before);
  await page.keyboard.press('Enter');
  await atRoute(page, 'transactiondetail');
  await expect.poll(() => world.balance(1, friend.evm)).toBe(before + ether / 100n);
});
