/*
 * Tests that an order can be paid once, and that it is reported until the server accepts it. `pay`
 * sends 7 units to the shop on a local chain, `stateOf` reads the state of the kept order, and the
 * mock `report` plays the server. The tests share one world, wallet and set of kept orders, so
 * they use different keys and must run in this order: the third expects no report of the orders
 * from the first two.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { loadChains } from '#/chains/load';
import { teller } from '#/foundation/api/client';
import { onToast } from '#/foundation/toast';
import type { PaidOrder } from '#/foundation/types';
import { startWorld, type World } from '../../local/world';
import { readyWallet } from '../../test/readyWallet';
import { startAfterCare } from './afterCare';
import { changeKept, findKept, keepTx } from '#/chains/kept';
import { keptOrders, reportOrders, type KeptOrder } from './paidOrders';

const shop = '0x6Fac4D18c912343BF86fa7049364Dd4E424Ab9C0';
/**
 * True means that the server has accepted the order; false or an error leaves it to be reported
 * again.
 */
const report = vi.fn<(order: KeptOrder) => Promise<boolean>>();
let world: World;

beforeAll(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  world = await startWorld({ evm: [1], solana: false, bitcoin: false });
  await readyWallet(world);
  startAfterCare(async () => ({ store: async () => ({ reportOrder: report }) }));
});
afterAll(() => world.close());
afterEach(() => world.faults.clear());

const orderOf = (key: string, madeFor: string): PaidOrder => ({ kind: 'store', key, data: 'in red', madeFor });
/**
 * With 'sent', the call returns while blocks are still held back, which lets the first test see an
 * order that is being paid.
 */
async function pay(key: string, until?: 'sent', madeFor = 'a cap') {
  const { sendTransaction } = await loadChains();
  const purpose = { order: orderOf(key, madeFor) };
  return sendTransaction({ chainId: 1, tx: { to: shop, value: 7n }, purpose, maxFee: 'not shown', until });
}
/**
 * Undefined when no order with this key is kept.
 */
const stateOf = async (key: string) => (await keptOrders('store')).find((order) => order.key === key)?.state;

test('an order is paid once, and reported until the server accepts it', async () => {
  // Three reports are needed: the first fails, the second is turned down and the third is
  // accepted. The order stays 'paid' until then.
  report.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce(false).mockResolvedValue(true);
  const before = await world.balance(1, shop);
  await world.holdBlocks(1, true);
  const { hash } = await pay('1', 'sent');
  expect(await stateOf('1')).toBe('paying');
  await expect(pay('1')).rejects.toThrow('This order has been paid');
  expect(report).not.toHaveBeenCalled();

  await world.holdBlocks(1, false);
  await vi.waitFor(async () => expect(await stateOf('1')).toBe('paid'), 50_000);
  await vi.waitFor(() => expect(report).toHaveBeenCalledTimes(1), 50_000);
  expect(report).toHaveBeenCalledWith(expect.objectContaining({ ...orderOf('1', 'a cap'), txHash: hash }));
  await reportOrders('store');
  expect(await stateOf('1')).toBe('paid');
  await reportOrders('store');
  expect(await stateOf('1')).toBe('reported');
  await expect(pay('1')).rejects.toThrow('This order has been paid');
  // Nothing is left to report, so the count stays at three. The shop has received 7 units, not 14,
  // despite three attempts to pay.
  await reportOrders();
  expect(report).toHaveBeenCalledTimes(3);
  expect(await world.balance(1, shop)).toBe(before + 7n);
});

test('a rejected payment frees its order', async () => {
  // The node refuses the transaction, so no order is kept, and the same key can be used again
  // below.
  world.faults.add({ kind: 'refuse', rpc: 'eth_sendRawTransaction', body: { message: 'low_funds' } });
  await expect(pay('2')).rejects.toThrow('low_funds');
  expect(await stateOf('2')).toBeUndefined();
  world.faults.clear();
  report.mockResolvedValue(true);
  await pay('2');
  await vi.waitFor(async () => expect(await stateOf('2')).toBe('reported'), 50_000);
});

test('until a paid order is reported, at most for a day, nothing can pay for the same thing', async () => {
  // As no report is accepted, order 3 stays unreported and blocks order 4, which is also for a
  // cap. Order 5 is for a scarf and goes through.
  report.mockReset().mockResolvedValue(false);
  const isTaken = 'This order has been paid';
  const { hash } = await pay('3');
  await expect(pay('4')).rejects.toThrow(isTaken);
  await pay('5', undefined, 'a scarf');

  // Moves the confirmation back by 86,400,000 milliseconds, which is one day. Order 3 then no
  // longer blocks order 4, which in turn blocks order 6.
  await changeKept(findKept(hash)?.id ?? '', (tx) => ({ ...tx, confirmedAt: Date.now() - 86_400_000 }));
  await pay('4');
  await expect(pay('6')).rejects.toThrow(isTaken);
  report.mockReset().mockResolvedValue(true);
  await reportOrders('store');
  // Order 3 is still reported although its day is over. Order 6 was refused, so it isn't among
  // them, and it can be paid once the others are accepted.
  expect(report.mock.calls.map(([{ key }]) => key)).toEqual(['3', '5', '4']);
  await pay('6');
});

test('a day after its signature, a payment that no node remembers is reported without a message, and frees its order', async () => {
  const toasts: string[] = [];
  onToast(({ text }) => toasts.push(text));
  // The server's message goes through `teller`, which could show it to the user; the empty list of
  // toasts below proves that it stays silent here.
  report.mockReset().mockImplementation(async () => {
    teller()('There is no such payment');
    return false;
  });
  // This payment is put directly into the kept ones and was never sent, so no node can know it.
  const lost = { id: '0x1', chainId: 1, address: shop, signedForm: '0x1', uses: ['0'], since: 0, passedAt: 1 };
  const purpose = { order: orderOf('7', 'a coat') };
  const young = { ...lost, purpose, isStaging: false, signedAt: Date.now(), state: 'open' } as const;
  await keepTx(young);
  expect(await stateOf('7')).toBe('paying');
  await expect(pay('8', undefined, 'a coat')).rejects.toThrow('This order has been paid');
  expect(report).not.toHaveBeenCalled();

  // Once the signature is a day old, the state turns from 'paying' to 'unclear', and the order is
  // reported with the payment's id as its hash. Another order for a coat can then be paid, even
  // before the server accepts this report.
  await changeKept(lost.id, (tx) => ({ ...tx, signedAt: Date.now() - 86_400_000 }));
  expect(await stateOf('7')).toBe('unclear');
  await vi.waitFor(() => expect(report).toHaveBeenCalledWith(expect.objectContaining({ key: '7', txHash: lost.id })));
  expect(toasts).toEqual([]);
  await pay('8', undefined, 'a coat');
  report.mockResolvedValue(true);
  await reportOrders('store');
  expect(await stateOf('7')).toBe('reported');
});
