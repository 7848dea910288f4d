/*
 * Sends coins through the payment form and checks on the chain what really arrived. Most tests
 * follow one pattern: note the recipient's balance, prepare the payment, swipe to confirm, then
 * compare the balance with the amount sent. Faults added to the world lose, delay or replace
 * chosen node answers along the way, and stay in force until they are cleared. Reading balances
 * from the world and not from the screen reveals a payment that was made twice or not at all,
 * whatever the app displays.
 */
import type { Page } from '@playwright/test';
import { atRoute, currentRoute, openRoute } from './support/app.ts';
import { friend, pay, prepare, swipe } from './support/pay.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { createWallet, field, inFront, typePasscode, unlock } from './support/wallet.ts';

/**
 * Balances are bigints in the smallest unit, so 0.01 ETH is written as ether / 100n, which is 10n
 * ** 16n.
 */
const ether = 10n ** 18n;

async function requireForTransactions(page: Page): Promise<void> {
  // The list is complete once the social logins have loaded.
  await expect(page.getByTestId('security_switch_to_twitter_login')).toBeVisible();
  await page.getByTestId('security_require_transactions').click();
}

/**
 * Starts from the send form and ends there again. The patterns are anchored with ^, so a token
 * matches by the start of its row and not by a mention further on.
 */
async function choose(page: Page, token: RegExp): Promise<void> {
  await field(page, 'send_token').click();
  await atRoute(page, 'tokensList');
  await page.locator('[data-testid^="tokens_button_"]').filter(inFront).filter({ hasText: token }).click();
  await atRoute(page, 'sendtoken');
}

test('sends a coin of each chain family, up to the confirmed receipt', async ({ page, world }) => {
  await createWallet(page);
  await expect(field(page, 'wallet_balance')).toContainText('$');
  await field(page, 'dashboard_send').click();
  // The last column is the amount in the smallest unit of each chain: 1.5 POL with 18 decimals is
  // 3 * 10^18 / 2, 0.0005 BTC with 8 decimals is 50,000, and 0.1 SOL with 9 decimals is
  // 100,000,000.
  for (const [token, chainId, recipient, amount, units] of [
    [/^POL/, 137, friend.evm, '1.5', (3n * ether) / 2n],
    [/^BTC/, 0, friend.btc, '0.0005', 50_000n],
    [/^SOL/, 101, friend.svm, '0.1', 100_000_000n],
  ] as const) {
    await choose(page, token);
    const before = await world.balance(chainId, recipient);
    // Without held blocks the payment could be confirmed before the test has seen it as pending.
    await world.holdBlocks(chainId, true);
    await pay(page, amount, recipient);
    const amountRow = field(page, 'receipt_button_6');
    await expect(amountRow).toContainText('Pending');
    // The receipt stays open while blocks flow again and one is mined, so it has to move on to
    // Confirmed by itself.
    await world.holdBlocks(chainId, false);
    await world.mine(chainId);
    await expect(amountRow).toContainText('Confirmed');
    expect(await world.balance(chainId, recipient)).toBe(before + units);
    await field(page, 'back_button_pressed').click();
  }
});

test('pays once if the answer to the broadcast is lost, and doesn’t offer a retry', async ({ page, world }) => {
  await createWallet(page);
  await openRoute(page, 'sendtoken');
  const before = await world.balance(1, friend.evm);
  await prepare(page, '0.01', friend.evm);
  // A swipe that stops short must not count as a confirmation, so the form is still in front
  // afterwards.
  await swipe(page, 'Swipe to Send ETH 0.01', 0.2);
  expect(await currentRoute(page)).toBe('sendtoken');

  // With tookEffect the node carries out the broadcast and only its answer is lost. The money has
  // moved, although the app sees a failed call.
  world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'eth_sendRawTransaction' });
  // A late receipt keeps the payment pending long enough for the checks below.
  world.faults.add({ kind: 'delay', rpc: 'eth_getTransactionReceipt' });
  await swipe(page, 'Swipe to Send ETH 0.01');
  await atRoute(page, 'transactiondetail');
  await expect(page.getByText('Pending', { exact: true }).filter(inFront)).toBeVisible();
  expect(await world.balance(1, friend.evm)).toBe(before + ether / 100n);

  await field(page, 'back_button_pressed').click();
  // A form that was still filled in would invite the user to send the same payment again.
  await expect(field(page, 'send_address')).toHaveValue('');
  await expect(field(page, 'button_Proceed')).toBeDisabled();

  world.faults.clear();
  await field(page, 'activity_Button_Pressed').click();
  const payments = field(page, /^history_button_\d+$/).filter({ hasText: '-0.01 ETH' });
  await expect(payments).toContainText('Confirmed');
  await expect(payments).toHaveCount(1);
  expect(await world.balance(1, friend.evm)).toBe(before + ether / 100n);
});

test('a payment that no node accepted is broadcast again at the next start, before the app is unlocked', async ({
  page,
  world,
}) => {
  await createWallet(page);
  await openRoute(page, 'sendtoken');
  const before = await world.balance(1, friend.evm);
  // Without tookEffect the transaction never reaches the chain. The app shows it as pending all
  // the same, while the recipient's balance stays as it was.
  world.faults.add({ kind: 'drop', rpc: 'eth_sendRawTransaction' });
  await prepare(page, '0.01', friend.evm);
  await swipe(page, 'Swipe to Send ETH 0.01');
  await atRoute(page, 'transactiondetail');
  await expect(page.getByText('Pending', { exact: true }).filter(inFront)).toBeVisible();
  expect(await world.balance(1, friend.evm)).toBe(before);

  // The reload comes before the faults are cleared. The other way round, the app that is still
  // running could repeat the broadcast, and the test would prove nothing about the next start.
  await page.reload();
  world.faults.clear();
  // Polled before unlock is called, so the payment has to arrive while the passcode is still
  // outstanding.
  await expect.poll(() => world.balance(1, friend.evm)).toBe(before + ether / 100n);
  await unlock(page);
  await openRoute(page, 'transactionsHistory');
  const payments = field(page, /^history_button_\d+$/).filter({ hasText: '-0.01 ETH' });
  await expect(payments).toContainText('Confirmed');
  await expect(payments).toHaveCount(1);
});

test('if the fee rises before the confirmation, the new one is shown and has to be confirmed', async ({
  page,
  world,
}) => {
  await createWallet(page);
  await openRoute(page, 'sendtoken');
  const before = await world.balance(1, friend.evm);
  await prepare(page, '0.01', friend.evm);
  // The menu covers recipient and amount, so it must be closed in the next summary.
  await field(page, 'dropdown').click();
  await field(page, 'button_Cancel').click();
  await field(page, 'button_Proceed').click();
  await expect(field(page, 'send_summary')).toBeVisible();
  await expect(field(page, 'dropdown_overlay')).toHaveCount(0);

  // The base fee is 10^12 wei per gas, or 1,000 gwei. A plain transfer uses 21,000 gas, which
  // makes 2.1 * 10^16 wei, the 0.021 ETH expected below.
  const block = { number: '0x1', baseFeePerGas: `0x${(10n ** 12n).toString(16)}`, transactions: [] };
  const body = { jsonrpc: '2.0', id: 1, result: block };
  // With status 200 and a well-formed body, this fault is no error to the app. It replaces the
  // latest block with one that has a high fee.
  world.faults.add({ kind: 'refuse', rpc: 'eth_getBlockByNumber', status: 200, body });
  await swipe(page, 'Swipe to Send ETH 0.01');
  await expectToast(page, 'Network Fee Updated');
  await expect(field(page, 'send_fee')).toContainText('ETH 0.021');
  // The first swipe has only brought up the new fee; nothing may have been sent at the old one.
  expect(await world.balance(1, friend.evm)).toBe(before);

  world.faults.clear();
  await swipe(page, 'Swipe to Send ETH 0.01');
  await atRoute(page, 'transactiondetail');
  expect(await world.balance(1, friend.evm)).toBe(before + ether / 100n);
});

test('if the passcode is required, each payment needs it again', async ({ page, world }) => {
  await createWallet(page);
  await openRoute(page, 'passcode', { isFrom: 'fromSettingToAppLock' });
  await typePasscode(page, 'Enter Passcode');
  await requireForTransactions(page);

  await openRoute(page, 'sendtoken');
  const before = await world.balance(1, friend.evm);
  await prepare(page, '0.01', friend.evm);
  await swipe(page, 'Confirm');
  // Added before the passcode is typed, because the broadcast follows right after it.
  world.faults.add({ kind: 'refuse', rpc: 'eth_sendRawTransaction' });
  await typePasscode(page, 'Enter Passcode');
  await expectToast(page, 'Transaction Failed');
  await expect(page.getByText('Swipe to Retry')).toBeVisible();
  expect(await world.balance(1, friend.evm)).toBe(before);

  world.faults.clear();
  // The retry needs no second passcode: the one typed before the failed broadcast still covers
  // this payment.
  await swipe(page, 'Swipe to Retry');
  await atRoute(page, 'transactiondetail');
  expect(await world.balance(1, friend.evm)).toBe(before + ether / 100n);

  await field(page, 'back_button_pressed').click();
  await prepare(page, '0.01', friend.evm);
  // The next payment asks for confirmation again, so the passcode was good for one payment and not
  // for the whole session.
  await expect(page.getByText('Confirm', { exact: true }).filter(inFront)).toBeVisible();

  // Route parameters can't skip the passcode.
  await openRoute(page, 'sendtoken', { walletAddress: friend.evm, amountToSend: '0.01', isMax: false, secured: true });
  await expect(page.getByText('Confirm', { exact: true }).filter(inFront)).toBeVisible();
  expect(await world.balance(1, friend.evm)).toBe(before + ether / 100n);
});

test('biometrics confirm a payment, also in right-to-left languages', async ({ page, world }) => {
  // Sets the answer that the biometric prompt will give from now on. It lives in the page's
  // globals, so a reload would lose it.
  const answer = (success: boolean) =>
    page.evaluate((isRight) => {
      globalThis.phoneBiometrics = { biometryType: 'FaceID', answer: { success: isRight } };
    }, success);
  // An init script only acts on later page loads, so it has to be added before the wallet is
  // created.
  await page.addInitScript(() => localStorage.setItem('right to left', 'yes'));
  await createWallet(page);
  await answer(true);
  await openRoute(page, 'passcode', { isFrom: 'fromSettingToAppLock' });
  // No passcode is typed on the way here, because the biometric answer set above has already
  // opened the screen.
  await requireForTransactions(page);

  await answer(false);
  await openRoute(page, 'sendtoken');
  const before = await world.balance(1, friend.evm);
  await prepare(page, '0.01', friend.evm);
  // The -1 reverses the swipe, as the slider runs from right to left in this layout.
  await swipe(page, 'Confirm', 1, -1);
  await field(page, 'biometric_button').click();
  // After the failed biometrics the prompt stays open, so it is cancelled before the second
  // attempt.
  await field(page, 'button_Cancel').last().click();
  await expect(field(page, 'biometric_button')).toHaveCount(0);

  await swipe(page, 'Confirm', 1, -1);
  await answer(true);
  await field(page, 'biometric_button').click();
  await atRoute(page, 'transactiondetail');
  expect(await world.balance(1, friend.evm)).toBe(before + ether / 100n);
});
