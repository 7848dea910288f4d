import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { loadChains } from '#/chains/load';
import type { PaidOrder } from '#/foundation/types';
import { startWorld, type World } from '../../local/world';
import { readyWallet } from '../../test/readyWallet';
import { startAfterCare } from './afterCare';
import { orderState, reportOrders, type KeptOrder } from './paidOrders';

const shop = '0x6Fac4D18c912343BF86fa7049364Dd4E424Ab9C0';
const report = vi.fn<(order: KeptOrder) => Promise<boolean>>();
let world: World;

beforeAll(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  world = await startWorld({ evm: [1], solana: false, bitcoin: false });
  await readyWallet(world);
  startAfterCare(async () => ({ shop: async () => ({ reportOrder: report }) }));
});
afterAll(() => world.close());
afterEach(() => world.faults.clear());

const orderOf = (key: string): PaidOrder => ({ kind: 'shop', key, data: 'a cap' });
async function pay(key: string, until?: 'sent') {
  const { sendTransaction } = await loadChains();
  return sendTransaction({
    chainId: 1,
    tx: { to: shop, value: 7n },
    purpose: { order: orderOf(key) },
    mostFee: 'not shown',
    until,
  });
}

test('an order is paid once, and reported until the server has taken it', async () => {
  report.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce(false).mockResolvedValue(true);
  const before = await world.balance(1, shop);
  await world.holdBlocks(1, true);
  const { hash } = await pay('1', 'sent');
  expect(orderState('shop', '1')).toBe('paying');
  await expect(pay('1')).rejects.toThrow('This order has been paid');
  expect(report).not.toHaveBeenCalled();

  await world.holdBlocks(1, false);
  await vi.waitFor(() => expect(orderState('shop', '1')).toBe('paid'), 50_000);
  await vi.waitFor(() => expect(report).toHaveBeenCalledTimes(1), 50_000);
  expect(report).toHaveBeenCalledWith(expect.objectContaining({ ...orderOf('1'), txHash: hash }));
  await reportOrders('shop');
  expect(orderState('shop', '1')).toBe('paid');
  await reportOrders('shop');
  expect(orderState('shop', '1')).toBe('reported');
  await expect(pay('1')).rejects.toThrow('This order has been paid');
  await reportOrders();
  expect(report).toHaveBeenCalledTimes(3);
  expect(await world.balance(1, shop)).toBe(before + 7n);
});

test('a payment that was refused frees its order', async () => {
  world.faults.add({ kind: 'refuse', rpc: 'eth_sendRawTransaction', body: { message: 'low_funds' } });
  await expect(pay('2')).rejects.toThrow('low_funds');
  expect(orderState('shop', '2')).toBe('free');
  world.faults.clear();
  report.mockResolvedValue(true);
  await pay('2');
  await vi.waitFor(() => expect(orderState('shop', '2')).toBe('reported'), 50_000);
});
