/*
 * Runs the gift-card shop against a real local world with one EVM chain, from order to payment to
 * delivery or refund. A test orders a card, pays on chain, reports the transaction hash and then
 * polls the order history until the status settles. Both tests share the world, the wallet and the
 * nonce counter, so they must run one after the other.
 */
import type { KestroItem, KestroItemOrder, KestroOrder } from '../../src/foundation/records/store.ts';
import { privateKeyToAccount } from 'viem/accounts';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { CoinType } from '#/foundation/enums';
import { fromCoin } from '#/foundation/format/units';
import type { UserToken } from '#/foundation/types';
import { startWorld, type World } from '../world.ts';
import { outOfStock, refunded } from './store/cards.ts';
import { backendClient } from './testClient.ts';

const account = privateKeyToAccount(`0x${'2'.repeat(64)}`);
const wallet = { masterPubKey: 'shopper', evm: account.address };

let world: World;
let shop: ReturnType<typeof backendClient>;
let coin: UserToken | undefined;
beforeAll(async () => {
  world = await startWorld({ evm: [137], solana: false, bitcoin: false });
  shop = backendClient(world);
  await shop.register('phone', [wallet]);
  // 10^21 units are 1000 coins of 18 decimals, plenty for the orders and the gas of both tests.
  await world.fundEvm(137, account.address, 10n ** 21n);
  const params = { blockChain: CoinType.POLYGON, isNativeToken: true };
  coin = (await shop.get<{ tokens: UserToken[] }>('/supported/tokens', params)).tokens[0];
});
afterAll(() => world.close());

/**
 * Counted here instead of being asked from the chain, so each transaction of this account has to
 * go through pay. One sent in another way would make the next nonce wrong.
 */
let nonce = 0;
async function pay(units: bigint): Promise<string> {
  const { receiverWallets } = await shop.get<{ receiverWallets: { evm: string } }>('/kova/store/receiver/wallets');
  // 21,000 gas is exactly what a plain transfer without data costs.
  const signed = await account.signTransaction({
    chainId: 137,
    nonce: nonce++,
    gas: 21_000n,
    maxFeePerGas: 10n ** 12n,
    maxPriorityFeePerGas: 10n ** 11n,
    to: receiverWallets.evm as `0x${string}`,
    value: units,
  });
  const body = JSON.stringify({ jsonrpc: '2.0', id: 1, method: 'eth_sendRawTransaction', params: [signed] });
  const answer = await fetch(`${world.url}/evm/137`, { method: 'POST', body });
  return ((await answer.json()) as { result: string }).result;
}

async function order(search: string): Promise<KestroOrder> {
  const { giftCards } = await shop.get<{ giftCards: KestroItem[] }>('/store/gift/card/', { search });
  const [item] = giftCards;
  // Takes the first amount of a fixed list, or else the lower end of a range, so the amount is one
  // the shop accepts. The Kitabra card has a range, the refunded one a list.
  const amount = item?.denomination?.fixedRecipient?.[0] ?? item?.denomination?.minRecipient;
  const params = { id: item?.id, amount, walletAddr: account.address, paymentTokenId: coin?.id, quantity: 1 };
  return (await shop.post<{ order: KestroOrder }>('/store/gift/card/order', params)).order;
}

const report = async (orderId: number, txHash: string) =>
  (await shop.put<{ order: KestroOrder }>('/kova/store/payment/update', { orderId, txHash })).order;

const found = async (orderId: number) => {
  const { orders } = await shop.get<{ orders: KestroOrder[] }>('/kova/store/order', { type: 'GIFT CARD' });
  return orders.find(({ id }) => id === orderId);
};
const statusOf = async (orderId: number) => (await found(orderId))?.status;

/**
 * The order states its cost in whole coins, while a transaction needs the smallest units.
 */
const costOf = ({ orderCost }: KestroOrder) => BigInt(fromCoin(orderCost));

test('delivers a card only for its own payment', async () => {
  const [first, second, third] = [await order('Kitabra'), await order('Kitabra'), await order('Kitabra')];
  const txHash = await pay(costOf(first));
  await report(first.id, txHash);
  // Reporting the same hash again for the same order is accepted, so the app may retry.
  expect((await report(first.id, txHash)).txHash).toBe(txHash);
  await expect(report(second.id, txHash)).rejects.toThrow('belongs to another order');
  // A second payment for a paid order is refused, whatever its amount.
  await expect(report(first.id, await pay(1n))).rejects.toThrow('has been paid');
  await vi.waitFor(async () => expect(await statusOf(first.id)).toBe('SUCCESS'), { timeout: 20_000 });
  const redeem = await shop.get<{ giftRedeem: { pinCode: string }[] }>('/store/gift/card/redeem', { id: first.id });
  expect(redeem.giftRedeem[0]?.pinCode).toMatch(/^\d{4}$/);

  // A single unit too little is enough to fail the order.
  await report(third.id, await pay(costOf(third) - 1n));
  await vi.waitFor(async () => expect(await statusOf(third.id)).toBe('PAYMENT FAILED'), { timeout: 20_000 });
  // The second order never got a payment of its own, so the history doesn't list it at all.
  expect(await statusOf(second.id)).toBeUndefined();
});

test('refuses items out of stock, and pays refunds back', async () => {
  await expect(order(outOfStock)).rejects.toThrow('Out of stock');
  const ordered = await order(refunded);
  const { id } = ordered;
  const txHash = await pay(costOf(ordered));
  // The payment must be in a block before the balance is read. Otherwise its cost and gas would be
  // deducted later, and the comparison after the refund would fail.
  await world.mine(137);
  const before = await world.balance(137, account.address);
  await report(id, txHash);
  await vi.waitFor(async () => expect(await statusOf(id)).toBe('REFUNDED'), { timeout: 20_000 });
  expect(await world.balance(137, account.address)).toBe(before + costOf(ordered));
  // The history entry refers to the gift-card order by a separate id, and the details are looked
  // up by that one.
  const { orders } = await shop.get<{ orders: KestroItemOrder[] }>('/store/gift/card/order', {
    id: (await found(id))?.giftCardOrderId?.id,
  });
  expect(orders[0]?.storeOrderId?.refundHash).toMatch(/^0x/);
});
