/*
 * Runs whole swaps against a local world with two EVM chains and checks that the balance of the
 * bought token grows by exactly what the run's last step promised. Each case asks for routes,
 * starts a run with one of them, confirms it and then polls the store until the run is done.
 * World, wallet and store are shared by the cases, so faults and the run are cleared after each
 * one.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { authToken } from '#/foundation/appState';
import { ownAddress } from '#/foundation/rules/wallets';
import { setAllWallets } from '#/foundation/store/sections/wallet';
import { stateStore } from '#/foundation/store/stateStore';
import type { SwapRun, UserToken, WalletDetail } from '#/foundation/types';
import { startWorld, type World } from '../../local/world';
import { heldToken, readyWallet } from '../../test/readyWallet';
import { toasts } from '../../test/toasts';
import { askRoutes } from './quote/askRoutes';
import { confirmSwap, leaveSwap, seeSwap, startSwap } from './swapRun';

// Vitest hoists this call above the imports, so the swap code already sees the short pace when it
// is loaded.
vi.mock('./run/pace', () => ({ pace: { first: 30, every: 60 } }));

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

/**
 * From a token's `blockChain` to the chain id that `world.balance` takes: 20000714 becomes 56. A
 * chain missing here is asked for as -1.
 */
const chainIds: Readonly<Record<number, number>> = { 0: 0, 60: 1, 501: 101, 20000714: 56 };

const held = (token: UserToken): Promise<bigint> =>
  world.balance(
    chainIds[token.blockChain] ?? -1,
    ownAddress(wallet, token),
    token.isNativeToken ? undefined : token.address,
  );

/**
 * Reads the store anew on each call, which the polling in `until` depends on.
 */
const run = () => stateStore.getState().swapService.run;
const until = (state: SwapRun['state']) =>
  vi.waitFor(() => expect(run()?.state).toBe(state), { timeout: 15_000, interval: 20 });

/**
 * `provider` is an index into the quoted routes. A reply with a note has no quotes, so it ends the
 * case with that note as the error.
 */
async function choose(from: string, to: string, amount: string, provider = 0) {
  const [fromToken, toToken] = [heldToken(from), heldToken(to)];
  const question = { wallet, fromToken, toToken, amount, toQuote: false, isMax: false, slippage: 0.5 };
  const reply = await askRoutes({ question, authToken: authToken(), last: null });
  if ('note' in reply) throw new Error(reply.note);
  startSwap({ ...reply.quotes, route: reply.quotes.routes[provider]! });
  await until('ready');
}

test.each([
  ['ETH60', 'USDT60', '0.01'],
  ['ETH60', 'USDT20000714', '0.01'],
  ['SOL501', 'USDT501', '0.1'],
  ['USDT501', 'ETH60', '20'],
  ['USDT60', 'SOL501', '20'],
])('%s to %s', async (from, to, amount) => {
  const before = await held(heldToken(to));
  await choose(from, to, amount);
  // Not awaited, because the state in the store tells when the run is over.
  void confirmSwap();
  await until('done');
  expect(toasts).toEqual([]);
  expect((await held(heldToken(to))) - before).toBe(BigInt(run()?.steps.at(-1)?.toAmount ?? 0));
});
