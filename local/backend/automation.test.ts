/*
 * Tests the portfolio server over its HTTP routes, with chain 56 as the one chain in the world.
 * World, client and paying account are set up once and shared, while the tests on trading and
 * payment each add a portfolio of their own. Time moves when a test advances the clock, which
 * allows exact checks of expiry and paid time. Payments are real signed transactions on the local
 * chain, which the server then has to find.
 */
import type { PVBacktests, PVTrades } from '../../src/foundation/records/automation.ts';
import { privateKeyToAccount } from 'viem/accounts';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { startWorld, type World } from '../world.ts';
import { backendClient } from './testClient.ts';

const account = privateKeyToAccount(`0x${'3'.repeat(64)}`);
const minute = 60_000;
/**
 * 31.25 days in ms, the same length as the server's month.
 */
const month = 2_700_000_000;

let world: World;
let owner: ReturnType<typeof backendClient>;
beforeAll(async () => {
  world = await startWorld({ evm: [56], solana: false, bitcoin: false });
  // With a running clock, the end of the subscription could not be compared to the millisecond.
  world.clock.stop(true);
  owner = backendClient(world);
  await owner.register('phone', [{ masterPubKey: 'trader', evm: account.address }]);
  const kova = world.tokens.find(({ symbol, chainId }) => symbol === 'KOVA' && chainId === 56);
  await world.fundEvm(56, account.address, 10n ** 18n);
  await world.mintErc20(56, kova?.address ?? '', account.address, 10n ** 21n);
});
afterAll(() => world.close());

const path = (end: string) => `/parvanta/portfolios/${end}`;
const add = async () =>
  (
    await owner.post<{ portId: number }>(path('add'), {
      rb: 1,
      lst: ['BTC', 'ETH'],
      coinSetId: '12',
      exchId: 'binance',
    })
  ).portId;
const handOver = (portId: number, k1: string) =>
  owner.post<{ e?: string; portId?: number }>(path('api'), { portId, exchId: 'binance', k1, k2: 'secret' });
/**
 * Reading has an effect, since the server trades on when it is asked. The result is undefined
 * while a portfolio has no accepted keys.
 */
const trading = async (portId: number) => (await owner.get<Record<string, PVTrades>>(path('trades')))[portId];

test('every coin set comes with its backtest', async () => {
  const sets = await owner.get<PVBacktests[string]>('/parvanta/coinsets/backtest/all', { exchId: 'binance' });
  const rates = Object.values(sets).map(({ backtest: { gainRate, gainPoints } }) => {
    // The curve must end where the rate says: a gainRate of 12 needs a last point 1.12 times the
    // first, within 0.0005.
    expect((gainPoints.at(-1) ?? 0) / (gainPoints[0] ?? 1) - 1).toBeCloseTo(gainRate / 100, 3);
    return gainRate;
  });
  expect(Math.max(...rates)).toBeGreaterThan(0);
  expect(Math.min(...rates)).toBeLessThan(0);
});

test('trades only while the API keys are valid', async () => {
  const portId = await add();
  expect(await handOver(portId, 'invalid-1')).toEqual({ e: 'api_invalid' });
  expect(await trading(portId)).toBeUndefined();
  expect(await handOver(portId, 'expires-9xyz')).toMatchObject({ portId });
  const first = await trading(portId);
  // Keys beginning with "expires" last 10 minutes. After 7 they still trade; after 14 the holdings
  // are replaced by 'api_renew'.
  world.clock.advance(7 * minute);
  const second = await trading(portId);
  // Infinity makes the comparison fail if the first reading has no time.
  expect(second?.lastTraded).toBeGreaterThan(first?.lastTraded ?? Infinity);
  expect(second?.holdings?.binance).toEqual({ BTC: expect.any(Number), ETH: expect.any(Number) });
  world.clock.advance(7 * minute);
  expect((await trading(portId))?.holdings).toEqual({ binance: 'api_renew' });
});

interface Quote {
  txs: { to: `0x${string}`; data: `0x${string}` }[];
}
/**
 * Counted here and not asked from the node, so the account must send its transactions through pay
 * alone. Each payment uses two numbers, for approve and subscribe in that order.
 */
let nonce = 0;
async function pay(quantity: string): Promise<void> {
  const { txs } = await owner.post<Quote>(path('pay/txs'), { quantity });
  for (const { to, data } of txs) {
    const fees = { gas: 200_000n, maxFeePerGas: 10n ** 11n, maxPriorityFeePerGas: 10n ** 9n };
    const signed = await account.signTransaction({ chainId: 56, nonce: nonce++, to, data, ...fees });
    const body = JSON.stringify({ jsonrpc: '2.0', id: 1, method: 'eth_sendRawTransaction', params: [signed] });
    // The reply is not looked at, so a rejected transaction shows up later, as a payment that
    // report cannot find.
    await fetch(`${world.url}/evm/56`, { method: 'POST', body });
  }
}

test('counts a payment once, and only after it is in a block', async () => {
  const portId = await add();
  const report = () => owner.post<number>(path('pay/done'), { portId, payingWallet: account.address });
  await expect(report()).rejects.toThrow('No payment');
  await pay('3');
  await world.mine(56);
  const until = world.clock.now() + 3 * month;
  // The second report finds the same payment again and must not add another three months.
  expect([await report(), await report()]).toEqual([until, until]);

  await world.holdBlocks(56, true);
  await pay('1');
  await expect(report()).rejects.toThrow('on its way');
  await world.holdBlocks(56, false);
  await world.mine(56);
  // The new month is added to the end of the running time, not to the present.
  expect(await report()).toBe(until + month);
});
