/*
 * Sends payments through `sendTransaction` on a local world with chains 1 and 42161, and has its
 * nodes give false answers to see what is still paid. Chain 1 is reached by two paths, `first` and
 * `second`, so that a fault on one lets the nodes contradict each other. Each test starts with a
 * fresh wallet of 10 token units; faults and held blocks are undone after it.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { CoinType } from '#/foundation/enums';
import { setProviders } from '#/foundation/store/sections/provider';
import { stateStore } from '#/foundation/store/stateStore';
import type { WalletDetail } from '#/foundation/types';
import type { Fault } from '../../../local/faults/faults';
import type { World } from '../../../local/world';
import { fundedWallet, startEvmWorld } from '../../../test/evmWorld';
import { toasts } from '../../../test/toasts';
import { timing } from '../outbox/timing';
import { caughtUp } from './caughtUp';
import { txData } from './contracts';
import { sendEVM } from './send';
import { sendTransaction } from './transactions';

const person = '0x0000000000000000000000000000000000000B0b';
let world: World;
let wallet: WalletDetail;
let usdt: string;

beforeAll(async () => {
  world = await startEvmWorld([1, 42161]);
  usdt = world.tokens.find(({ chainId, symbol }) => chainId === 1 && symbol === 'USDT')?.address ?? '';
  const [chain, ...others] = stateStore.getState().provider.blockChainProvider;
  // The index is the priority, so `first` gets 0 and `second` 1.
  const providers = ['first', 'second'].map((name, priority) => ({ provider: `${world.url}/evm/1/${name}`, priority }));
  if (chain) stateStore.dispatch(setProviders([{ ...chain, chainId: 1, providers }, ...others]));
});
afterAll(() => world.close());
beforeEach(async () => {
  wallet = await fundedWallet(world, [1, 42161]);
  await world.mintErc20(1, usdt, wallet.addressEVM, 10n);
});
afterEach(async () => {
  world.faults.clear();
  await world.holdBlocks(1, false);
});

/**
 * With the fee "not shown", `sendTransaction` compares the gas price with a second node's. Purpose
 * "none" keeps a repeated payment from being refused as a repetition.
 */
const pay = (units: bigint, { gasPrice, until }: { gasPrice?: bigint; until?: 'sent' } = {}) => {
  const tx = { to: usdt, data: txData({ action: 'transfer', params: [person, units] }), gasPrice };
  return sendTransaction({ chainId: 1, tx, wallet, purpose: 'none', maxFee: 'not shown', until });
};
const hex = (number: bigint) => `0x${number.toString(16)}`;
/**
 * A false answer that looks like success: status 200 with a JSON-RPC result. `more` is spread
 * first, so it can add a path or a count but not replace the fields below it.
 */
const answering = (rpc: string, result: unknown, more: Partial<Fault> = {}): Fault => ({
  ...more,
  kind: 'refuse',
  rpc,
  status: 200,
  body: { jsonrpc: '2.0', id: 1, result },
});
const absurd = 10n ** 14n;
const dear = { number: '0x1', baseFeePerGas: hex(absurd), transactions: [] };

test('a gas price that a second node contradicts is not paid', async () => {
  await expect(pay(1n, { gasPrice: absurd })).rejects.toThrow('Try again later');
  world.faults.add(answering('eth_getBlockByNumber', dear, { path: '/evm/1/first' }));
  await expect(pay(1n)).rejects.toThrow('Try again later');
  // Both refusals came before anything was sent, so the 10 units are untouched.
  expect(await world.balance(1, wallet.addressEVM, usdt)).toBe(10n);

  // A price of 0 doesn't count, nor does a node that doesn't answer.
  world.faults.add(answering('eth_gasPrice', hex(absurd), { path: '/evm/1/first' }));
  world.faults.add(answering('eth_gasPrice', '0x0', { path: '/evm/1/second', times: 1 }));
  await pay(1n);
  world.faults.add({ kind: 'drop', path: '/evm/1/second' });
  // `filledIn` takes a price of 0 as none and asks for the current one.
  await pay(1n, { gasPrice: 0n });
});

test('a tip that only one node suggests is cut, and the payment is sent', async () => {
  const gwei = 10n ** 9n;
  const block = { number: '0x1', baseFeePerGas: hex(gwei), transactions: [] };
  world.faults.add(answering('eth_getBlockByNumber', block, { path: '/evm/1/first' }));
  // 101 gwei is the base fee of 1 plus the tip of 100, so the first node's answers fit together,
  // and only the second node's 2 gwei speaks against them.
  world.faults.add(answering('eth_gasPrice', hex(101n * gwei), { path: '/evm/1/first' }));
  world.faults.add(answering('eth_maxPriorityFeePerGas', hex(100n * gwei), { path: '/evm/1/first' }));
  world.faults.add(answering('eth_gasPrice', hex(2n * gwei), { path: '/evm/1/second' }));
  const { receipt } = await pay(1n);
  expect(receipt?.effectiveGasPrice).toBeLessThanOrEqual(20n * gwei);
});

// Each row holds the second node's price in wei, then the price paid or the error. The first node
// asks 5 gwei: against 0.1 gwei, 1 gwei is paid; against 1 wei, the payment is refused.
test.each([
  ['is cut', 10n ** 8n, 10n ** 9n],
  ['is not cut so far that no block takes it', 1n, 'Error: Try again later'],
])('without a base fee, a price that a second node contradicts %s', async (_, other, paid) => {
  const gwei = 10n ** 9n;
  const block = { number: '0x1', baseFeePerGas: '0x0', transactions: [] };
  world.faults.add(answering('eth_getBlockByNumber', block, { path: '/evm/1/first' }));
  world.faults.add(answering('eth_gasPrice', hex(5n * gwei), { path: '/evm/1/first' }));
  world.faults.add(answering('eth_maxPriorityFeePerGas', hex(5n * gwei), { path: '/evm/1/first' }));
  world.faults.add(answering('eth_gasPrice', hex(other), { path: '/evm/1/second' }));
  // A refusal becomes text here, so one `toBe` checks either outcome.
  expect(await pay(1n).then(({ receipt }) => receipt?.effectiveGasPrice, String)).toBe(paid);
});

test('money that a pending payment takes out of the wallet cannot be spent again', async () => {
  // A failing gas estimate is repeated while nodes may be stale, so a short lag lets the expected
  // rejection come soon.
  timing.nodesLag = 500;
  await world.holdBlocks(1, true);
  await pay(10n, { until: 'sent' });
  await expect(pay(10n)).rejects.toThrow();
  // Nodes that ignore pending transactions would let it pass.
  world.faults.add(answering('eth_estimateGas', '0xffff'));
  // With 0 decimals the amount "10" means 10 units, all of which the pending payment already
  // takes.
  const token = { id: 1, symbol: 'USDT', name: '', address: usdt, blockChain: CoinType.ETHEREUM, decimals: 0 };
  const order = { chainId: 1, selectedToken: token, coinAmounts: [{ address: person, amount: '10' }] };
  expect(await sendEVM(order)).toEqual({});
  expect(toasts).toEqual(['Not have enough balance of USDT']);
});

test('nodes that are stale, or have no pending block, do not make a payment fail', async () => {
  const reverted = { code: 3, message: 'execution reverted: insufficient allowance' };
  const unknown = { code: -32000, message: 'pending state is not available' };
  // The window has to stay open for the whole test, or the failures after the first payment would
  // count at once.
  timing.nodesLag = 50_000;
  await pay(1n);
  world.faults.add({ kind: 'refuse', rpc: 'eth_estimateGas', body: reverted, times: 2 });
  await pay(1n);
  world.faults.add({ kind: 'refuse', rpc: 'eth_estimateGas', body: unknown, times: 1 });
  await pay(1n);
  // Three payments of 1 unit leave 7 of 10, so no retry paid twice.
  expect(await world.balance(1, wallet.addressEVM, usdt)).toBe(7n);
});

test('after a payment on Arbitrum balances can be read, though contracts there see the block number of Ethereum', async () => {
  const chainId = 42161;
  await sendTransaction({ chainId, tx: { to: person, value: 1n }, wallet, purpose: 'none', maxFee: 'not shown' });
  // Block 0, and no results.
  const words = ['0', '40', '0'].map((word) => word.padStart(64, '0'));
  // Each word has 32 bytes: the block number 0, then 0x40, the offset of 64 bytes where the list
  // starts, then its length 0.
  world.faults.add(answering('eth_call', `0x${words.join('')}`, { path: `/evm/${chainId}` }));
  await expect(caughtUp(chainId, wallet.addressEVM)).resolves.toBeUndefined();
});
