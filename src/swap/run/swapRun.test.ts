import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { keptTxs } from '#/chains/kept';
import { svmLeastBalance } from '#/chains/solana/swap';
import { authToken, currentTexts } from '#/foundation/appState';
import type { SwapRun } from '#/foundation/records/swap';
import { toCoin } from '#/foundation/format/units';
import { ownAddress } from '#/foundation/rules/wallets';
import { removePassCodeDetail, setPassCodeDetail } from '#/foundation/store/sections/passcode';
import { setAllWallets } from '#/foundation/store/sections/wallet';
import { stateStore } from '#/foundation/store/stateStore';
import type { UserToken, WalletDetail } from '#/foundation/types';
import type { FaultTarget } from '../../../local/faults/asked';
import type { Fault } from '../../../local/faults/faults';
import { startWorld, type World } from '../../../local/world';
import { heldToken, readyWallet } from '../../../test/readyWallet';
import { toasts } from '../../../test/toasts';
import { say } from '#/platform/say';
import { sendPayment } from '#/send/sendPayment';
import { spentNote } from '../lib/spent';
import { askRoutes } from '../quote/askRoutes';
import { pace } from './pace';
import { checkGasAgain, confirmSwap, leaveSwap, retrySwap, seeSwap, startSwap } from './swapRun';

vi.mock('#/platform/say', () => ({ say: vi.fn<(text: string) => void>() }));
vi.mock('./pace', () => ({ pace: { first: 30, every: 60, signature: 60_000, again: 100 } }));
vi.mock('#/chains/outbox/timing', async (load) => {
  const { timing } = await load<typeof import('#/chains/outbox/timing')>();
  return {
    timing: { ...timing, firstPoll: 50, longestPoll: 200, rebroadcast: 100, rejection: 400, patience: 300 },
  };
});

let world: World;
let wallet: WalletDetail;

beforeAll(async () => {
  world = await startWorld({ evm: [1, 56] });
  wallet = await readyWallet(world);
  stateStore.dispatch(setAllWallets([{ walletDetail: wallet }]));
});
afterAll(() => world.close());
afterEach(() => {
  world.faults.clear();
  seeSwap();
  leaveSwap();
});

const chainIds: Readonly<Record<number, number>> = { 0: 0, 60: 1, 501: 101, 20000714: 56 };
const chainOf = ({ blockChain }: UserToken): number => chainIds[blockChain] ?? -1;

const held = (token: UserToken): Promise<bigint> =>
  world.balance(chainOf(token), ownAddress(wallet, token), token.isNativeToken ? undefined : token.address);

const run = (): SwapRun | null => stateStore.getState().swapService.run;
const until = (state: SwapRun['state']) =>
  vi.waitFor(() => expect(run()?.state).toBe(state), { timeout: 50_000, interval: 20 });

/** Takes the best route, as the form does. */
async function choose(from: string, to: string, amount: string): Promise<void> {
  const [fromToken, toToken] = [heldToken(from), heldToken(to)];
  const question = { wallet, fromToken, toToken, amount, toQuote: false, isMax: false, slippage: 0.5 };
  const reply = await askRoutes({ question, authToken: authToken(), last: null });
  if ('note' in reply) throw new Error(reply.note);
  const [route] = reply.quotes.routes;
  if (route) startSwap({ ...reply.quotes, route });
}

async function swap(...choice: Parameters<typeof choose>): Promise<void> {
  await choose(...choice);
  await until('ready');
  await confirmSwap();
}

test.each([
  ['ETH60', 'USDT20000714', '0.01'],
  ['USDT60', 'SOL501', '20'],
  ['USDT501', 'ETH60', '20'],
  ['USDT20000714', 'BTC0', '20'],
])('%s to %s: the wallet receives what was shown', async (from, to, amount) => {
  const before = await held(heldToken(to));
  await swap(from, to, amount);
  await until('done');
  expect(say).toHaveBeenLastCalledWith('Swap Done');
  expect(toasts).toEqual([]);
  expect((await held(heldToken(to))) - before).toBe(BigInt(run()?.steps.at(-1)?.toAmount ?? 0));
});

/** How many transactions an address has signed, or was paid by. */
async function transactions(token: UserToken): Promise<number> {
  const chainId = chainOf(token);
  const address = ownAddress(wallet, token);
  const ask = async (method: string, ...params: string[]) => {
    const body = JSON.stringify({ jsonrpc: '2.0', id: 1, method, params });
    const reply = await world.ask(chainId, new Request(world.url, { method: 'POST', body }));
    return ((await reply.json()) as { result: string | unknown[] }).result;
  };
  if (chainId === 0) {
    const reply = await world.ask(0, new Request(world.url), `/blockstream/api/address/${address}/txs`);
    return ((await reply.json()) as unknown[]).length;
  }
  if (chainId === 1) return Number(await ask('eth_getTransactionCount', address, 'latest'));
  return (await ask('getSignaturesForAddress', address)).length;
}

const routes: [from: string, to: string, amount: string, broadcast: FaultTarget][] = [
  ['ETH60', 'USDT60', '0.005', { rpc: 'eth_sendRawTransaction' }],
  ['SOL501', 'USDT501', '0.1', { rpc: 'sendTransaction' }],
  ['BTC0', 'ETH60', '0.0002', { path: '/bitcoin/blockcypher/v1/btc/main/txs/push' }],
];
const faults: [string, (broadcast: FaultTarget) => Fault][] = [
  ['its broadcast gets no answer', (broadcast) => ({ ...broadcast, kind: 'drop', tookEffect: true, times: 1 })],
  ['its broadcast comes twice', (broadcast) => ({ ...broadcast, kind: 'double' })],
  ['its status gets no answer', () => ({ kind: 'drop', path: '/api/swap/status', times: 3 })],
  ['its status is nonsense', () => ({ kind: 'refuse', path: '/api/swap/status', body: { status: 500 }, times: 3 })],
  [
    'its status has fields of its own',
    () => {
      const body = { status: 200, data: { status: 'PENDING', step: 7, is: 'failed' } };
      return { kind: 'refuse', path: '/api/swap/status', status: 200, body, times: 1 };
    },
  ],
  ['its statuses come late and out of order', () => ({ kind: 'reorder', path: '/api/swap/status', times: 1 })],
  ['its steps are told twice', () => ({ kind: 'double', path: '/api/swap/transactions' })],
];

test.each(routes.flatMap(([from, ...rest]) => faults.map(([name, fault]) => [from, name, fault, ...rest] as const)))(
  '%s is swapped once when %s',
  async (from, _, fault, to, amount, broadcast) => {
    const before = await transactions(heldToken(from));
    const states: unknown[] = [];
    const end = stateStore.subscribe(() => {
      const state = run()?.state;
      if (state !== states.at(-1)) states.push(state);
    });
    world.faults.add(fault(broadcast));
    await swap(from, to, amount);
    await until('done');
    end();
    // No state allowed a retry.
    expect(states).toEqual(['loading', 'ready', 'running', 'done']);
    expect((await transactions(heldToken(from))) - before).toBe(1);
  },
);

test.each(routes.slice(0, 2))(
  '%s: the history shows a swap once, even before a node has it',
  async (from, to, amount, broadcast) => {
    const before = keptTxs().length;
    world.faults.add({ ...broadcast, kind: 'drop' });
    void swap(from, to, amount);
    const notes = () =>
      keptTxs()
        .slice(before)
        .flatMap(({ purpose }) => purpose.payments ?? []);
    await vi.waitFor(() => expect(notes()).toMatchObject([{ row: { type: 'SWAP', amount } }]), { timeout: 50_000 });
    expect(run()?.statuses).toMatchObject([{ status: 'SENDING' }]);
    world.faults.clear();
    await until('done');
    expect(notes()).toHaveLength(1);
  },
);

test('a step that is rejected by the node ends the swap, and no coins have left', async () => {
  const eth = heldToken('ETH60');
  const before = await held(eth);
  const [, , , broadcast] = routes[0] ?? [];
  world.faults.add({ ...broadcast, kind: 'drop', times: 1 });
  const error = { code: -32000, message: 'transaction underpriced' };
  world.faults.add({ ...broadcast, kind: 'refuse', status: 200, body: { jsonrpc: '2.0', id: 1, error } });
  await swap('ETH60', 'USDT60', '0.005');
  await until('failed');
  expect(spentNote(run()!, currentTexts())).toBeUndefined();
  expect(toasts).toHaveLength(1);
  expect(await held(eth)).toBe(before);
});

/** Changes the local node of Ethereum. */
async function setNode(method: string, ...params: string[]): Promise<void> {
  const body = JSON.stringify({ jsonrpc: '2.0', id: 1, method, params });
  await world.ask(1, new Request(world.url, { method: 'POST', body }));
}

test('a step is sent at the present gas price, not at that of when it was loaded', async () => {
  await choose('ETH60', 'USDT60', '0.005');
  await until('ready');
  const dear = BigInt(run()?.steps[0]?.txReq.gasPrice ?? 0) * 2n;
  await setNode('anvil_setNextBlockBaseFeePerGas', `0x${dear.toString(16)}`);
  await world.mine(1);
  await confirmSwap();
  await until('done');
  expect(toasts).toEqual([]);
});

/** Makes the next swap fail, or end in a refund. */
const trouble = (end: 'failed' | 'refunded') =>
  fetch(`${world.url}/api/swap/trouble`, { method: 'POST', body: JSON.stringify({ end }) });

test('steps that load late, or never, are not swapped', async () => {
  const eth = heldToken('ETH60');
  const before = await transactions(eth);
  world.faults.add({ kind: 'drop', path: '/api/swap/transactions', times: 1 });
  await choose('ETH60', 'USDT60', '0.004');
  await until('refused');
  expect(toasts).toHaveLength(1);

  world.faults.add({ kind: 'delay', path: '/api/swap/transactions', times: 1 });
  await choose('ETH60', 'USDT60', '0.005');
  await choose('ETH60', 'USDT60', '0.006');
  await until('ready');
  // Now the steps of the earlier choice arrive.
  world.faults.clear();
  await confirmSwap();
  await until('done');
  expect(run()?.steps).toMatchObject([{ fromAmount: String(6n * 10n ** 15n) }]);
  expect(await transactions(eth)).toBe(before + 1);
});

test('a route that lacks a step is refused: its first step alone would buy something else', async () => {
  await choose('ETH60', 'USDT60', '0.004');
  await until('ready');
  const body = { status: 200, data: [...(run()?.steps ?? []), null] };
  leaveSwap();
  world.faults.add({ kind: 'refuse', path: '/api/swap/transactions', status: 200, body });
  await choose('ETH60', 'USDT60', '0.004');
  await until('refused');
  expect(toasts).toHaveLength(1);
});

test('a swap that reverts costs no coins, and is retried without a question', async () => {
  const usdt = heldToken('USDT60');
  const before = await held(usdt);
  await trouble('failed');
  // The gas estimate would find the revert before anything is sent.
  world.faults.add({ kind: 'refuse', rpc: 'eth_estimateGas', status: 200, body: { id: 1, result: '0x7a120' } });
  await swap('USDT60', 'ETH60', '20');
  await until('failed');
  world.faults.clear();
  expect(await held(usdt)).toBe(before);
  await vi.waitFor(() => expect(run()?.statuses).toMatchObject([{ isReverted: true }]), { timeout: 50_000 });
  expect(spentNote(run()!, currentTexts())).toBeUndefined();

  retrySwap();
  await until('ready');
  await confirmSwap();
  await until('done');
  expect(before - (await held(usdt))).toBe(20_000_000n);
});

test('coins that an earlier payment has spent are neither swapped nor approved', async () => {
  const usdt = heldToken('USDT60');
  const [balance, before] = [await held(usdt), await transactions(usdt)];
  await choose('USDT60', 'ETH60', '20');
  await until('ready');
  await world.holdBlocks(1, true);
  const rest = toCoin(balance - 10_000_000n, usdt.decimals);
  const coinAmounts = [{ address: `0x${'1'.repeat(40)}`, amount: rest }];
  const paid = sendPayment({
    token: { ...usdt, bal: toCoin(balance, usdt.decimals) },
    wallet,
    coinAmounts,
    feeLevel: 'medium',
  });
  expect(await paid).toMatchObject({ status: 'sent' });
  void confirmSwap();
  await vi.waitFor(() => expect(run()?.state).toBe('running'));
  await world.holdBlocks(1, false);
  await until('failed');
  expect(await transactions(usdt)).toBe(before + 1);
  expect(toasts).toHaveLength(1);
  await world.mintErc20(1, usdt.address, wallet.addressEVM, balance);
});

test.each<[string, string, string, string, () => Promise<unknown>]>([
  [
    'behind another payment',
    'USDT60',
    'ETH60',
    '20',
    async () => {
      await world.holdBlocks(1, true);
      const coinAmounts = [{ address: `0x${'1'.repeat(40)}`, amount: '0.001' }];
      return sendPayment({ token: heldToken('ETH60'), wallet, coinAmounts, feeLevel: 'medium' }, { until: 'sent' });
    },
  ],
  [
    'while no node answers',
    'SOL501',
    'USDT501',
    '0.1',
    async () => world.faults.add({ kind: 'delay', rpc: 'getLatestBlockhash' }),
  ],
  [
    'while no explorer answers',
    'BTC0',
    'ETH60',
    '0.0002',
    async () => world.faults.add({ kind: 'delay', path: '/bitcoin' }),
  ],
])('%s, a swap gives up after a while, and is never signed', async (_, from, to, amount, hinder) => {
  const token = heldToken(from);
  await choose(from, to, amount);
  await until('ready');
  await hinder();
  const [before, kept] = [await held(token), keptTxs().length];
  pace.signature = 300;
  await confirmSwap();
  await until('failed');
  pace.signature = 60_000;
  expect(toasts).toEqual([currentTexts().try_again_later]);
  expect(spentNote(run()!, currentTexts())).toBeUndefined();

  world.faults.clear();
  await world.holdBlocks(1, false);
  seeSwap();
  // It takes its turn after the first one, which therefore has ended as well.
  await swap(from, to, amount);
  await until('done');
  expect(toasts).toHaveLength(1);
  const spent = BigInt(run()?.steps[0]?.fromAmount ?? 0);
  // The fee comes on top.
  expect(Number(before - (await held(token))) / Number(spent)).toBeLessThan(1.9);
  const swaps = keptTxs()
    .slice(kept)
    .filter(({ purpose }) => purpose.payments);
  expect(swaps).toHaveLength(1);
});

test('a signed approval is waited for, however long it takes', async () => {
  const timers = vi.spyOn(globalThis, 'setTimeout');
  await choose('USDT60', 'ETH60', '20');
  await until('ready');
  await world.holdBlocks(1, true);
  const kept = keptTxs().length;
  await confirmSwap();
  await vi.waitFor(() => expect(keptTxs()).toHaveLength(kept + 1), { timeout: 50_000 });
  // The time for the signature is over.
  for (const [end, ms] of timers.mock.calls) if (ms === pace.signature) end();
  timers.mockRestore();
  await world.holdBlocks(1, false);
  await until('done');
  expect(toasts).toEqual([]);
});

test('a refund ends the swap once the money is back', async () => {
  const usdt = heldToken('USDT501');
  const before = await held(usdt);
  await trouble('refunded');
  await swap('USDT501', 'ETH60', '20');
  await until('failed');
  expect(run()?.statuses).toMatchObject([{ status: 'REFUNDED' }]);
  expect(await held(usdt)).toBe(before);
});

test('an expired Solana step is loaded again, and waits for a new confirmation', async () => {
  const before = await transactions(heldToken('SOL501'));
  await choose('SOL501', 'USDT501', '0.1');
  await until('ready');
  const [old] = run()?.steps ?? [];
  await world.mine(101, 151);
  // The first request for new steps gets no answer.
  world.faults.add({ kind: 'drop', path: '/api/swap/transactions', times: 1 });
  void confirmSwap();
  await vi.waitFor(() => expect(run()?.steps[0]).not.toBe(old), { timeout: 50_000 });
  expect(run()?.state).toBe('ready');
  expect(toasts).toEqual([currentTexts().swap_quote_expired]);
  expect(await transactions(heldToken('SOL501'))).toBe(before);
  await confirmSwap();
  await until('done');
  expect(await transactions(heldToken('SOL501'))).toBe(before + 1);
});

test('a step that comes up while the app is locked waits for the unlock', async () => {
  const detail = stateStore.getState().passcode.passCodeDetail;
  await choose('ETH60', 'USDT20000714', '0.005');
  await until('ready');
  world.faults.add({ kind: 'delay', path: '/api/swap/status' });
  await confirmSwap();
  await vi.waitFor(() => expect(run()?.statuses[0]?.status).toBe('PENDING'), { timeout: 50_000 });
  stateStore.dispatch(removePassCodeDetail());
  world.faults.clear();
  await vi.waitFor(() => expect(run()?.current).toBe(1), { timeout: 50_000 });
  if (detail.password) stateStore.dispatch(setPassCodeDetail(detail));
  await until('done');
  expect(toasts).toEqual([]);
});

test.each([
  ['those that an earlier step brings', 'USDT501', 'SOL501', '20', false],
  ['those of the route itself', 'SOL501', 'USDT501', '0.1', true],
])('a later step on Solana lacks coins beforehand: %s', async (_, from, to, amount, lowBalance) => {
  await choose(from, to, amount);
  await until('ready');
  const [first] = run()?.steps ?? [];
  const sol = { ...first?.fromToken, symbol: 'SOL', decimals: 9, address: `0x${'0'.repeat(40)}` };
  const later = { ...first, fromToken: sol, fromAmount: String(10n ** 15n) };
  const path = '/api/swap/transactions';
  world.faults.add({ kind: 'refuse', path, status: 200, body: { status: 200, data: [first, later] } });
  await choose(from, to, amount);
  await until('ready');
  expect(run()?.steps).toMatchObject([{ lowBalance: false }, { lowBalance }]);
});

test('a swap of the whole balance leaves little more than the minimum that the chain requires', async () => {
  const sol = heldToken('SOL501');
  const token = { ...sol, bal: toCoin(await held(sol), sol.decimals) };
  const question = { wallet, fromToken: token, toToken: heldToken('USDT501'), amount: token.bal, toQuote: false };
  const asked = { ...question, isMax: true, slippage: 0.5 };
  const reply = await askRoutes({ question: asked, authToken: authToken(), last: null });
  const [route] = 'quotes' in reply ? reply.quotes.routes : [];
  if (!route || !('quotes' in reply)) throw new Error('There is no route');
  startSwap({ ...reply.quotes, route });
  await until('ready');
  expect(run()?.steps).toMatchObject([{ lowBalance: false }]);
  await confirmSwap();
  await until('done');
  // In SOL
  const least = Number(await svmLeastBalance());
  expect(Number(await held(sol)) / 1e9 - least).toBeGreaterThan(0);
  expect(Number(await held(sol)) / 1e9 - least).toBeLessThan(0.001);
});

test('of several wallets with one phrase, the chosen one swaps', async () => {
  const first = { ...wallet, addressEVM: '0x0000000000000000000000000000000000000001' };
  stateStore.dispatch(setAllWallets([{ walletDetail: first }, { walletDetail: wallet }]));
  await swap('ETH60', 'USDT60', '0.005');
  await until('done');
  expect(toasts).toEqual([]);
});

test("a step without gas can't be confirmed; a balance that can't be read blocks nothing", async () => {
  const eth = heldToken('ETH60');
  const setBalance = (wei: bigint) => setNode('anvil_setBalance', wallet.addressEVM, `0x${wei.toString(16)}`);
  const before = await held(eth);
  await setBalance(1000n);
  await choose('USDT60', 'ETH60', '20');
  await until('ready');
  expect(run()?.steps).toMatchObject([{ lowBalance: true }]);
  expect(Number(run()?.steps[0]?.gasNeeded)).toBeGreaterThan(0);
  expect(toasts).toEqual([currentTexts().low_balance_destination]);
  await confirmSwap();
  expect(run()?.state).toBe('ready');
  await checkGasAgain();
  expect(run()?.steps).toMatchObject([{ lowBalance: true }]);
  await setBalance(before);
  await checkGasAgain();
  expect(run()?.steps).toMatchObject([{ lowBalance: false, gasNeeded: undefined }]);

  await setBalance(1000n);
  world.faults.add({ kind: 'refuse', rpc: 'eth_getBalance' });
  await choose('USDT60', 'ETH60', '20');
  await until('ready');
  expect(run()?.steps).toMatchObject([{ lowBalance: false }]);
  await setBalance(before);
});
