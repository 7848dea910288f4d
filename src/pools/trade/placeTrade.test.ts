import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { getTransactionHistory } from '#/foundation/api/endpoints';
import { authToken } from '#/foundation/appState';
import { stateStore } from '#/foundation/store/stateStore';
import type { WalletDetail } from '#/foundation/types';
import { writeRecords } from '#/send/recordTx';
import { startWorld, type World } from '../../../local/world';
import { readyWallet } from '../../../test/readyWallet';
import { toasts } from '../../../test/toasts';
import { getApproval } from '../../chains/evm/approvals';
import { fetchAllPoolsBalances, setSelectedPool } from '../data/pools';
import { loadPools } from '../data/query';
import { placeTrade, type TradeOrder } from './placeTrade';

const usdt = '0xdac17f958d2ee523a2206206994597c13d831ec7';
let world: World;
let wallet: WalletDetail;

beforeAll(async () => {
  world = await startWorld({ evm: [1], solana: false });
  wallet = await readyWallet(world);
  vi.spyOn(console, 'debug').mockReturnValue();
});
afterAll(() => world.close());
afterEach(() => world.faults.clear());

/** An order for gold, as the screen makes it. */
async function order(more: Partial<TradeOrder> = {}): Promise<TradeOrder> {
  await fetchAllPoolsBalances(await loadPools());
  const [pool] = stateStore.getState().fendox.fendoxActivePools;
  if (!pool) throw new Error('There are no pools');
  setSelectedPool(pool);
  return { wallet, pool, side: 'buy', amount: '100', isMax: false, feeToken: undefined, ...more };
}
const held = () => world.balance(1, wallet.addressEVM, usdt);

test('an allowance that is too small is raised to exactly the amount, and the trade is recorded once', async () => {
  const buy = await order();
  const approval = {
    chainId: 1,
    contractAddress: usdt,
    spenderAddress: buy.pool.contract,
    walletDetail: wallet,
    mostFee: 'not shown',
  } as const;
  expect(await getApproval({ ...approval, amount: '5' })).toBe('granted');
  const before = await held();
  const hash = await placeTrade(buy);
  await writeRecords();
  expect(before - (await held())).toBe(100_000_000n);
  const walletAddresses = [{ walletAddress: wallet.addressEVM, chainType: 'evm' }];
  const params = { version: 2, walletAddresses, pageNumber: 0, pageSize: 50 };
  await vi.waitFor(async () => {
    const history = (await getTransactionHistory(params, authToken()))?.history ?? [];
    const records = history.filter(({ txHash }) => txHash === hash);
    expect(records).toMatchObject([{ type: 'FENDOX', amount: '100', symbol: 'USDT' }]);
  });
});

test('everything is what the chain says at that moment; without its answer nothing is sent', async () => {
  const buy = await order({ amount: '200', isMax: true });
  const before = await held();
  world.faults.add({ kind: 'drop', rpc: 'eth_call' });
  expect(await placeTrade(buy)).toBeUndefined();
  expect(toasts).toEqual(['Try again later']);
  world.faults.clear();
  expect(await held()).toBe(before);

  await world.mintErc20(1, usdt, wallet.addressEVM, 7_000_000n);
  expect(await placeTrade(buy)).toMatch(/^0x/);
  expect(await held()).toBe(0n);
});

test('a pool that has too little says so, and takes nothing', async () => {
  await world.mintErc20(1, usdt, wallet.addressEVM, 200_000_000_000n);
  expect(await placeTrade(await order({ amount: '200000' }))).toBeUndefined();
  expect(toasts.at(-1)).toBe('Insufficient liquidity for this trade.');
  expect(await held()).toBe(200_000_000_000n);
});
