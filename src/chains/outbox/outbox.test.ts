/*
 * Sends real payments through a simulated phone to local chains, while faults drop or falsify the
 * answers of the nodes. Most tests follow one path: create an account and a recipient, add faults,
 * pay, remove the faults, and wait until the history shows the outcome. They then compare it with
 * what the recipient got and with the toasts the user saw, so a payment that is lost, made twice
 * or wrongly reported is noticed. All tests share one world, so faults and held blocks are reset
 * after each. Starting a second phone for the same account stands for a restart of the app.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import type { KeptTx } from '#/foundation/types';
import type { Fault } from '../../../local/faults/faults';
import { startWorld, type World } from '../../../local/world';
import { restartWith, startPhone, storeTxs, type Phone } from '../../../test/phone';
import { newAccount, type Account } from '../../../test/readyWallet';

let world: World;
let account: Account;

beforeAll(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  world = await startWorld({ evm: [1] });
});
afterAll(() => world.close());
afterEach(async () => {
  world.faults.clear();
  // A test that fails halfway may leave blocks held, which would keep the payments of the
  // following tests pending.
  for (const { chainId } of chains) await world.holdBlocks(chainId, false);
});

/**
 * A well-formed answer with neither an error nor a transaction id, so it does not tell whether the
 * node took the transaction.
 */
const nothing = { status: 200, body: { jsonrpc: '2.0', id: 1, result: null } };

interface Family {
  name: string;
  chainId: number;
  amount: string;
  units: bigint;
  addressOf: (account: Account) => string;
  /** Hits broadcasts, and the questions that show whether a node has the transaction. */
  broadcast: Fault;
  /**
   * Answers a broadcast with success but without content.
   */
  empty: Fault;
  /** Hits every request to the chain. */
  chain: string;
  /** The outcome of a second payment while no node accepts the first. */
  second: 'refused' | 'sent';
  /** The blocks mined in two minutes, and the outcome of a payment that no node has by then. */
  outage: { blocks: number; end: 'CONFIRMED' | 'FAILED' };
}

/**
 * `units` is `amount` in the smallest unit of the chain: 0.01 ETH is 10^16 wei, 0.0005 BTC is
 * 50,000 satoshis and 0.1 SOL is 10^8 lamports. The order matters, as some tests pick a chain by
 * its position, and `forgetting` is looked up by `name`.
 */
const chains: readonly Family[] = [
  {
    name: 'ETH60',
    chainId: 1,
    amount: '0.01',
    units: 10n ** 16n,
    addressOf: ({ wallet }) => wallet.addressEVM,
    broadcast: { kind: 'drop', rpc: 'eth_sendRawTransaction' },
    empty: { kind: 'refuse', rpc: 'eth_sendRawTransaction', ...nothing },
    chain: '/evm/1',
    second: 'refused',
    outage: { blocks: 10, end: 'CONFIRMED' },
  },
  {
    name: 'BTC0',
    chainId: 0,
    amount: '0.0005',
    units: 50_000n,
    addressOf: ({ wallet }) => wallet.addressBTC,
    broadcast: { kind: 'drop', method: 'POST', path: '/bitcoin' },
    empty: { kind: 'refuse', method: 'POST', path: '/bitcoin', status: 200, body: '' },
    chain: '/bitcoin',
    // The account has only one coin.
    second: 'refused',
    outage: { blocks: 0, end: 'CONFIRMED' },
  },
  {
    name: 'SOL501',
    chainId: 101,
    amount: '0.1',
    units: 10n ** 8n,
    addressOf: ({ wallet }) => wallet.addressSolana,
    broadcast: { kind: 'drop', rpc: 'sendTransaction' },
    empty: { kind: 'refuse', rpc: 'sendTransaction', ...nothing },
    chain: '/solana/101',
    second: 'sent',
    // Its blockhash lives for one minute.
    outage: { blocks: 300, end: 'FAILED' },
  },
];

/** A new recipient, and how much he has got. */
async function payee({ chainId, addressOf }: Family): Promise<{ address: string; got: () => Promise<bigint> }> {
  const address = addressOf(await newAccount(world));
  // The balance so far is subtracted, so the recipient need not start out empty.
  const before = await world.balance(chainId, address);
  return { address, got: async () => (await world.balance(chainId, address)) - before };
}

/** Long enough for several polls. */
const rest = () => new Promise((resolve) => setTimeout(resolve, 1500));

/**
 * Repeats the check until it stops throwing, or fails the test after 50 seconds. The check may
 * therefore contain `expect` calls and may be async.
 */
const eventually = (check: () => unknown) => vi.waitFor(check, { timeout: 50_000, interval: 100 });

// Three faults on three chains make nine tests. With `tookEffect` the node carries out the request
// and only its answer is lost, so a repeated broadcast meets a transaction that is already there.
test.each(
  chains.flatMap((chain) =>
    [
      { name: 'no answer, but the node accepted it', faults: [{ ...chain.broadcast, tookEffect: true, times: 1 }] },
      { name: 'no answer, and no node accepted it', faults: [{ ...chain.broadcast, times: 4 }] },
      { name: 'an empty answer', faults: [{ ...chain.empty, times: 4 }] },
    ].map((fault) => ({ ...fault, chain })),
  ),
)('$chain.name, $name: the payment arrives once and is confirmed in the history', async ({ chain, faults }) => {
  account = await newAccount(world);
  const phone = await startPhone(account);
  const { address, got } = await payee(chain);
  for (const fault of faults) world.faults.add(fault as Fault);

  expect(await phone.pay(chain.name, chain.amount, address)).toMatchObject({ amountSent: chain.amount });
  // Faults with `times: 4` may not be used up yet, and what is left of them would also hit the
  // later requests.
  world.faults.clear();
  await eventually(() => expect(phone.news(address)).toEqual(['CONFIRMED']));
  expect(await got()).toBe(chain.units);
  expect(phone.toasts).toEqual([]);
});

test.each(chains)(
  '$name: an outage of two minutes blocks nobody, and the user learns how the payment ended',
  async (chain) => {
    const { blocks, end } = chain.outage;
    account = await newAccount(world);
    const phone = await startPhone(account);
    const { address, got } = await payee(chain);
    // Only broadcasts fail at first, because the phone still needs answers from the chain to
    // prepare and sign the payment. The whole chain goes silent after that.
    world.faults.add(chain.broadcast);
    expect(await phone.pay(chain.name, chain.amount, address)).toMatchObject({ status: 'sent' });
    world.faults.add({ kind: 'drop', path: chain.chain });
    // These blocks pass while the phone hears nothing. On Solana, 300 of them are more than the
    // 150 for which a blockhash is valid, so that payment can no longer be included.
    await world.mine(chain.chainId, blocks);
    await rest();
    // Silence proves nothing: `noAnswer` leaves the record as it is, even when the payment has in
    // fact expired.
    expect(phone.news(address)).toEqual(['PENDING']);
    world.faults.clear();
    await eventually(() => expect(phone.news(address)).toEqual([end]));
    expect(await got()).toBe(end === 'CONFIRMED' ? chain.units : 0n);
    await eventually(() => expect(phone.toasts).toHaveLength(end === 'CONFIRMED' ? 0 : 1));
    const { loadData } = await import('#/foundation/storage/cache');
    const untold = expect.objectContaining({ isUntold: true });
    // The restart below has to wait for this. A failure still stored as untold would be announced
    // a second time. An empty store counts as nothing untold.
    await eventually(async () => expect((await loadData('keptTxs')) ?? []).not.toContainEqual(untold));

    const restarted = await startPhone(account);
    await restarted.resume();
    expect(restarted.news(address)).toEqual([end]);
    // The failure was already shown before the restart, so only the history may mention it now.
    expect(restarted.toasts).toEqual([]);
  },
);

test.each(chains)('$name: a payment that was signed when the app ended is sent at the next start', async (chain) => {
  account = await newAccount(world);
  const phone = await startPhone(account);
  const { address, got } = await payee(chain);
  world.faults.add(chain.broadcast);
  // Not awaited, since the app is meant to end while the payment is still under way.
  void phone.pay(chain.name, chain.amount, address);
  // The payment shows up as pending although no broadcast has got through, so its record exists
  // before any node has answered. The restart depends on that record.
  await eventually(() => expect(phone.news(address)).toEqual(['PENDING']));

  const restarted = await startPhone(account);
  await eventually(() => expect(restarted.news(address)).toEqual(['PENDING']));
  // Nothing has arrived yet, so the payment that arrives later must have been broadcast by the
  // restarted phone.
  expect(await got()).toBe(0n);
  world.faults.clear();
  await eventually(() => expect(restarted.news(address)).toEqual(['CONFIRMED']));
  expect(await got()).toBe(chain.units);
  expect(restarted.toasts).toEqual([]);
});

test.each(chains)(
  '$name: a second payment is refused until the first has arrived, or is sent independently',
  async (chain) => {
    account = await newAccount(world);
    const phone = await startPhone(account);
    const [one, two] = [await payee(chain), await payee(chain)];
    world.faults.add(chain.broadcast);
    expect(await phone.pay(chain.name, chain.amount, one.address)).toMatchObject({ status: 'sent' });
    const second = await phone.pay(chain.name, chain.amount, two.address);
    expect(second.status).toBe(chain.second);
    const isRefused = second.status === 'refused';
    // Either it is kept, or the user was told that nothing was sent.
    expect([phone.toasts.length, phone.news(two.address).length]).toEqual(isRefused ? [1, 0] : [0, 1]);
    world.faults.clear();
    await eventually(() => expect(phone.news(one.address)).toEqual(['CONFIRMED']));
    expect(await one.got()).toBe(chain.units);
    // Only a refused payment is made again. Repeating one that was sent would pay the second
    // recipient twice and break the last check.
    const other = isRefused ? await phone.pay(chain.name, chain.amount, two.address) : second;
    expect(other).toMatchObject({ amountSent: chain.amount });
    await eventually(() => expect(phone.news(two.address)).toEqual(['CONFIRMED']));
    expect(await two.got()).toBe(chain.units);
  },
);

/** The same key on another phone, which knows nothing of this one. */
test.each(chains.slice(0, 2))(
  '$name: a payment fails once another phone has finally used its nonce or coins',
  async (chain) => {
    account = await newAccount(world);
    // Solana is left out of this test: a second payment there is independent of the first, so
    // another phone could not use up anything the first one needs.
    const [first, other] = [await payee(chain), await payee(chain)];
    const phone = await startPhone(account);
    world.faults.add(chain.broadcast);
    expect(await phone.pay(chain.name, chain.amount, first.address)).toMatchObject({ status: 'sent' });
    // Taken before the store is emptied, to give the first phone its memory back later.
    const known = phone.keptTxs();

    // The other phone starts without this phone's stored transactions.
    await storeTxs();
    const elsewhere = await startPhone(account);
    // Has to come before the faults are cleared. Otherwise a late broadcast of the first phone
    // could get through and take the nonce or coins before the other phone does.
    await phone.broadcastsEnd(known);
    world.faults.clear();
    // No node knows of the first payment, so this one uses the same nonce or coins, and only one
    // of the two can ever be mined.
    expect(await elsewhere.pay(chain.name, chain.amount, other.address)).toMatchObject({ amountSent: chain.amount });
    await eventually(() => expect(elsewhere.news(other.address)).toEqual(['CONFIRMED']));

    await storeTxs(known);
    const back = await startPhone(account);
    await back.resume();
    // The nonce or coins are used, but a reorganisation could still undo that. Until then the
    // payment is neither failed nor broadcast again.
    expect(back.news(first.address)).toEqual(['PENDING']);
    await rest();
    // Further payments are not held up.
    expect(await back.pay(chain.name, chain.amount, other.address)).toMatchObject({ amountSent: chain.amount });
    expect(back.toasts).toEqual([]);
    // Buries the competing payment so deep that it counts as final. From then on the first one is
    // `impossible`, which makes it fail and tells the user.
    await world.mine(chain.chainId, 70);
    await eventually(() => expect(back.toasts).toEqual([expect.stringContaining('Transaction Failed')]));
    expect(back.news(first.address)).toEqual(['FAILED']);
    // The other recipient was paid twice, once by each phone. The first payment never arrived.
    expect([await first.got(), await other.got()]).toEqual([0n, 2n * chain.units]);

    const restarted = await startPhone(account);
    await restarted.resume();
    expect(restarted.news(first.address)).toEqual(['FAILED']);
    expect(restarted.toasts).toEqual([]);
    // The failed payment no longer stands in the way, so the same recipient can be paid anew. The
    // history then holds both records, sorted here because their order does not matter.
    expect(await restarted.pay(chain.name, chain.amount, first.address)).toMatchObject({ amountSent: chain.amount });
    await eventually(() => expect(restarted.news(first.address).toSorted()).toEqual(['CONFIRMED', 'FAILED']));
    expect(await first.got()).toBe(chain.units);
  },
);

/**
 * Sends a JSON-RPC request to the Ethereum chain on behalf of the test rather than the phone. An
 * answer that holds an error gives undefined instead of throwing.
 */
async function ethereum(method: string, ...params: unknown[]): Promise<unknown> {
  const body = JSON.stringify({ jsonrpc: '2.0', id: 1, method, params });
  const response = await world.ask(1, new Request(world.url, { method: 'POST', body }));
  return ((await response.json()) as { result?: unknown }).result;
}
/**
 * Says that one signature is unknown, as of a slot far beyond those reached here. The single null
 * fits a question about one transaction only.
 */
const noStatus = {
  status: 200,
  body: { jsonrpc: '2.0', id: 1, result: { context: { slot: 10 ** 9 }, value: [null] } },
};
/**
 * As the answer to `getFirstAvailableBlock`, it claims that the node keeps only blocks later than
 * all those mined here. Its not finding a transaction then does not prove that no block has it.
 */
const shortMemory = { status: 200, body: { jsonrpc: '2.0', id: 1, result: 10 ** 9 } };

/** Makes nodes lose a transaction that they had, or claim that they never had it. */
const forgetting: Readonly<Record<string, (phone: Phone) => Promise<void> | void>> = {
  // Really removes the transactions from the node, so the payment can only arrive if the phone
  // broadcasts it again. The other two chains merely deny having it, until the faults are cleared.
  async ETH60(phone) {
    for (const { id } of phone.keptTxs()) await ethereum('anvil_dropTransaction', id);
  },
  BTC0() {
    // Covers each of these services, since a single one that still reports the transaction would
    // show that it is not forgotten.
    for (const path of [
      '/bitcoin/blockcypher/v1/btc/main/txs',
      '/bitcoin/blockinfo/rawtx',
      '/bitcoin/mempool/api/tx',
    ]) {
      world.faults.add({ kind: 'refuse', method: 'GET', path, status: 404, body: 'Transaction not found' });
    }
    world.faults.add({ kind: 'refuse', method: 'GET', path: '/bitcoin/blockstream', status: 404, body: 'Not found' });
  },
  async SOL501() {
    world.faults.add({ kind: 'refuse', rpc: 'getSignatureStatuses', ...noStatus });
    world.faults.add({ kind: 'refuse', rpc: 'getFirstAvailableBlock', ...shortMemory });
    // After so many blocks, no block can include it any more.
    await world.mine(101, 200);
  },
};

test.each(chains)('$name: a payment has not failed just because a node forgets it', async (chain) => {
  account = await newAccount(world);
  const phone = await startPhone(account);
  const { address, got } = await payee(chain);
  // Without new blocks the payment stays pending, so there is time to make the nodes forget it.
  await world.holdBlocks(chain.chainId, true);
  expect(await phone.pay(chain.name, chain.amount, address)).toMatchObject({ amountSent: chain.amount });
  await forgetting[chain.name]?.(phone);
  await rest();
  // A node once took it, so `isTaken` is set and `notFound` does not make it fail, however long
  // that lasts.
  expect(phone.news(address)).toEqual(['PENDING']);
  world.faults.clear();
  await world.holdBlocks(chain.chainId, false);
  await eventually(() => expect(phone.news(address)).toEqual(['CONFIRMED']));
  expect(await got()).toBe(chain.units);
  expect(phone.toasts).toEqual([]);
});

test('a payment survives the loss of its block in a reorganisation', async () => {
  const [chain] = chains;
  if (!chain) return;
  account = await newAccount(world);
  const phone = await startPhone(account);
  const { address, got } = await payee(chain);
  // Taken after the recipient's first balance was read and before the payment, so going back to it
  // removes the payment's block but not the starting point of `got`.
  const before = await ethereum('evm_snapshot');
  expect(await phone.pay(chain.name, chain.amount, address)).toMatchObject({ status: 'confirmed' });
  await ethereum('evm_revert', before);
  expect(await got()).toBe(0n);
  // The record is confirmed but not final, so it is still polled and its signed form is still
  // stored. When the chain no longer finds it, the phone broadcasts it again.
  await eventually(async () => expect(await got()).toBe(chain.units));
  expect(phone.news(address)).toEqual(['CONFIRMED']);
});

/**
 * An answer with HTTP status 200, whose JSON-RPC body carries either an `error` or a `result`. The
 * refusal is therefore the node's own word and not a failed connection.
 */
const refusing = (rpc: string, answer: object): Fault => ({
  kind: 'refuse',
  rpc,
  status: 200,
  body: { jsonrpc: '2.0', id: 1, ...answer },
});

test('a payment that waits for its block for over a day has not failed, though no node has confirmed receiving it', async () => {
  const [chain] = chains;
  if (!chain) return;
  account = await newAccount(world);
  const { address, got } = await payee(chain);
  const phone = await startPhone(account);
  await world.holdBlocks(chain.chainId, true);
  // The node receives the payment, but the phone learns of it neither from the broadcast nor by
  // asking, so the record never gets `isTaken`.
  world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'eth_sendRawTransaction' });
  world.faults.add({ kind: 'drop', rpc: 'eth_getTransactionByHash' });
  expect(await phone.pay(chain.name, chain.amount, address)).toMatchObject({ status: 'sent' });
  // Moves the signing back by a day, which is as long as a payment that no node has taken is
  // expected. From now on, a plain `notFound` would make it fail.
  const known = phone
    .keptTxs()
    .slice(-1)
    .map((tx) => ({ ...tx, signedAt: tx.signedAt - 86_400_000 }));

  const restarted = await restartWith(account, known);
  world.faults.clear();
  await rest();
  expect(restarted.news(address)).toEqual(['PENDING']);
  await world.holdBlocks(chain.chainId, false);
  await world.mine(chain.chainId);
  await eventually(() => expect(restarted.news(address)).toEqual(['CONFIRMED']));
  expect(await got()).toBe(chain.units);
});

test('a payment is not signed if a pending one leaves too little for it, and smaller ones still work', async () => {
  const [chain] = chains;
  if (!chain) return;
  account = await newAccount(world);
  const { address } = await payee(chain);
  const phone = await startPhone(account);
  // This is 60% of the balance: 1 ETH gives 10,000 steps of 0.0001 ETH, and 10,000 × 0.00006 is
  // 0.6. One such payment fits, two do not. Dividing as a bigint first keeps the number small
  // enough to convert exactly.
  const most = String(Number((await world.balance(chain.chainId, chain.addressOf(account))) / 10n ** 14n) * 0.00006);
  // While the first payment is pending, the balance in the latest block still includes its amount.
  // The phone has to subtract it by itself to refuse the second.
  await world.holdBlocks(chain.chainId, true);
  expect(await phone.pay(chain.name, most, address)).toMatchObject({ status: 'sent' });
  expect(await phone.pay(chain.name, most, address)).toEqual({ status: 'refused' });
  expect(phone.toasts).toHaveLength(1);
  await world.holdBlocks(chain.chainId, false);
  await world.mine(chain.chainId);
  await eventually(() => expect(phone.news(address)).toEqual(['CONFIRMED']));
  expect(await phone.pay(chain.name, '0.001', address)).toMatchObject({ amountSent: '0.001' });
});

test.each(chains)('$name: a transaction stored by the first version blocks no payment', async (chain) => {
  account = await newAccount(world);
  const { address } = await payee(chain);
  const phone = await startPhone(account);
  await phone.pay(chain.name, chain.amount, address);
  await world.mine(chain.chainId);
  // An order that is not reported yet keeps the record even once it is confirmed and final.
  // Without it, the record could be forgotten before the test reads it.
  const purpose = { order: { kind: 'store', key: '1', data: '' } };
  // Takes away what such an old record lacks, above all `uses`, which names the nonce or coins it
  // occupies. The phone has to manage without these fields.
  const unnoted = { uses: undefined, since: undefined, last: undefined, isTaken: undefined, isFinal: undefined };
  const older = phone
    .keptTxs()
    .slice(-1)
    .map((tx) => ({ ...tx, ...unnoted, state: 'open', purpose }));
  const updated = await restartWith(account, older as unknown as KeptTx[]);
  await eventually(() => expect(updated.keptTxs()).toMatchObject([{ state: 'confirmed' }]));
  expect(await updated.pay(chain.name, chain.amount, address)).toMatchObject({ amountSent: chain.amount });
});

test('a payment that counted as rejected, but is mined all the same, is confirmed', async () => {
  const [chain] = chains;
  if (!chain) return;
  account = await newAccount(world);
  const { address, got } = await payee(chain);
  const phone = await startPhone(account);
  await world.holdBlocks(chain.chainId, true);
  // The node takes the first broadcast but its answer is lost. The later ones are refused, and
  // asking finds nothing, so everything the phone hears points to a rejection.
  world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'eth_sendRawTransaction', times: 1 });
  world.faults.add(refusing('eth_sendRawTransaction', { error: { code: -32000, message: 'underpriced' } }));
  world.faults.add(refusing('eth_getTransactionByHash', { result: null }));
  await phone.pay(chain.name, chain.amount, address);
  // The first broadcast had no answer, so a node may have the payment after all. This failure is
  // not final, and polling goes on.
  await eventually(() => expect(phone.news(address)).toEqual(['FAILED']));
  world.faults.clear();
  // A node turns out to have it, so it is pending again.
  await eventually(() => expect(phone.news(address)).toEqual(['PENDING']));
  await world.holdBlocks(chain.chainId, false);
  await world.mine(chain.chainId);
  await eventually(() => expect(phone.news(address)).toEqual(['CONFIRMED']));
  expect(await got()).toBe(chain.units);
});

test('on Solana, a rejected payment has not failed while a block can still include it', async () => {
  const chain = chains[2];
  if (!chain) return;
  account = await newAccount(world);
  const { address, got } = await payee(chain);
  const phone = await startPhone(account);
  // The same situation as in the test above. On Solana, however, the record has a last block, and
  // a payment made in its place could be mined beside it. So it must not count as failed before
  // that block has passed.
  world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'sendTransaction', times: 1 });
  world.faults.add(refusing('sendTransaction', { error: { code: -32002, message: 'Blockhash not found' } }));
  world.faults.add({ kind: 'refuse', rpc: 'getSignatureStatuses', ...noStatus });
  await phone.pay(chain.name, chain.amount, address);
  // Gives the rejection 4.5 seconds to last, so that the payment stays pending for its last block
  // and not because the refusal is too recent.
  for (let times = 0; times < 3; times++) await rest();
  expect(phone.news(address)).toEqual(['PENDING']);
  world.faults.clear();
  await eventually(() => expect(phone.news(address)).toEqual(['CONFIRMED']));
  expect(await got()).toBe(chain.units);
});

test('a payment that was refused is not sent again by the next one, which has waited for the answer', async () => {
  const [chain] = chains;
  if (!chain) return;
  account = await newAccount(world);
  const phone = await startPhone(account);
  const payees = [await payee(chain), await payee(chain)];
  const refusal = refusing('eth_sendRawTransaction', { error: { code: -32000, message: 'underpriced' } });
  // Refuses a single broadcast. If the second payment sent the first one again, the node would
  // accept it this time, and both would arrive.
  world.faults.add({ ...refusal, times: 1 });
  await Promise.all(payees.map(({ address }) => phone.pay(chain.name, chain.amount, address)));
  const news = () => payees.flatMap(({ address }) => phone.news(address));
  // Which of the two is refused is left open, hence the sorting.
  await eventually(() => expect(news().toSorted()).toEqual(['CONFIRMED', 'FAILED']));
  // One more block and a pause give a payment that was wrongly sent again the chance to arrive
  // before the balances are compared.
  await world.mine(chain.chainId);
  await rest();
  // The statuses are in the order of the recipients, so each amount is compared with the outcome
  // of its own payment.
  const expected = news().map((status) => (status === 'CONFIRMED' ? chain.units : 0n));
  expect(await Promise.all(payees.map((one) => one.got()))).toEqual(expected);
});

test.each([
  ['a node still has it', false, 'CONFIRMED'],
  ['no node has it any more', true, 'FAILED'],
])('a pending payment whose signed form an earlier version erased blocks no other: %s', async (_, isDropped, end) => {
  const [chain] = chains;
  if (!chain) return;
  account = await newAccount(world);
  const [first, second] = [await payee(chain), await payee(chain)];
  const phone = await startPhone(account);
  await world.holdBlocks(chain.chainId, true);
  await phone.pay(chain.name, chain.amount, first.address);
  // With `isFinal` set and no signed form, the phone can't broadcast this payment again. It can
  // only find out whether a node still has it.
  const known = phone
    .keptTxs()
    .slice(-1)
    .map((tx) => ({ ...tx, signedForm: '', isTaken: true, isFinal: true, signedAt: tx.signedAt - 86_400_000 }));
  const updated = await restartWith(account, known);
  if (isDropped) await ethereum('anvil_dropTransaction', known[0]?.id);
  await rest();
  // Blocks are still held, so the old payment is undecided at this point. It must not keep the new
  // one from being signed and sent.
  expect(await updated.pay(chain.name, chain.amount, second.address)).toMatchObject({ status: 'sent' });
  await world.holdBlocks(chain.chainId, false);
  await world.mine(chain.chainId);
  await eventually(() => expect(updated.news(second.address)).toEqual(['CONFIRMED']));
  await eventually(() => expect(updated.news(first.address)).toEqual([end]));
  // The second recipient is paid in both cases. The first gets the amount only if the node kept
  // the transaction, as nobody can send it again.
  expect([await first.got(), await second.got()]).toEqual([isDropped ? 0n : chain.units, chain.units]);
});
