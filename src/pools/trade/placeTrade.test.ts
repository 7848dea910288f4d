/*
 * Runs placeTrade through payOnce against a local chain and checks balances, toasts, kept
 * transactions and the backend's history. The tests share one account, so balances and allowances
 * carry over and their order matters: the last one counts on the Max test having emptied the
 * balance.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { startWorld, type World } from '../../../local/world';
import { startPhone, type Phone } from '../../../test/phone';
import { newAccount, type Account } from '../../../test/readyWallet';
import type { TradeOrder } from './placeTrade';

/**
 * This token has 6 decimals, so an amount of '100' in an order is 100_000_000n in the balances
 * below.
 */
const usdt = '0xdac17f958d2ee523a2206206994597c13d831ec7';
let world: World;
let account: Account;
let phone: Phone;

beforeAll(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  world = await startWorld({ evm: [1], solana: false });
  account = await newAccount(world);
  phone = await startPhone(account);
});
afterAll(() => world.close());
// Faults and held blocks are lifted before the wait, because a held chain would keep a transaction
// open until the timeout.
afterEach(async () => {
  world.faults.clear();
  await world.holdBlocks(1, false);
  // While a trade is pending, the next one is refused.
  await vi.waitUntil(() => phone.keptTxs().every(({ state }) => state !== 'open'), { timeout: 10_000 });
});

/** An order for gold, as the screen makes it. */
async function order(more: Partial<TradeOrder> = {}): Promise<TradeOrder> {
  const { loadPools } = await import('../data/query');
  const [pool] = await loadPools();
  if (!pool) throw new Error('There are no pools');
  const networkFee = { fee: '0.01', feeToken: undefined };
  // `more` is spread last, so a test can replace any field, as the fee test does with networkFee.
  return { wallet: account.wallet, pool, side: 'buy', amount: '100', isMax: false, networkFee, ...more };
}
/**
 * Goes through payOnce as useTrade does, but without authentication or refusalOf, so the order
 * reaches placeTrade unchecked.
 */
async function place(trade: TradeOrder): Promise<string | undefined> {
  const [{ payOnce }, { placeTrade }] = await Promise.all([import('#/chains/payOnce'), import('./placeTrade')]);
  return payOnce({ app: 'gold', chainId: 1, wallet: account.wallet }, (payer) => placeTrade(trade, payer));
}
/**
 * Sets the allowance a test starts from, in base units: '5' is 0.000005 USDT and '100000000' is
 * 100.
 */
async function approve({ pool, wallet }: TradeOrder, amount: string): Promise<string> {
  const { getApproval } = await import('#/chains/evm/approvals');
  const approval = { chainId: 1, contractAddress: usdt, spenderAddress: pool.contract, walletDetail: wallet };
  return getApproval({ ...approval, amount, maxFee: 'not shown' });
}
const held = () => world.balance(1, account.wallet.addressEVM, usdt);

/** The backend's history entries for a transaction. */
async function records(hash: string | undefined): Promise<readonly unknown[]> {
  const { getTransactionHistory } = await import('#/foundation/api/endpoints');
  const walletAddresses = [{ walletAddress: account.wallet.addressEVM, chainType: 'evm' }];
  const params = { version: 2, walletAddresses, pageNumber: 0, pageSize: 50 };
  const history = (await getTransactionHistory(params, account.authToken))?.history ?? [];
  // Filtering by hash leaves out other trades of the shared account. As toMatchObject also
  // compares array lengths, matching `[purchase]` means exactly one entry.
  return history.filter(({ txHash }) => txHash === hash);
}
const purchase = { type: 'FENDOX', amount: '100', symbol: 'USDT' };

test('an allowance that is too small is raised to exactly the amount', async () => {
  const buy = await order();
  expect(await approve(buy, '5')).toBe('granted');
  const before = await held();
  const hash = await place(buy);
  expect(before - (await held())).toBe(100_000_000n);
  await vi.waitFor(async () => expect(await records(hash)).toMatchObject([purchase]), { timeout: 10_000 });
});

test('shows a trade as pending once it is signed, and reports it to the backend once, even after a restart', async () => {
  const buy = await order();
  // Granted while blocks are still being mined. An approval needed later, with blocks held, could
  // not be confirmed.
  expect(await approve(buy, '100000000')).toBe('granted');
  await world.holdBlocks(1, true);
  const hash = await place(buy);
  expect(phone.news(buy.pool.contract)).toEqual(['CONFIRMED', 'PENDING']);

  // Replaces the shared variable, so the rest of this test, later tests and afterEach all look at
  // the restarted phone.
  phone = await startPhone(account);
  await vi.waitFor(() => expect(phone.news(buy.pool.contract).at(-1)).toBe('PENDING'));
  await world.holdBlocks(1, false);
  await world.mine(1);
  await vi.waitFor(() => expect(phone.news(buy.pool.contract).at(-1)).toBe('CONFIRMED'), { timeout: 10_000 });
  await vi.waitFor(async () => expect(await records(hash)).toMatchObject([purchase]), { timeout: 10_000 });
  // Nothing may be left to report. Transactions without payments count as done, because the
  // optional call gives undefined.
  expect(phone.keptTxs().some(({ purpose }) => purpose.payments?.some(({ isRecorded }) => !isRecorded))).toBe(false);
});

test('does not sign a trade that costs more than twice the fee shown', async () => {
  const before = await held();
  // The balance alone proves too little: a swap that is signed but not yet mined would leave it
  // unchanged.
  const count = phone.keptTxs().length;
  // Twice this fee is 200 gwei in total. Even a plain transfer of 21,000 gas at 0.01 gwei costs
  // 210.
  expect(await place(await order({ networkFee: { fee: '0.0000001', feeToken: undefined } }))).toBeUndefined();
  expect([await held(), phone.keptTxs().length]).toEqual([before, count]);
  expect(phone.toasts.at(-1)).toBe('Network Fee Updated');
});

test('Max trades the current balance on chain, and nothing while that is unknown', async () => {
  // With isMax the '200' is not what gets spent; the balance at the time of the trade is.
  const buy = await order({ amount: '200', isMax: true });
  const before = await held();
  // The failed balance read becomes "0" in placeTrade, which stops before any approval.
  world.faults.add({ kind: 'drop', rpc: 'eth_call' });
  expect(await place(buy)).toBeUndefined();
  expect(phone.toasts.at(-1)).toBe('Try again later');
  world.faults.clear();
  expect(await held()).toBe(before);

  // Minted after the order was made, so ending at zero shows that the balance was read afresh.
  await world.mintErc20(1, usdt, account.wallet.addressEVM, 7_000_000n);
  expect(await place(buy)).toMatch(/^0x/);
  expect(await held()).toBe(0n);
});

test('reports insufficient liquidity, and takes nothing', async () => {
  // 200,000 tokens in base units, enough for the whole order, so the pool is what stops it. The
  // exact comparison at the end needs a balance of zero before this.
  await world.mintErc20(1, usdt, account.wallet.addressEVM, 200_000_000_000n);
  expect(await place(await order({ amount: '200000' }))).toBeUndefined();
  expect(phone.toasts.at(-1)).toBe('Insufficient liquidity for this trade.');
  expect(await held()).toBe(200_000_000_000n);
});
