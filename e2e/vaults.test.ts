/*
 * Drives vault deposits and withdrawals of USDT on chain 56 through the app, and checks the
 * results against balances and transaction counts read from the local world. openVault brings a
 * new wallet to a vault's detail page, and prepare goes on from there to the last confirmation.
 * Stopping before that press lets a test add faults or hold blocks that hit the final transaction
 * but not the approval. The expected sums rest on a wallet that starts with 250 USDT.
 */
import type { Page } from '@playwright/test';
import { atRoute, openRoute } from './support/app.ts';
import { storedWallets } from './support/stored.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { createWallet, field, followLater, restart } from './support/wallet.ts';

const usdt = '0x55d398326f99059ff775485246999027b3197955';
/**
 * One whole token in base units, at 18 decimals: 150n * coin stands for 150 USDT.
 */
const coin = 10n ** 18n;

/**
 * Returns the EVM address of the first stored wallet, or an empty string if none is stored. The
 * page is left on the vault's detail route, where prepare finds its first button.
 */
async function openVault(page: Page): Promise<string> {
  await createWallet(page);
  await openRoute(page, 'ombrelo');
  await expect(field(page, 'vaults_total')).toHaveText('$0');
  await field(page, 'vaults_open').click();
  await field(page, 'vaults_button_1').click();
  await atRoute(page, 'ombrelovaultsdetail');
  return (await storedWallets(page))[0]?.addressEVM ?? '';
}

/** Prepares a deposit or a withdrawal with its approval, up to the last press. */
async function prepare(page: Page, action: 'deposit' | 'withdraw', amount?: string): Promise<void> {
  await field(page, `vault_${action}`).click();
  // Without an amount, or with an empty one, the whole available sum is taken through Max.
  if (amount) await field(page, 'vault_amount').fill(amount);
  else await field(page, 'vault_max').click();
  await field(page, 'vault_continue').click();
  // The same button serves both steps, so its label tells them apart. The approval is sent here;
  // waiting for the new label below ensures that the caller's press sends the deposit or
  // withdrawal itself.
  await field(page, 'zap_confirm').filter({ hasText: 'Approve' }).click();
  await expect(field(page, 'zap_confirm')).toHaveText(action === 'deposit' ? 'Deposit' : 'Withdraw');
}

test('a deposit in a vault gains value, and can be withdrawn in full', async ({ page, world }) => {
  const address = await openVault(page);
  const held = () => world.balance(56, address, usdt);
  await prepare(page, 'deposit', '100');
  await field(page, 'zap_confirm').click();
  await atRoute(page, 'ombrelo');
  expect(await held()).toBe(150n * coin);
  // The subgraph lags behind, so this comes from the chain.
  await expect(field(page, 'vaults_held_button_0')).toContainText('$100');

  await fetch(`${world.url}/switchboard/vaults`, { method: 'POST', body: JSON.stringify({ days: 365 }) });
  await field(page, 'vaults_held_button_0').click();
  await prepare(page, 'withdraw');
  await field(page, 'zap_confirm').click();
  await atRoute(page, 'ombrelo');
  await expect(field(page, 'vaults_held_button_0')).toHaveCount(0);
  // The 150 USDT left in the wallet plus about 109.5 from the vault, which is 100 after the 365
  // days posted above. The division keeps thousandths, so 259.5 tokens become 259500n and then
  // 259.5; with 0 digits the result may differ by less than 0.5.
  expect(Number((await held()) / 10n ** 15n) / 1000).toBeCloseTo(259.5, 0);
});

test('a deposit and a withdrawal count as pending if the answers are lost, and no retry is offered', async ({
  page,
  world,
}) => {
  const address = await openVault(page);
  // The first fault loses the reply although the transaction is carried out; the second keeps the
  // app from reading its receipt. Call this after prepare, or the approval is hit as well.
  const lose = () => {
    world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'eth_sendRawTransaction' });
    world.faults.add({ kind: 'drop', rpc: 'eth_getTransactionReceipt' });
  };
  const transactions = async () => {
    const body = JSON.stringify({
      jsonrpc: '2.0',
      id: 1,
      method: 'eth_getTransactionCount',
      params: [address, 'latest'],
    });
    // Counts the mined transactions at the node, without going through the app. Number reads the
    // hex reply, so "0x2" becomes 2.
    const reply = await world.ask(56, new Request(world.url, { method: 'POST', body }));
    return Number(((await reply.json()) as { result: string }).result);
  };

  await prepare(page, 'deposit', '100');
  lose();
  await field(page, 'zap_confirm').click();
  await expectToast(page, 'wait for blockchain confirmation');
  await atRoute(page, 'ombrelo');
  // Two transactions are the approval and the deposit. A repeated deposit would raise the count
  // and take another 100 USDT.
  expect([await transactions(), await world.balance(56, address, usdt)]).toEqual([2, 150n * coin]);

  // Cleared before the withdrawal is prepared, because its approval needs an answer and a receipt.
  world.faults.clear();
  await field(page, 'vaults_held_button_0').click();
  await prepare(page, 'withdraw');
  lose();
  await field(page, 'zap_confirm').click();
  await expectToast(page, 'wait for blockchain confirmation');
  await atRoute(page, 'ombrelo');
  expect(await transactions()).toBe(4);
  expect(await world.balance(56, address, usdt)).toBeGreaterThan(249n * coin);
});

test('a pending deposit blocks a second one, and is shown once it is confirmed', async ({ page, world }) => {
  const address = await openVault(page);
  await prepare(page, 'deposit', '100');
  // The approval is already through at this point, so just the deposit stays pending.
  await world.holdBlocks(56, true);
  await field(page, 'zap_confirm').click();
  await atRoute(page, 'ombrelo');
  await expect(field(page, 'vaults_total')).toHaveText('$0');

  await restart(page);
  // Straight to the list, as a link does.
  await openRoute(page, 'ombrelovaults');
  await field(page, 'vaults_button_1').click();
  await atRoute(page, 'ombrelovaultsdetail');
  await field(page, 'vault_deposit').click();
  await field(page, 'vault_amount').fill('100');
  await field(page, 'vault_continue').click();
  await field(page, 'zap_confirm').click();
  await expectToast(page, 'wait for blockchain confirmation');

  await openRoute(page, 'ombrelo');
  await expect(field(page, 'vaults_total')).toHaveText('$0');
  await world.holdBlocks(56, false);
  await world.mine(56);
  await expect(field(page, 'vaults_total')).toHaveText('$100');
  // One deposit leaves 250 - 100 = 150 USDT; a second one would have left 50.
  expect(await world.balance(56, address, usdt)).toBe(150n * coin);
});

test('the Max amount is cleared when the wallet changes', async ({ page, world }) => {
  await createWallet(page);
  await expect(field(page, 'wallet_balance')).toContainText('$');
  await field(page, 'add_wallet').click();
  await field(page, 'arrow_button_Create').click();
  await followLater(page);
  await openRoute(page, 'ombrelo');
  await field(page, 'vaults_open').click();
  await field(page, 'vaults_button_1').click();
  await field(page, 'vault_deposit').click();
  await field(page, 'vault_max').click();
  await expect(field(page, 'vault_amount')).toHaveValue('250');

  const addresses = (await storedWallets(page)).map(({ addressEVM }) => addressEVM);
  // Makes the balances of the two wallets differ. After the switch, Max has to give 250 + 7 = 257,
  // which a sum kept from the other wallet could not.
  await world.mintErc20(56, usdt, addresses[0] ?? '', 7n * coin);
  await openRoute(page, 'fendox');
  await field(page, 'pool_wallet').click();
  await field(page, 'wallet_0').click();
  await field(page, 'back_button_pressed').click();
  await atRoute(page, 'addquantity');
  await expect(field(page, 'vault_amount')).toHaveValue('');
  await expect(field(page, 'vault_continue')).toBeDisabled();
  await field(page, 'vault_max').click();
  await expect(field(page, 'vault_amount')).toHaveValue('257');
});
