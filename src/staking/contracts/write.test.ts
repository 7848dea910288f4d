/*
 * Runs writeStaking inside payOnce against a local chain and checks that each write lands once,
 * even with lost answers, held blocks or a double press. Helpers build wallets in stages: holder
 * owns KOVA, staker has locked some, voter has also voted. prepare readies one wallet for each
 * entry of writes, and notOnce then compares figures and transaction counts with what a single
 * write would give. All tests share one world, so faults and held blocks are reset after each.
 */
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { ask } from '../../../local/ask';
import { passWeeks } from '../../../local/contracts/staking/control';
import type { World } from '../../../local/world';
import { ether, fundedWallet, startEvmWorld } from '../../../test/evmWorld';
import { toasts } from '../../../test/toasts';
import { getApproval } from '#/chains/evm/approvals';
import { payOnce, writeOptions } from '#/chains/payOnce';
import { timing } from '#/chains/outbox/timing';
import { settings } from '#/foundation/settings/settings';
import type { WalletDetail } from '#/foundation/types';
import { en } from '#/i18n/en';
import { readFigures, type OwnFigures } from './figures';
import { writeStaking, type Outcome, type StakingWrite } from './write';

let world: World;
beforeAll(async () => {
  world = await startEvmWorld([56]);
  timing.approval = 20_000;
});
// Also runs after a failed test, so that blocks left on hold or a fault still waiting can't spoil
// the next one.
afterEach(async () => {
  world.faults.clear();
  await world.holdBlocks(56, false);
});
afterAll(() => world.close());

type Write = Pick<StakingWrite, 'taken' | 'send'>;

/**
 * Locks 100 KOVA for 13 weeks. taken must match the amount sent, because the allowance is
 * requested for it.
 */
const lock: Write = {
  taken: String(100n * ether),
  send: ({ locker, user }) => locker.write('lock', [user, 100n * ether, 13n], writeOptions),
};
const vote: Write = { send: ({ voter }) => voter.write('vote', [2n, 0n, ether], writeOptions) };

/**
 * Resolves to undefined when payOnce doesn't run the callback, which is how the tests recognise a
 * refused second press.
 */
const run = (wallet: WalletDetail, write: Write): Promise<Outcome | undefined> =>
  payOnce({ app: 'staking', chainId: 56, wallet }, (payer) =>
    writeStaking({ ...write, wallet, description: 'writing' }, payer),
  );

/**
 * Starts with 750 KOVA, the base of the balances expected in writes.
 */
async function holder(): Promise<WalletDetail> {
  const wallet = await fundedWallet(world, [56]);
  await world.mintErc20(56, settings().KOVA_TOKEN, wallet.addressEVM, 750n * ether);
  return wallet;
}

/** A wallet with a lock that has voting weight. */
async function staker(weeks = 1): Promise<WalletDetail> {
  const wallet = await holder();
  expect(await run(wallet, lock)).toBe('done');
  await passWeeks(world, weeks);
  return wallet;
}

/**
 * The extra week after the vote closes the week voted in, so that the claim has rewards to pay.
 */
async function voter(): Promise<WalletDetail> {
  const wallet = await staker();
  expect(await run(wallet, vote)).toBe('done');
  await passWeeks(world, 1);
  return wallet;
}

/** Grants the allowance in advance, so that the write is the next transaction. */
async function allow(wallet: WalletDetail, { taken: amount }: Write): Promise<void> {
  const { KOVA_TOKEN: contractAddress, VEXA_LOCKER: spenderAddress } = settings();
  if (amount)
    await getApproval({
      chainId: 56,
      contractAddress,
      spenderAddress,
      amount,
      walletDetail: wallet,
      maxFee: 'not shown',
    });
}

/**
 * Each entry names the wallet it needs, the write, and a check on the wallet's figures that holds
 * once the write has taken effect.
 */
const writes: { name: string; who: () => Promise<WalletDetail>; write: Write; shows: (own: OwnFigures) => boolean }[] =
  [
    {
      name: 'withdraw',
      // 14 weeks outlast the 13-week lock, so the withdrawal is allowed.
      who: () => staker(14),
      write: { send: ({ locker, user }) => locker.write('withdraw', [user], writeOptions) },
      // The 650 left after locking plus the 100 returned.
      shows: ({ kovaBalance }) => kovaBalance === '750',
    },
    { name: 'lock', who: holder, write: lock, shows: ({ kovaBalance }) => kovaBalance === '650' },
    {
      name: 'increaseAmount',
      who: staker,
      write: { taken: String(ether), send: ({ locker }) => locker.write('increaseAmount', [ether], writeOptions) },
      // 100 locked at first plus 1 added.
      shows: ({ userData }) => userData.unlockableAmount === 101,
    },
    {
      name: 'extendLock',
      who: staker,
      write: { send: ({ locker }) => locker.write('extendLock', [13n], writeOptions) },
      // 13 weeks of the lock plus 13 of the extension.
      shows: ({ userData }) => userData.endWeek - userData.startWeek === 26,
    },
    { name: 'vote', who: staker, write: vote, shows: ({ participation }) => participation === '1' },
    {
      name: 'claim',
      who: voter,
      write: { send: ({ rewards, user }) => rewards.write('claim', [user], writeOptions) },
      // 750 less the 100 locked leaves 650, so anything above that came from the claim.
      shows: ({ kovaBalance }) => Number(kovaBalance) > 650,
    },
  ];

/** The wallet's transaction count, with pending ones. */
const countOf = async ({ addressEVM }: WalletDetail): Promise<number> =>
  Number((await ask<string>(world, 56, [['eth_getTransactionCount', addressEVM, 'pending']]))[0]);

async function prepare() {
  const ready = [];
  for (const { who, ...one } of writes) {
    const wallet = await who();
    await allow(wallet, one.write);
    // Counted after the setup and the allowance, so that the write alone should raise it by 1.
    ready.push({ ...one, wallet, count: await countOf(wallet) });
  }
  // Empties the shared array in place, so that the tests see just the toasts that follow the
  // setup.
  toasts.length = 0;
  return ready;
}

/** Names of the writes that aren't on the chain exactly once. */
async function notOnce(ready: Awaited<ReturnType<typeof prepare>>): Promise<string[]> {
  // Two conditions are needed: the figures show that the write took effect, and the count shows
  // that nothing else was sent. A write sent twice could pass the first check and fail the second
  // with count + 2.
  const wrong = [];
  for (const { name, wallet, count, shows } of ready) {
    const { own } = await readFigures(wallet.addressEVM);
    if (!shows(own) || (await countOf(wallet)) !== count + 1) wrong.push(name);
  }
  return wrong;
}

test('sends a write once if the broadcast gets no answer', { timeout: 120_000 }, async () => {
  const ready = await prepare();
  for (const { wallet, write } of ready) {
    // The node accepts the transaction but its answer is lost, once for each write. A blind resend
    // would show up in the transaction count.
    world.faults.add({ kind: 'drop', rpc: 'eth_sendRawTransaction', tookEffect: true, times: 1 });
    expect(await run(wallet, write)).toBe('done');
  }
  expect(await notOnce(ready)).toEqual([]);
  expect(toasts).toEqual([]);
});

test('reports a write without a receipt as sent, and sends nothing more meanwhile', { timeout: 120_000 }, async () => {
  const ready = await prepare();
  // Presses for all wallets at once; every wallet has its own single write.
  const press = () => Promise.all(ready.map(({ wallet, write }) => run(wallet, write)));
  await world.holdBlocks(56, true);
  expect(await press()).toEqual(ready.map(() => 'sent'));
  // The first writes are still unconfirmed, so payOnce turns each repeat away without running it.
  expect(await press()).toEqual(ready.map(() => undefined));
  await world.holdBlocks(56, false);
  expect(await notOnce(ready)).toEqual([]);
  // Compared as sets because the text matters here, not how often it was shown.
  expect(new Set(toasts)).toEqual(new Set([en.funds_sent_note]));
});

test('creates the lock after a pending approval is confirmed', { timeout: 120_000 }, async () => {
  const wallet = await holder();
  await world.holdBlocks(56, true);
  // The lock needs an allowance first, and with blocks on hold the approval stays pending. The
  // write therefore ends as failed, and the count of 1 is the approval alone.
  expect(await run(wallet, lock)).toBe('failed');
  expect(toasts).toEqual([en.funds_sent_note]);
  expect(await countOf(wallet)).toBe(1);
  await world.holdBlocks(56, false);
  // Repeats the whole write until the approval counts as granted. The final count of 2 is one
  // approval and one lock, so the retries sent nothing extra.
  await expect.poll(() => run(wallet, lock), { timeout: 60_000 }).toBe('done');
  expect(await countOf(wallet)).toBe(2);
});

test('a double press creates one lock', async () => {
  const wallet = await holder();
  // Both presses start before either finishes; the second gets undefined and the toast. The count
  // of 2 below is the approval and the lock.
  expect(await Promise.all([run(wallet, lock), run(wallet, lock)])).toEqual(['done', undefined]);
  expect(toasts).toEqual([en.try_again_later]);
  expect(await countOf(wallet)).toBe(2);
});

test('before the end of a lock, a withdrawal is not signed, and the user sees the reason', async () => {
  const wallet = await staker();
  const count = await countOf(wallet);
  expect(await run(wallet, { send: ({ locker, user }) => locker.write('withdraw', [user], writeOptions) })).toBe(
    'failed',
  );
  expect(toasts).toEqual(['KOVA tokens are still locked. Please try again later.']);
  // An unchanged count, pending transactions included, shows that the refusal came before anything
  // was sent.
  expect(await countOf(wallet)).toBe(count);
});
