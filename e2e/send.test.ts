import type { Page } from '@playwright/test';
import { openRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { atRoute, createWallet, inFront, typePasscode } from './support/wallet.ts';

const friend = '0x6Fac4D18c912343BF86fa7049364Dd4E424Ab9C0';
const ether = 10n ** 18n;

test.afterEach(({ world }) => world.faults.clear());

const field = (page: Page, id: string) => page.getByTestId(id).filter(inFront);

/** Fills in the send screen, up to the swipe. */
async function prepare(page: Page, amount: string, recipient: string): Promise<void> {
  await field(page, 'send_amount').fill(amount);
  await field(page, 'send_address').fill(recipient);
  await field(page, 'button_Proceed').click();
  await expect(field(page, 'send_summary')).toContainText(amount);
}

/** Drags the knob along a part of its track. */
async function swipe(page: Page, label: string | RegExp, part = 1, way = 1): Promise<void> {
  await expect(page.getByText(label, { exact: true }).filter(inFront)).toBeVisible();
  const box = await field(page, 'send_swipe').boundingBox();
  if (!box) throw new Error('No knob');
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + 300 * part * way, y, { steps: 10 });
  await page.mouse.up();
}

async function requireForTransactions(page: Page): Promise<void> {
  // The list is complete once it knows of the social logins.
  await expect(page.getByTestId('security_switch_to_twitter_login')).toBeVisible();
  await page.getByTestId('security_require_transactions').click();
}

async function choose(page: Page, token: RegExp): Promise<void> {
  await field(page, 'send_token').click();
  await atRoute(page, 'tokensList');
  await page.locator('[data-testid^="tokens_button_"]').filter(inFront).filter({ hasText: token }).click();
  await atRoute(page, 'sendtoken');
}

test('a coin of each family arrives', async ({ page, world }) => {
  await page.goto('/');
  await createWallet(page);
  await openRoute(page, 'sendtoken');
  for (const [token, chainId, recipient, amount, units] of [
    [/^POL/, 137, friend, '1.5', (3n * ether) / 2n],
    [/^BTC/, 0, '1LqBGSKuX5yYUonjxT5qGfpUsXKYYWeabA', '0.0005', 50_000n],
    [/^SOL/, 101, 'HAgk14JpMQLgt6rVgv7cBQFJWFto5Dqxi472uT3DKpqk', '0.1', 100_000_000n],
  ] as const) {
    await choose(page, token);
    const before = await world.balance(chainId, recipient);
    await prepare(page, amount, recipient);
    await swipe(page, /^Swipe to Send/);
    await atRoute(page, 'transactiondetail');
    await expect(page.getByText('Pending').filter(inFront)).toBeVisible();
    await world.mine(chainId, 0);
    expect(await world.balance(chainId, recipient)).toBe(before + units);
    await field(page, 'back_button_pressed').click();
  }
});

test('a lost broadcast answer is one payment, and no offer to try again', async ({ page, world }) => {
  await page.goto('/');
  await createWallet(page);
  await openRoute(page, 'sendtoken');
  const before = await world.balance(1, friend);
  await prepare(page, '0.01', friend);
  await swipe(page, 'Swipe to Send ETH 0.01', 0.2);
  expect(await page.evaluate(() => globalThis.currentRoute())).toBe('sendtoken');

  world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'eth_sendRawTransaction' });
  world.faults.add({ kind: 'delay', rpc: 'eth_getTransactionReceipt' });
  await swipe(page, 'Swipe to Send ETH 0.01');
  await atRoute(page, 'transactiondetail');
  await expect(page.getByText('Pending').filter(inFront)).toBeVisible();
  expect(await world.balance(1, friend)).toBe(before + ether / 100n);

  await field(page, 'back_button_pressed').click();
  await expect(field(page, 'send_address')).toHaveValue('');
  await expect(field(page, 'button_Proceed')).toBeDisabled();
});

test('with the passcode required, a payment is made once for each time it is typed', async ({ page, world }) => {
  await page.goto('/');
  await createWallet(page);
  await openRoute(page, 'passcode', { isFrom: 'fromSettingToAppLock' });
  await typePasscode(page, 'Enter Passcode');
  await requireForTransactions(page);

  await openRoute(page, 'sendtoken');
  const before = await world.balance(1, friend);
  await prepare(page, '0.01', friend);
  await swipe(page, 'Confirm');
  world.faults.add({ kind: 'refuse', rpc: 'eth_sendRawTransaction' });
  await typePasscode(page, 'Enter Passcode');
  await expect(page.getByTestId('toast')).toContainText('Transaction Failed');
  await expect(page.getByText('Swipe to Retry')).toBeVisible();
  expect(await world.balance(1, friend)).toBe(before);

  world.faults.clear();
  await swipe(page, 'Swipe to Retry');
  await atRoute(page, 'transactiondetail');
  expect(await world.balance(1, friend)).toBe(before + ether / 100n);

  await field(page, 'back_button_pressed').click();
  await prepare(page, '0.01', friend);
  await expect(page.getByText('Confirm', { exact: true }).filter(inFront)).toBeVisible();

  // Only the passcode screen can say that the user has proved himself.
  await openRoute(page, 'sendtoken', { walletAddress: friend, amountToSend: '0.01', isMax: false, secured: true });
  await expect(page.getByText('Confirm', { exact: true }).filter(inFront)).toBeVisible();
  expect(await world.balance(1, friend)).toBe(before + ether / 100n);
});

test('a face is enough, also from right to left', async ({ page, world }) => {
  const answer = (success: boolean) =>
    page.evaluate((isRight) => {
      globalThis.phoneBiometrics = { biometryType: 'FaceID', answer: { success: isRight } };
    }, success);
  await page.addInitScript(() => localStorage.setItem('right to left', 'yes'));
  await page.goto('/');
  await createWallet(page);
  await answer(true);
  await openRoute(page, 'passcode', { isFrom: 'fromSettingToAppLock' });
  await requireForTransactions(page);

  await answer(false);
  await openRoute(page, 'sendtoken');
  const before = await world.balance(1, friend);
  await prepare(page, '0.01', friend);
  await swipe(page, 'Confirm', 1, -1);
  await field(page, 'biometric_button').click();
  await field(page, 'button_Cancel').last().click();
  await expect(field(page, 'biometric_button')).toHaveCount(0);

  await swipe(page, 'Confirm', 1, -1);
  await answer(true);
  await field(page, 'biometric_button').click();
  await atRoute(page, 'transactiondetail');
  expect(await world.balance(1, friend)).toBe(before + ether / 100n);
});
