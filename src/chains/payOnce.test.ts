/*
 * Runs the payment code against a local chain and judges it by two things: the toasts the user saw
 * and the number of transactions the account has sent. The world is shared by all tests, while
 * account and phone are new for each. `press` pays through `payOnce`, and `approve` asks for an
 * allowance. Holding the blocks keeps a payment pending for as long as a test needs it, and
 * `settled` waits until the phone's records have caught up with the chain.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { en } from '#/i18n/en';
import { ask } from '../../local/ask';
import { startWorld, type World } from '../../local/world';
import { restartWith, startPhone, type Phone } from '../../test/phone';
import { newAccount, type Account } from '../../test/readyWallet';

const usdt = '0xdac17f958d2ee523a2206206994597c13d831ec7';
const shop = '0x0000000000000000000000000000000000000B0b';
let world: World;
let account: Account;
let phone: Phone;

beforeAll(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  world = await startWorld({ evm: [1], solana: false, bitcoin: false });
});
afterAll(() => world.close());
// A new account with no kept transactions lets `sent` count from zero, and no earlier test's
// payment can make a press refuse.
beforeEach(async () => {
  account = await newAccount(world);
  phone = await restartWith(account, []);
});
// The world outlives the test, so a fault or a held chain left behind would disturb the next one.
afterEach(async () => {
  world.faults.clear();
  await world.holdBlocks(1, false);
});

/**
 * Pays the shop 5 units, as a mini-app does. Returns whether the chain has confirmed it; undefined when it was refused.
 */
async function press(): Promise<boolean | undefined> {
  // Imported at each call, not at the top, so that a press after a restart within a test uses the
  // modules in place by then.
  const { payOnce } = await import('./payOnce');
  const { tokenABI } = await import('./evm/contracts');
  const order = { app: 'gold', chainId: 1, wallet: account.wallet } as const;
  return payOnce(order, async ({ contractSigned }) => {
    const steps = { purpose: 'none', maxFee: 'not shown' } as const;
    const { receipt } = await contractSigned(usdt, tokenABI).write('transfer', [shop, 5n], steps);
    return receipt !== undefined;
  });
}

/** Allows the shop to take 7 units. */
async function approve(patience?: number, more: { amount?: string; spent?: string } = {}) {
  const { getApproval } = await import('./evm/approvals');
  // `more` is spread last, so an `amount` in it replaces the 7.
  const approval = { chainId: 1, contractAddress: usdt, spenderAddress: shop, amount: '7', patience, ...more };
  return getApproval({ ...approval, walletDetail: account.wallet, maxFee: 'not shown' });
}

/** How many transactions the wallet has sent. */
const sent = async (): Promise<number> =>
  Number((await ask<string>(world, 1, [['eth_getTransactionCount', account.wallet.addressEVM, 'pending']]))[0]);

/**
 * An empty list passes at once, so call it after a payment has been kept. A failed payment never
 * passes, and the wait ends in a timeout.
 */
const settled = () =>
  vi.waitFor(() => expect(phone.keptTxs().every(({ state }) => state === 'confirmed')).toBe(true), { timeout: 50_000 });

test('two presses at once pay once, and a later press pays again', async () => {
  // The first press holds its place in `atWork` until its work ends, so the second is refused
  // before any payment is kept. That is why the toast says to try again and not that funds were
  // sent.
  expect(await Promise.all([press(), press()])).toEqual([expect.any(Boolean), undefined]);
  expect(phone.toasts).toEqual([en.try_again_later]);
  await settled();
  expect(await sent()).toBe(1);
  expect(await press()).toBeDefined();
});

test('while a payment is pending, a second one is refused, even after a restart', async () => {
  await world.holdBlocks(1, true);
  expect(await press()).toBe(false);
  expect(await press()).toBeUndefined();
  expect(phone.toasts).toEqual([en.funds_sent_note]);

  // The new phone starts with the stored records but no running payment, so this refusal has to
  // come from the records.
  phone = await startPhone(account);
  expect(await press()).toBeUndefined();
  expect(phone.toasts).toEqual([en.funds_sent_note]);
  expect(await sent()).toBe(1);

  // Screens that show balances hear of the outcome.
  const { onOutcome } = await import('./outcomes');
  const heard = vi.fn<() => void>();
  // Subscribing notes which payments are open, and listeners are told once one of those no longer
  // is. So this must come before the blocks are released.
  onOutcome(heard);
  await world.holdBlocks(1, false);
  await settled();
  expect(heard).toHaveBeenCalled();
  expect(await press()).toBeDefined();
});

/** Pays, and lets a block have it without the phone noticing. */
async function payUnnoticed(): Promise<void> {
  const { timing } = await import('./outbox/timing');
  // Set before the press, because polling copies `firstPoll` when it starts. After its first look,
  // which finds the blocks still held, the phone pauses for 10 ** 8 ms, about 28 hours.
  Object.assign(timing, { firstPoll: 10 ** 8, longestPoll: 10 ** 8 });
  await world.holdBlocks(1, true);
  expect(await press()).toBe(false);
  await world.holdBlocks(1, false);
}

test('a payment that is in a block holds up no other, even if the phone has not noticed yet', async () => {
  await payUnnoticed();
  // The record still says open here. The single lookup in `payOnce` finds the block and clears the
  // way.
  expect(await press()).toBeDefined();
  expect(await sent()).toBe(2);
});

test('as long as the chain does not say that a payment is in a block, a second one is refused', async () => {
  await payUnnoticed();
  // Without a timely answer the record stays open, so `payOnce` refuses just as it does for a
  // payment that is really pending.
  world.faults.add({ kind: 'delay', path: '/evm/1' });
  expect(await press()).toBeUndefined();
  expect(phone.toasts).toEqual([en.funds_sent_note]);
});

test('weeks later, a payment that no node remembers holds up nothing, and is neither confirmed nor failed', async () => {
  await press();
  await settled();
  const [tx] = phone.keptTxs();
  if (!tx) return;
  // Another transaction has its nonce, and its time is before the oldest block that a node still knows.
  const lost = { ...tx, id: `0x${'1'.repeat(64)}`, state: 'open', isFinal: undefined, since: -5000 } as const;
  phone = await restartWith(account, [{ ...lost, isTaken: undefined, signedAt: Date.now() - 21 * 86_400_000 }]);
  // The lost record stays open to the end, so passing here means that it no longer counts as
  // pending.
  expect(await press()).toBeDefined();
  expect(await approve(20_000)).toBe('granted');
  expect(phone.keptTxs()[0]).toMatchObject({ id: lost.id, state: 'open' });
  expect(phone.toasts).toEqual([]);
});

test('an unrelated pending payment does not block a mini-app', async () => {
  await world.holdBlocks(1, true);
  expect(await phone.pay('ETH60', '0.01', shop)).toMatchObject({ status: 'sent' });
  // Only payments whose purpose names the same app count, and the ETH payment doesn't. False means
  // sent but not yet in a block.
  expect(await press()).toBe(false);
  expect(await sent()).toBe(2);
});

test('an approval waits for earlier payments, and is never signed once the caller has stopped waiting', async () => {
  await world.holdBlocks(1, true);
  await phone.pay('ETH60', '0.01', shop);
  expect(await approve(500)).toBe('waited');
  expect(phone.toasts).toEqual([en.try_again_later]);
  await world.holdBlocks(1, false);
  await settled();
  expect(await approve()).toBe('granted');
  expect(await sent()).toBe(2);
});

test('a pending approval is waited for, not signed again', async () => {
  await world.holdBlocks(1, true);
  // Repeated calls may sign only once in total, which the count of 1 at the end confirms.
  await expect.poll(() => approve(2000), { timeout: 50_000 }).toBe('sent');
  expect(phone.toasts.at(-1)).toBe(en.funds_sent_note);
  // Not awaited yet: the blocks are still held, so it has to meet the pending approval first.
  const next = approve();
  await world.holdBlocks(1, false);
  expect(await next).toBe('granted');
  expect(await sent()).toBe(1);
});

test('an allowance that suffices does not wait for a pending transfer of the token', async () => {
  expect(await approve()).toBe('granted');
  await world.holdBlocks(1, true);
  expect(await press()).toBe(false);
  expect(await approve()).toBe('granted');
  // The first approval and the transfer; the second approval signed nothing.
  expect(await sent()).toBe(2);
});

test('a pending payment whose signed form is lost stops no other one', async () => {
  await world.holdBlocks(1, true);
  expect(await press()).toBe(false);
  const { saveData } = await import('#/foundation/storage/cache');
  await saveData(
    'keptTxs',
    phone.keptTxs().map((tx) => ({ ...tx, signedForm: '' })),
  );
  // The records were altered in storage, so the phone has to start again to load them.
  phone = await startPhone(account);
  expect(await phone.pay('ETH60', '0.01', shop)).toMatchObject({ status: 'sent' });
  const approval = approve();
  await world.holdBlocks(1, false);
  expect(await approval).toBe('granted');
  expect(phone.toasts).toEqual([]);
});

test('an allowance may exceed the balance, as long as the balance covers the next payment', async () => {
  expect(await approve(undefined, { amount: `1${'0'.repeat(30)}`, spent: '7' })).toBe('granted');
});

test('after an approval, a stale node does not make the payment fail', async () => {
  expect(await approve()).toBe('granted');
  const body = { code: 3, message: 'execution reverted: insufficient allowance' };
  // Added after the approval, so that it hits the payment's own estimate, and only once.
  world.faults.add({ kind: 'refuse', rpc: 'eth_estimateGas', body, times: 1 });
  expect(await press()).toBeDefined();
  expect(await sent()).toBe(2);
});
