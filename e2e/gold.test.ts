/*
 * Drives the gold trading screens end to end: buying AUG for USDT, selling, sending, and the ways
 * in which a trade can be delayed, lost or refused. The tests start from a fresh wallet holding
 * 350 USDT. What the screen claims is checked against the balances and transaction counts of the
 * simulated chain in `world`. Faults and pool changes are put in place at exact moments, mostly
 * once the confirm button is enabled, so the order of the steps decides which request they hit. A
 * purchase takes two transactions, an approval and then the trade itself.
 */
import type { Page } from '@playwright/test';
import { atRoute, openRoute } from './support/app.ts';
import { friend, pay } from './support/pay.ts';
import { storedWallets } from './support/stored.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { createWallet, field, followLater, inFront } from './support/wallet.ts';

const usdt = '0xdac17f958d2ee523a2206206994597c13d831ec7';

/**
 * The balance has to show before the tap on AUG, so callers begin with a loaded wallet and can
 * rely on 350 USDT as the starting amount.
 */
async function openGold(page: Page): Promise<void> {
  await createWallet(page);
  await openRoute(page, 'fendox');
  await expect(field(page, 'pool_wallet_balance')).toHaveText('USDT 350');
  await field(page, 'pool_AUG_details').click();
  await atRoute(page, 'fendoxDetails');
}

/**
 * Asks the chain directly instead of the app. With 'latest' the count covers mined transactions
 * only, so one that is still waiting is left out. The reply is a hex string, which Number
 * converts, for example '0x2' to 2.
 */
async function transactions(url: string, address: string): Promise<number> {
  const body = JSON.stringify({
    jsonrpc: '2.0',
    id: 1,
    method: 'eth_getTransactionCount',
    params: [address, 'latest'],
  });
  const reply = (await (await fetch(`${url}/evm/1`, { method: 'POST', body })).json()) as { result: string };
  return Number(reply.result);
}

test('gold can be bought, sold and sent', async ({ page, world }) => {
  await openGold(page);
  const gold = world.tokens.find(({ chainId, symbol }) => chainId === 1 && symbol === 'AUG')?.address;
  const address = (await storedWallets(page))[0]?.addressEVM ?? '';
  await field(page, 'buy_fendox').click();
  await field(page, 'trade_amount').fill('5');
  // 5 USDT leaves the button disabled although the wallet holds 350, so the amount is too small
  // rather than unaffordable. 100 is accepted below.
  await expect(field(page, 'trade_confirm')).toBeDisabled();
  await field(page, 'trade_amount').fill('100');
  await field(page, 'trade_confirm').click();
  // The dialog itself, not its first button: the loader before it had the focus.
  await expect(page.getByRole('dialog', { name: 'Order Placed' })).toBeFocused();
  await field(page, 'trade_close').click();
  await expect(field(page, 'trade_amount')).toHaveValue('');
  const bought = await world.balance(1, address, gold);
  // USDT counts in millionths: 350 minus 100 leaves 250, which is 250_000_000n.
  expect(await world.balance(1, address, usdt)).toBe(250_000_000n);
  await field(page, 'back_button_pressed').click();
  await expect(field(page, /^history_button_\d+$/).filter({ hasText: '-100 USDT' })).toContainText('Confirmed');

  await field(page, 'sell_fendox').click();
  // Turns a bigint with 18 decimals into the text a user would type. Padding to 19 digits
  // guarantees one digit before the point: 25000000000000000 becomes 0025000000000000000 and then
  // 0.025000000000000000.
  const half = `${bought / 2n}`.padStart(19, '0').replace(/(\d{18})$/, '.$1');
  await field(page, 'trade_amount').fill(half);
  await field(page, 'trade_confirm').click();
  await field(page, 'trade_close').click();
  // Division of bigints rounds down, so for an odd amount the extra unit stays in the wallet.
  // Subtracting the same rounded half keeps the comparison exact.
  expect(await world.balance(1, address, gold)).toBe(bought - bought / 2n);
  // The spread and two fees cost about 1 of the 50 dollars.
  expect(Number((await world.balance(1, address, usdt)) / 10_000n) / 100).toBeCloseTo(299, 0);
  await field(page, 'back_button_pressed').click();
  await expect(field(page, /^history_button_\d+$/).filter({ hasText: 'AUG' })).toContainText('Confirmed');

  // Read before sending, because the check at the end compares the difference: 0.1 of a token with
  // 18 decimals is 10n ** 17n.
  const before = await world.balance(1, friend.evm, gold);
  await field(page, 'send_fendox').click();
  await atRoute(page, 'sendtoken');
  await expect(field(page, 'send_token')).toContainText('AUG');
  await pay(page, '0.1', friend.evm);
  await expect.poll(() => world.balance(1, friend.evm, gold)).toBe(before + 10n ** 17n);
});

test('buys once if the answers are lost, and doesn’t offer a retry', async ({ page, world }) => {
  await openGold(page);
  const address = (await storedWallets(page))[0]?.addressEVM ?? '';
  await field(page, 'buy_fendox').click();
  await field(page, 'trade_amount').fill('100');
  await expect(field(page, 'trade_confirm')).toBeEnabled();
  // The node takes the transaction but its answer is lost, so the app sees a failure for something
  // that did happen. Sending again would spend twice.
  world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'eth_sendRawTransaction' });
  await field(page, 'trade_confirm').click();
  // Approval and purchase are both mined at this point. Only then are the receipts dropped too, so
  // the app has to close the purchase without ever reading its receipt.
  await expect.poll(() => transactions(world.url, address)).toBe(2);
  world.faults.add({ kind: 'drop', rpc: 'eth_getTransactionReceipt' });
  await expect(field(page, 'trade_close')).toBeVisible();
  await field(page, 'trade_close').click();
  // An emptied field and a disabled button mean that the form has been reset, so a second purchase
  // can't be started with one more tap. The count below must still be 2.
  await expect(field(page, 'trade_amount')).toHaveValue('');
  await expect(field(page, 'trade_confirm')).toBeDisabled();
  expect(await transactions(world.url, address)).toBe(2);
  expect(await world.balance(1, address, usdt)).toBe(250_000_000n);
});

test('a purchase that no node has taken yet is not called placed, and can still fail', async ({ page, world }) => {
  await openGold(page);
  await field(page, 'buy_fendox').click();
  await field(page, 'trade_amount').fill('100');
  await expect(field(page, 'trade_confirm')).toBeEnabled();
  // The first send uses up the harmless delay of 1 ms, which applies once. The sends after it meet
  // the drop, so the purchase itself reaches no node until the faults are cleared.
  const rpc = 'eth_sendRawTransaction';
  // Only the approval gets through.
  world.faults.add({ kind: 'delay', ms: 1, rpc, times: 1 });
  world.faults.add({ kind: 'drop', rpc });
  await field(page, 'trade_confirm').click();
  await expect(page.getByRole('dialog', { name: 'In Progress' })).toContainText('Processing now. Please wait.');
  // Moves the pool rate while the purchase is still waiting. When the faults are cleared and it
  // can reach the chain, its agreed rate no longer holds and it fails.
  await fetch(`${world.url}/switchboard/pools`, { method: 'POST', body: JSON.stringify({ raise: 10 }) });
  world.faults.clear();
  await expectToast(page, 'USDT 100: Transaction Failed');
  // The close button belongs to the dialog of a placed order, which must not be there after a
  // failure.
  await expect(field(page, 'trade_close')).toHaveCount(0);
});

test('a pending purchase blocks a second one, and is shown once it is confirmed', async ({ page, world }) => {
  await openGold(page);
  const address = (await storedWallets(page))[0]?.addressEVM ?? '';
  await field(page, 'buy_fendox').click();
  await atRoute(page, 'fendoxalltransactions');
  // Stops blocks from being produced by themselves, so the test decides what gets mined. This has
  // to happen before the confirm tap, or the approval and the purchase could both go through.
  await world.holdBlocks(1, true);
  await field(page, 'trade_amount').fill('100');
  await field(page, 'trade_confirm').click();
  // Only the approval is mined.
  await expect
    .poll(async () => {
      // It isn't known when the approval arrives, so each round mines a block and then counts.
      // Polling ends at the first count of 1, and the purchase that follows stays unmined.
      await world.mine(1);
      return transactions(world.url, address);
    })
    .toBe(1);
  await field(page, 'trade_close').click();
  await expect(page.getByText('Processing now').filter(inFront)).toHaveCount(0);

  // The same amount again, while the first purchase is waiting. The toast must appear instead of a
  // second order.
  await field(page, 'trade_amount').fill('100');
  await field(page, 'trade_confirm').click();
  await expectToast(page, 'wait for blockchain confirmation');
  await field(page, 'back_button_pressed').click();
  await atRoute(page, 'fendoxDetails');
  const purchase = field(page, /^history_button_\d+$/).filter({ hasText: '-100 USDT' });
  await expect(purchase).toContainText('Pending');
  // The held amount is a plain 0 directly before the sign, so gold that is still pending isn't
  // counted. After confirmation the pattern below wants a digit behind the decimal point.
  await expect(field(page, 'pool')).toContainText('AUG 0≈');

  await world.holdBlocks(1, false);
  await world.mine(1);
  await expect(purchase).toContainText('Confirmed');
  // The pending row has turned into the confirmed one. A separate entry for the same purchase
  // would make the count 2.
  await expect(purchase).toHaveCount(1);
  await expect(field(page, 'pool')).toContainText(/AUG 0\.\d/);
  expect(await world.balance(1, address, usdt)).toBe(250_000_000n);
  // Approval and one purchase. The blocked attempt sent nothing.
  expect(await transactions(world.url, address)).toBe(2);
});

test('a rate beyond the slippage limit is refused, and the next try uses the new rate', async ({ page, world }) => {
  await openGold(page);
  const address = (await storedWallets(page))[0]?.addressEVM ?? '';
  await field(page, 'buy_fendox').click();
  await field(page, 'trade_amount').fill('100');
  await expect(field(page, 'trade_confirm')).toBeEnabled();
  // The enabled button shows that the app already has a rate. Raising the pool now makes that rate
  // outdated by more than the 3% named in the toast.
  await fetch(`${world.url}/switchboard/pools`, { method: 'POST', body: JSON.stringify({ raise: 10 }) });
  await field(page, 'trade_confirm').click();
  await expectToast(page, 'slippage limit of 3%');
  await expect(field(page, 'trade_amount')).toHaveValue('100');
  // The refusal cost no USDT, and the amount is still in the field, so the second tap needs no
  // typing and succeeds at the new rate.
  expect(await world.balance(1, address, usdt)).toBe(350_000_000n);
  await field(page, 'trade_confirm').click();
  await expect(field(page, 'trade_close')).toBeVisible();
  expect(await world.balance(1, address, usdt)).toBe(250_000_000n);
});

test('the Max amount is cleared when the wallet changes', async ({ page, world }) => {
  await createWallet(page);
  await expect(field(page, 'wallet_balance')).toContainText('$');
  // Adds a second wallet, so that there is another one to switch to while the amount is filled in.
  await field(page, 'add_wallet').click();
  await field(page, 'arrow_button_Create').click();
  await followLater(page);
  await openRoute(page, 'fendox');
  await expect(field(page, 'pool_wallet_balance')).toHaveText('USDT 350');
  await field(page, 'pool_AUG_details').click();
  await field(page, 'buy_fendox').click();
  await field(page, 'trade_available').click();
  // A tap on the available amount fills in the whole balance. That figure belongs to the wallet it
  // was read from, so it must not survive the switch.
  await expect(field(page, 'trade_amount')).toHaveValue('350');

  // The new wallet is the current one.
  await field(page, 'pool_wallet').click();
  await field(page, 'wallet_0').click();
  await expect(field(page, 'trade_amount')).toHaveValue('');
  await expect(field(page, 'trade_confirm')).toBeDisabled();
  // Neither wallet may have paid: both still hold 350 USDT.
  const balances = (await storedWallets(page)).map(({ addressEVM }) => world.balance(1, addressEVM, usdt));
  expect(await Promise.all(balances)).toEqual([350_000_000n, 350_000_000n]);
});
