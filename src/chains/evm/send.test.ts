/*
 * Sends EVM payments through a simulated set of chains and compares three things: what the call
 * returns, which messages the user sees, and what the balances on the chain became. One world
 * serves the whole file, while the wallet is set up anew before a test. Trouble is created by
 * adding faults for a single RPC method, which either refuse with a given answer or drop the
 * connection; with `tookEffect` the node still carries the request out. Balances are read from the
 * world itself, so a fault in the nodes' answers can't hide a lost or doubled payment.
 */
import type { Address } from 'viem';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { CoinType } from '#/foundation/enums';
import { toCoin } from '#/foundation/format/units';
import { setProviders } from '#/foundation/store/sections/provider';
import { stateStore } from '#/foundation/store/stateStore';
import type { CoinAmount, TxPurpose, UserToken, WalletDetail } from '#/foundation/types';
import { writeTexts } from '#/platform/store';
import type { World } from '../../../local/world';
import { ether, fundedWallet, startEvmWorld } from '../../../test/evmWorld';
import { toasts } from '../../../test/toasts';
import { newPhrase, phraseSeed } from '../seed';
import { keepTx } from '../kept';
import { waitForTx } from '../outbox/outbox';
import { timing } from '../outbox/timing';
import { toAddress } from './addresses';
import { adoptTransaction } from './adopt';
import { requireProvider } from './clients';
import { txData } from './contracts';
import { estFeeWei } from './gas';
import { etherAddress, getPrivateKeyEVM } from './keys';
import { sendEVM } from './send';
import { signTx } from './signing';
import { sendTransaction } from './transactions';

// With `spy` the module keeps its real behaviour, so transactions are really stored, yet one test
// can make `writeTexts` reject.
vi.mock('#/platform/store', { spy: true });

const chainIds = [1, 56, 10];
/**
 * Both recipients are shared between tests, so their coin balances grow from test to test. Compare
 * with a balance taken beforehand, or make a fresh payee and count from zero.
 */
const people = ['0x00000000000000000000000000000000000A11cE', '0x0000000000000000000000000000000000000B0b'];
let world: World;
let wallet: WalletDetail;

beforeAll(async () => {
  world = await startEvmWorld(chainIds);
});
afterAll(() => world.close());
// The tests rely on a wallet that starts with 10 coins per chain and has sent nothing yet: some
// compute the remainder from 10 ether, others sign by hand with nonce 0.
beforeEach(async () => {
  wallet = await fundedWallet(world, chainIds);
});
// A fault without `times` goes on working until it is cleared, and would spoil the next test.
afterEach(() => world.faults.clear());

/**
 * `bal` matches the 10 coins of the funded wallet. The address plays no part while `isNativeToken`
 * is true, since `transferOf` then pays the recipient directly.
 */
const coin = (blockChain: CoinType, symbol: string): UserToken => ({
  id: 1,
  symbol,
  name: symbol,
  address: '0x000000000000000000000000000000000000dEaD',
  blockChain,
  decimals: 18,
  isNativeToken: true,
  bal: '10',
});
const eth = coin(CoinType.ETHEREUM, 'ETH');

/**
 * Mints to the wallet of the running test, so it has to be called inside a test. The fields of the
 * world's token replace those of `eth`, including the address and the decimals.
 */
async function usdtOn(chainId: number, units: bigint): Promise<UserToken> {
  const found = world.tokens.find((token) => token.chainId === chainId && token.symbol === 'USDT');
  if (!found) throw new Error('No USDT');
  await world.mintErc20(chainId, found.address, wallet.addressEVM, units);
  return { ...eth, ...found, isNativeToken: false };
}

test.each([
  ['a coin', 1, CoinType.ETHEREUM, ['0.25']],
  ['a coin to several recipients, in one transaction', 10, CoinType.OPTIMISM, ['0.25', '1.5']],
  ['a coin to several recipients, one by one', 56, CoinType.SMARTCHAIN, ['0.25', '1.5']],
] as const)('%s', async (_, chainId, coinType, amounts) => {
  const before = await Promise.all(people.map((person) => world.balance(chainId, person)));
  const coinAmounts = amounts.map((amount, index) => ({ address: people[index] ?? '', amount }));

  const payments: (readonly CoinAmount[])[] = [];
  // `sendEVM` asks for a purpose once per transaction and passes the recipients it pays. The
  // length of `payments` is therefore the number of transactions.
  const purposeOf = (parts: readonly CoinAmount[]) => {
    payments.push(parts);
    return {};
  };

  const result = await sendEVM({ chainId, selectedToken: coin(coinType, 'ETH'), coinAmounts, purposeOf });

  expect(toasts).toEqual([]);
  // The parts went from text to base units and back, so this also shows that no amount was changed
  // by rounding.
  expect(payments.flat()).toEqual(coinAmounts);
  // On chain 56 the two recipients take two transactions. On chain 10 they are joined into one,
  // and a single recipient needs one anyway.
  expect(payments).toHaveLength(chainId === 56 ? 2 : 1);
  expect(result.amountSent).toBe(amounts.length === 1 ? '0.25' : '1.75');
  const after = await Promise.all(people.map((person) => world.balance(chainId, person)));
  const got = after.map((balance, index) => balance - (before[index] ?? 0n));
  // 0.25 coins are `ether / 4n` and 1.5 coins are `3n * ether / 2n`. With one recipient, the
  // second person must get nothing.
  expect(got).toEqual([ether / 4n, amounts.length === 1 ? 0n : (3n * ether) / 2n]);
  const left = await world.balance(chainId, wallet.addressEVM);
  // Exact to the wei: 10 coins less what arrived less `gasFee`. On chain 56 this holds only if
  // `gasFee` adds up the receipts of both transactions.
  expect(left).toBe(10n * ether - got.reduce((sum, one) => sum + one) - BigInt(result.gasFee ?? 0));
});

test('a token is sent to several recipients from the wallet itself, if the balance covers the sum', async () => {
  const selectedToken = await usdtOn(1, 10_000_000n);
  const order = (...amounts: string[]) => ({
    chainId: 1,
    selectedToken,
    coinAmounts: amounts.map((amount, index) => ({ address: people[index] ?? '', amount })),
  });

  // 6 + 4.000001 is 10,000,001 base units, one more than was minted. Each amount alone would fit,
  // so only a check of the sum, made before the first transfer, keeps the first recipient at zero.
  expect(await sendEVM(order('6', '4.000001'))).toEqual({});
  expect(toasts).toEqual(['Not have enough balance of USDT']);
  expect(await world.balance(1, people[0] ?? '', selectedToken.address)).toBe(0n);

  // Exactly the whole balance, 10,000,000 units, must still pass. Tokens can't be joined, so these
  // are two transactions from the wallet.
  expect(await sendEVM(order('6', '4'))).toMatchObject({ amountSent: '10' });
  expect(await world.balance(1, people[0] ?? '', selectedToken.address)).toBe(6_000_000n);
  expect(await world.balance(1, people[1] ?? '', selectedToken.address)).toBe(4_000_000n);
});

test.each([
  ['ETH', 'medium', 1, CoinType.ETHEREUM],
  ['BNB', 'medium', 56, CoinType.SMARTCHAIN],
  ['BNB', 'low', 56, CoinType.SMARTCHAIN],
] as const)('sending the whole balance of %s leaves enough for the fee, and little more: %s', async (...row) => {
  const [symbol, level, chainId, coinType] = row;
  const selectedToken = coin(coinType, symbol);
  // Takes the medium fee and that of the row's level; in the "medium" rows they are the same
  // value. The medium one is needed below as the measure for what is left.
  const { medium, [level]: fee } = await estFeeWei({ selectedToken });
  const feeAmount = toCoin(fee);
  // The amount is ignored with `isMax`: `wholeBalance` works out its own.
  const coinAmounts = [{ address: people[0] ?? '', amount: '1' }];

  const { amountSent } = await sendEVM({ chainId, selectedToken, coinAmounts, isMax: true, feeAmount });

  expect(toasts).toEqual([]);
  // To three digits means less than 0.0005 coins away from 10.
  expect(Number(amountSent)).toBeCloseTo(10, 3);
  expect(await world.balance(chainId, wallet.addressEVM)).toBeLessThan(3n * BigInt(medium));
  // Less than three medium fees are left, so a second attempt fails and returns an empty result,
  // although `selectedToken` still claims a balance of 10.
  expect(await sendEVM({ chainId, selectedToken, coinAmounts, isMax: true })).toEqual({});
});

test('a node that suggests an absurd tip does not make the payment dearer than shown', async () => {
  // Has to be read before the fault is added, as the estimate would otherwise be made with the
  // absurd tip in place.
  const { high } = await estFeeWei({ selectedToken: eth });
  // A tip of 10^14 wei per gas would cost 2.1 coins for the 21,000 gas of a plain transfer. Status
  // 200 makes it look like a normal answer of the node.
  const body = { jsonrpc: '2.0', id: 1, result: `0x${(10n ** 14n).toString(16)}` };
  world.faults.add({ kind: 'refuse', rpc: 'eth_maxPriorityFeePerGas', status: 200, body });
  const coinAmounts = [{ address: people[0] ?? '', amount: '0.01' }];
  const { gasFee = '' } = await sendEVM({ chainId: 1, selectedToken: eth, coinAmounts });
  expect(toasts).toEqual([]);
  expect(BigInt(gasFee)).toBeLessThan(2n * BigInt(high));
});

test('above the highest fee that was shown, nothing is sent, and the new fee is returned', async () => {
  const payee = etherAddress({ seed: await phraseSeed(newPhrase()) });
  const { high } = await estFeeWei({ selectedToken: eth, recipient: payee });
  const order = { chainId: 1, selectedToken: eth, coinAmounts: [{ address: payee, amount: '1' }] };
  const baseFee = 10n ** 14n;
  // The latest block as the node would describe it, with a base fee that brings a plain transfer
  // to at least 21,000 × 10^14 wei, or 2.1 coins. That is far above `high`, which was estimated
  // before.
  const block = { number: '0x1', baseFeePerGas: `0x${baseFee.toString(16)}`, transactions: [] };
  const body = { jsonrpc: '2.0', id: 1, result: block };
  world.faults.add({ kind: 'refuse', rpc: 'eth_getBlockByNumber', status: 200, body });

  // The `FeeRoseError` arises before anything is broadcast, which is why `sendEVM` may return
  // `newFees` instead of a hash.
  const { txHash, newFees } = await sendEVM({ ...order, maxFee: high });
  expect(txHash).toBeUndefined();
  expect(toasts).toEqual(['Network Fee Updated']);
  expect(BigInt(newFees?.medium ?? 0)).toBeGreaterThanOrEqual(21_000n * baseFee);
  expect(await world.balance(1, payee)).toBe(0n);

  // The fault is still active, so the fee is as high as before. This time it is within the limit,
  // because the user has been shown it.
  const sent = await sendEVM({ ...order, maxFee: newFees?.medium });
  const client = await requireProvider(1);
  const { gas, maxFeePerGas = 0n } = await client.getTransaction({ hash: `0x${sent.txHash?.slice(2)}` });
  // The most that the transaction can cost is exactly the fee that was returned, not merely
  // something below it.
  expect(gas * maxFeePerGas).toBe(BigInt(newFees?.medium ?? 0));
  expect(await world.balance(1, payee)).toBe(ether);
});

// Both payments come from one wallet and need different nonces. With the same nonce only one of
// them could get into a block, and the payee would hold 1 or 2 coins instead of 3.
test('two payments at the same moment both arrive', async () => {
  const payee = etherAddress({ seed: await phraseSeed(newPhrase()) });
  const pay = (amount: string) =>
    sendEVM({ chainId: 1, selectedToken: eth, coinAmounts: [{ address: payee, amount }] });
  const results = await Promise.all([pay('1'), pay('2')]);
  expect(results.map(({ amountSent }) => amountSent)).toEqual(['1', '2']);
  expect(await world.balance(1, payee)).toBe(3n * ether);
});

test('a stale node does not make the next payment replace the last one', async () => {
  const payee = etherAddress({ seed: await phraseSeed(newPhrase()) });
  const order = { chainId: 1, selectedToken: eth, coinAmounts: [{ address: payee, amount: '1' }] };
  await sendEVM(order);
  // The node claims that the wallet has never sent anything. Trusting that count would give the
  // second payment nonce 0 again, which the first has already used.
  const body = { jsonrpc: '2.0', id: 1, result: '0x0' };
  world.faults.add({ kind: 'refuse', rpc: 'eth_getTransactionCount', status: 200, body });
  await sendEVM(order);
  expect(toasts).toEqual([]);
  expect(await world.balance(1, payee)).toBe(2n * ether);
});

test('a payment that was accepted without an answer counts as sent, once', async () => {
  const payee = etherAddress({ seed: await phraseSeed(newPhrase()) });
  // The node takes the payment, but the connection ends without an answer, so the sender sees only
  // a network error.
  world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'eth_sendRawTransaction' });

  const { txHash = '' } = await sendEVM({
    chainId: 1,
    selectedToken: eth,
    coinAmounts: [{ address: payee, amount: '1' }],
  });

  expect(toasts).toEqual([]);
  expect(await world.transaction(1, txHash)).toMatchObject({ status: 'confirmed' });
  // One coin, not two: sending again after the lost answer must not create a second payment.
  expect(await world.balance(1, payee)).toBe(ether);
});

/**
 * The answer of a node that doesn't know a transaction or has no receipt for it: a successful
 * response whose result is null.
 */
const unheardOf = { status: 200, body: { jsonrpc: '2.0', id: 1, result: null } };

test.each([
  [
    'the next node has neither the payment nor the money for it yet',
    () => {
      // The first node has the payment but stays silent. The second refuses it and denies knowing
      // it, so the only definite answers speak for a failure that hasn't happened.
      const [first, second] = ['/evm/1/first', '/evm/1/second'];
      const body = { code: -32000, message: 'insufficient funds for gas * price + value' };
      world.faults.add({ kind: 'drop', tookEffect: true, path: first, rpc: 'eth_sendRawTransaction' });
      world.faults.add({ kind: 'refuse', path: second, rpc: 'eth_sendRawTransaction', body });
      world.faults.add({ kind: 'refuse', path: second, rpc: 'eth_getTransactionByHash', ...unheardOf });
    },
  ],
  [
    'a node takes it, but answers "internal error"',
    () => {
      const body = { code: -32603, message: 'Internal error' };
      world.faults.add({ kind: 'refuse', tookEffect: true, path: '/evm/1/first', rpc: 'eth_sendRawTransaction', body });
      world.faults.add({ kind: 'refuse', rpc: 'eth_getTransactionByHash', ...unheardOf });
    },
  ],
  [
    'the node has it, but does not report pending transactions',
    () => {
      // Dropped once only, so a repeated broadcast reaches a node that already has the payment,
      // while a lookup by hash still finds nothing.
      world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'eth_sendRawTransaction', times: 1 });
      world.faults.add({ kind: 'refuse', rpc: 'eth_getTransactionByHash', ...unheardOf });
    },
  ],
])('a payment that a node may have in spite of a rejection has not failed: %s', async (_, spoil) => {
  const payee = etherAddress({ seed: await phraseSeed(newPhrase()) });
  const [chain] = stateStore.getState().provider.blockChainProvider;
  // Two addresses for the same chain let a fault hit one node by its path and spare the other.
  const providers = ['first', 'second'].map((name, priority) => ({ provider: `${world.url}/evm/1/${name}`, priority }));
  if (chain) stateStore.dispatch(setProviders([{ ...chain, chainId: 1, providers }]));
  // While blocks are held the payment stays pending, so no receipt can settle the question. For
  // the same reason the call below returns at `sent` instead of waiting for a block.
  await world.holdBlocks(1, true);
  spoil();

  const { txHash } = await sendEVM({
    chainId: 1,
    selectedToken: eth,
    coinAmounts: [{ address: payee, amount: '1' }],
    until: 'sent',
  });

  await world.holdBlocks(1, false);
  expect(toasts).toEqual([]);
  expect(txHash).toBeDefined();
  // The call returned before the payment was in a block, so its arrival is awaited here, for up to
  // 50 seconds.
  await vi.waitFor(async () => expect(await world.balance(1, payee)).toBe(ether), 50_000);
});

test('a payment that is in a block has not failed, however long nodes answer "internal error"', async () => {
  // `timing` is an object shared with the outbox, so a test that depends on this value sets its
  // own.
  timing.rejection = 0;
  const payee = etherAddress({ seed: await phraseSeed(newPhrase()) });
  const body = { code: -32603, message: 'Internal error' };
  world.faults.add({ kind: 'refuse', tookEffect: true, rpc: 'eth_sendRawTransaction', body });
  // The lookup by hash fails as well, which leaves the receipt as the evidence that the payment
  // went through.
  world.faults.add({ kind: 'refuse', rpc: 'eth_getTransactionByHash', body });
  const order = { chainId: 1, selectedToken: eth, coinAmounts: [{ address: payee, amount: '1' }] };
  expect(await sendEVM({ ...order, patience: Infinity })).toMatchObject({ isConfirmed: true });
  expect(toasts).toEqual([]);
  expect(await world.balance(1, payee)).toBe(ether);
});

test('a payment that nodes keep refusing with "internal error" has failed, and the next one takes its place', async () => {
  timing.rejection = 500;
  const payee = etherAddress({ seed: await phraseSeed(newPhrase()) });
  const order = { chainId: 1, selectedToken: eth, coinAmounts: [{ address: payee, amount: '1' }] };
  // The code says "internal error" while the text speaks of the nonce. Here the node doesn't take
  // the payment, unlike in the test before.
  const body = { code: -32603, message: 'nonce too low' };
  world.faults.add({ kind: 'refuse', rpc: 'eth_sendRawTransaction', body });
  expect(await sendEVM({ ...order, patience: Infinity })).toEqual({});
  expect(toasts).toEqual(['Transaction is invalid. Please try again.']);
  world.faults.clear();
  expect(await sendEVM(order)).toMatchObject({ amountSent: '1' });
  // One coin shows that the failed payment didn't arrive later in addition to the new one.
  expect(await world.balance(1, payee)).toBe(ether);
});

/** Payments that the user believes to have failed, though a node has them. */
async function payUnknowingly(payee: Address, times: number, purpose: TxPurpose = { payments: [] }): Promise<void> {
  // Nonces count from 0, so this works only for a wallet that has sent nothing yet.
  for (let nonce = 0; nonce < times; nonce++) {
    const tx = { type: 'legacy', chainId: 1, nonce, to: payee, gas: 21_000n, value: ether } as const;
    const { hash: id, signedForm } = signTx({ ...tx, gasPrice: 10n ** 10n }, await getPrivateKeyEVM(wallet));
    // Goes straight to the node, past `sendTransaction`, so that the record kept below can
    // contradict what the chain knows.
    await (await requireProvider(1)).sendRawTransaction({ serializedTransaction: signedForm });
    const signed = {
      id,
      signedForm,
      chainId: 1,
      address: wallet.addressEVM,
      uses: [`${nonce}`],
      since: 0,
      purpose,
    };
    // The state `failed` is what makes the app believe that the money was not spent.
    await keepTx({ ...signed, isStaging: false, signedAt: Date.now(), state: 'failed' });
  }
}

test.each([
  ['pending', 2, 0],
  ['in a block', 2, 0],
  ['in a block that a node does not know yet', 1, 3],
])(
  'payments that seemed to have failed are %s: the user hears of it once before he pays again',
  async (state, paid, stale) => {
    await world.holdBlocks(1, state === 'pending');
    const payee = etherAddress({ seed: await phraseSeed(newPhrase()) });
    await payUnknowingly(payee, paid);
    // The first three requests for a receipt find nothing, as with a node that lags behind; later
    // ones get the real answer.
    if (stale) world.faults.add({ kind: 'refuse', rpc: 'eth_getTransactionReceipt', times: stale, ...unheardOf });

    const order = { chainId: 1, selectedToken: eth, coinAmounts: [{ address: payee, amount: '1' }] };
    // Nothing is sent: a `ReturnedError` before the first hash becomes `mayRepeat`, which leaves
    // the decision to the user.
    expect(await sendEVM(order)).toEqual({ mayRepeat: true });
    expect(toasts).toEqual([expect.stringContaining('is going through')]);
    await world.holdBlocks(1, false);
    await world.mine(1);
    // Only the earlier payments arrived, 2 coins or 1 by row. The refused order added nothing.
    expect(await world.balance(1, payee)).toBe(BigInt(paid) * ether);
    // The same order now passes. One warning is enough, even where two payments had come back.
    expect(await sendEVM(order)).toMatchObject({ amountSent: '1' });
  },
);

// An earlier transaction stands in the way only if its purpose has `payments`, be it an empty
// list, and the new one isn't `none`. Each row lacks one of the two conditions.
test.each<[string, TxPurpose, TxPurpose | 'none']>([
  ['a payment that seemed to have failed stops no approval, and no later step of a swap', { payments: [] }, 'none'],
  ['an approval that seemed to have failed stops no payment', {}, { payments: [] }],
])('%s', async (_, earlier, purpose) => {
  await payUnknowingly(toAddress(people[0] ?? ''), 1, earlier);
  const tx = { to: toAddress(people[1] ?? ''), value: 1n };
  // Called directly, since `sendEVM` has no way to pass the purpose `none`. The value `not shown`
  // is what `maxFeeOf` gives for an order without a limit.
  const sent = await sendTransaction({ chainId: 1, tx, purpose, maxFee: 'not shown' });
  expect(sent.receipt).toMatchObject({ status: 'success' });
});

test('a rejected, a reverted and an unstored transaction are failures', async () => {
  const coinAmounts = [{ address: people[0] ?? '', amount: '1' }];
  const order = { chainId: 1, selectedToken: eth, coinAmounts };
  const before = await world.balance(1, wallet.addressEVM);

  const body = { code: -32000, message: 'replacement transaction underpriced' };
  world.faults.add({ kind: 'refuse', rpc: 'eth_sendRawTransaction', body });
  expect(await sendEVM(order)).toEqual({});
  expect(toasts).toEqual(['Transaction underpriced. Please increase the gas price.']);
  world.faults.clear();
  // A transaction that can't be stored must not be broadcast either, or the app would know nothing
  // of money that has left.
  vi.mocked(writeTexts).mockRejectedValue(new Error('Disk full'));
  expect(await sendEVM(order)).toEqual({});
  vi.mocked(writeTexts).mockReset();
  // Emptied in place, because the failed storage may have left a message and the next check
  // compares the whole list.
  toasts.length = 0;
  // The user would see another account than the one that pays.
  expect(await sendEVM({ ...order, walletDetail: { ...wallet, addressEVM: people[1] ?? '' } })).toEqual({});
  expect(toasts).toEqual(["the wallet's key does not fit its evm address"]);
  // None of the three failures above cost anything, not even gas.
  expect(await world.balance(1, wallet.addressEVM)).toBe(before);

  // The chain counts any transfer as a success when the token does not exist or does not revert.
  const selectedToken = { ...eth, address: people[1] ?? '', isNativeToken: false };
  expect(await sendEVM({ ...order, selectedToken })).toEqual({});

  // The wallet gets 1 unit and the transfer below asks for 2, so the contract reverts.
  const { address } = await usdtOn(1, 1n);
  const data = txData({ action: 'transfer', params: [people[0], 2n] });
  // The gas is given so that the transaction doesn't depend on an estimate, which fails for a call
  // that reverts. Unlike `sendEVM`, `sendTransaction` rejects instead of showing the failure.
  const reverting = sendTransaction({
    chainId: 1,
    tx: { to: toAddress(address), data, gas: 100_000n },
    purpose: 'none',
    maxFee: 'not shown',
  });
  await expect(reverting).rejects.toThrow('reverted');
});

test('a signed transaction is carried out once, and a forged one is rejected', async () => {
  const tx = { type: 'legacy', chainId: 1, nonce: 0, to: toAddress(people[0] ?? ''), gas: 21_000n, value: 1n } as const;
  const { hash, signedForm } = signTx({ ...tx, gasPrice: 10n ** 10n }, await getPrivateKeyEVM(wallet));
  const client = await requireProvider(1);
  // Changes the last hex digit, which belongs to the signature: 0 becomes 1 and anything else
  // becomes 0, so the result differs in every case.
  const forged = `${signedForm.slice(0, -1)}${signedForm.endsWith('0') ? '1' : '0'}` as const;
  await expect(client.sendRawTransaction({ serializedTransaction: `0x${forged.slice(2)}` })).rejects.toThrow();
  const before = await world.balance(1, wallet.addressEVM);

  const adopted = { chainId: 1, signedForm, signedAt: Date.now(), purpose: {} };
  await adoptTransaction(adopted);
  // Adopting the same transaction again must neither throw nor pay twice.
  await adoptTransaction(adopted);
  await waitForTx(hash, {});

  const fee = await world.transaction(1, hash).then((transaction) => transaction?.fee ?? 0n);
  // Exactly 1 wei and one fee are gone.
  expect(await world.balance(1, wallet.addressEVM)).toBe(before - 1n - fee);
});
