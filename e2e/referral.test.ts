import type { Page } from '@playwright/test';
import { expect, test } from './support/test.ts';
import { storedWallets } from './support/stored.ts';
import { atRoute, createWallet, field, inFront } from './support/wallet.ts';

async function openReferral(page: Page): Promise<void> {
  await field(page, 'footer_nav_referral').click();
  await atRoute(page, 'referralDashboard');
}

test('rewards are claimed once, however the answer fares, and arrive', async ({ page, world }) => {
  await createWallet(page);
  await openReferral(page);
  await field(page, 'referral_notice_ok').click();
  await expect(field(page, 'referral_card_reward')).toContainText(/\$\d\d/);

  const [wallet] = await storedWallets(page);
  const address = wallet?.addressEVM ?? '';
  const kova = world.tokens.find(({ chainId, symbol }) => chainId === 56 && symbol === 'KOVA')?.address;
  const before = await world.balance(56, address, kova);
  const requests: string[] = [];
  page.on('request', (request) => {
    if (request.url().includes('/withdrawal/request') && request.method() === 'POST') requests.push(request.url());
  });

  await field(page, 'referral_card_reward').click();
  await atRoute(page, 'referralWithdraw');
  await expect(field(page, 'referral_claimable')).toHaveText(/^\d\d/);
  world.faults.add({ kind: 'drop', tookEffect: true, path: '/api/revenue/earning/withdrawal/request' });
  await field(page, 'request_withdrawal').dblclick();
  await expect(page.getByText('Withdrawal Request Submitted').filter(inFront)).toBeVisible();
  await field(page, 'withdrawal_result_close').click();
  await expect(field(page, 'referral_claimable')).toHaveText('0');
  await field(page, 'request_withdrawal').click();
  expect(requests).toHaveLength(1);

  await expect.poll(() => world.balance(56, address, kova)).toBeGreaterThan(before);
  await field(page, 'back_button_pressed').click();
  await atRoute(page, 'referralDashboard');
  await expect(field(page, 'referral_card_reward')).toContainText('$0');
  // The backend hears of the payment a moment after the wallet.
  await expect(async () => {
    await field(page, 'referral_card_withdraw').click();
    await atRoute(page, 'referralEarningHistory');
    const rewards = field(page, /^earning_button_\d+$/);
    await expect(rewards.filter({ hasText: 'WITHDRAWN' }).first()).toBeVisible();
    const unpaid = await rewards.filter({ hasText: /EARNED|PROCESS/ }).count();
    await field(page, 'back_button_pressed').click();
    await atRoute(page, 'referralDashboard');
    expect(unpaid).toBe(0);
  }).toPass();
});
