/*
 * Takes store orders from pricing through payment to delivery or refund, keeping them in memory.
 * `place` records an order, `report` attaches a transaction hash and starts polling, and `settle`
 * moves the status on from the payment check and the clock. Polling and the reading methods
 * `history`, `details` and `card` all call `settle` on the same order object, so its results are
 * assigned with `??=` to happen once. Costs are not stored but derived from the order, so the
 * amount shown, checked and refunded stays the same.
 */
import type {
  KestroESIMPackage,
  KestroESIMProfile,
  KestroItem,
  KestroItemOrder,
  KestroOrder,
} from '../../../src/foundation/records/store.ts';
import { randomInt } from 'node:crypto';
import { Decimal } from '../../../src/foundation/format/decimal.ts';
import { type KnownToken, nativeOf } from '../catalogue.ts';
import type { Deployment } from '../deployment.ts';
import type { Device } from '../devices.ts';
import { madeUpAddresses } from '../madeUp.ts';
import { payOut } from '../payOut.ts';
import { coinLogo } from '../pictures.ts';
import { priceAt } from '../../market/prices.ts';
import { Refusal } from '../refusal.ts';
import { openPaymentCheck } from '../transfers/findPayment.ts';
import { refunded } from './cards.ts';
import { cents } from './money.ts';

/** The ordered item. Prices are in USD. */
export type Goods = { itemCostUSD: number } & (
  | { kind: 'GIFT CARD'; item: KestroItem }
  | { kind: 'OPERATOR'; item: KestroItem; phoneNumber: string }
  | { kind: 'ESIM'; item: KestroESIMPackage }
);

/**
 * The readonly fields fix what was bought and at which rate, and the others fill in as the order
 * proceeds.
 */
interface Order {
  readonly id: number;
  readonly buyer: Device;
  readonly goods: Goods;
  readonly token: KnownToken;
  /** The buyer's address, which pays and gets refunds. */
  readonly payer: string;
  readonly createdAt: number;
  /** USD per coin, when the order was created. */
  readonly conversionRate: number;
  /**
   * Changes the price, so it may only be set while there is no `txHash`.
   */
  promo?: { readonly name: string; readonly value: number };
  /**
   * Runs from PAYMENT PENDING over AWAITING PAYMENT CONFIRMATION and possibly INPROGRESS to one of
   * the `ended` values.
   */
  status: string;
  txHash?: string;
  paidAt?: number;
  /**
   * Holds the promise and not just its hash, so that a second caller can wait for a payout that is
   * still under way.
   */
  refund?: Promise<string>;
  refundHash?: string;
  card?: { readonly cardNumber: string; readonly pinCode: string };
  esim?: KestroESIMProfile;
}

/** Time from the payment's block to the delivery, in ms. */
const handling = 2000;
/**
 * `settle` leaves orders with these statuses alone and `pursue` stops polling them. PAYMENT FAILED
 * is still not final, as `report` then accepts another transaction.
 */
const ended: readonly string[] = ['SUCCESS', 'REFUNDED', 'PAYMENT FAILED'];
const promoCodes: Readonly<Record<string, number>> = { EID10: 10 };
const expiredCode = 'EID24';

const digits = (count: number): string => Array.from({ length: count }, () => randomInt(10)).join('');

/**
 * The fee is based on the price before the discount. An item of 50 dollars with a 10 percent code
 * has a discount of 5 and a fee of 0.2 + 0.25 = 0.45, so it costs 45.45, or 22.725 coins at 2
 * dollars each.
 */
function costOf({ goods, promo, conversionRate }: Order) {
  const { itemCostUSD, item } = goods;
  // A promo code replaces the item's own discount.
  const percent = promo?.value ?? item.discount?.value ?? 0;
  const discountUSD = cents((itemCostUSD * percent) / 100);
  const processingFeeUSD = cents(0.2 + itemCostUSD * 0.005);
  const orderCostUSD = cents(itemCostUSD - discountUSD + processingFeeUSD);
  return { itemCostUSD, discountUSD, processingFeeUSD, orderCostUSD, orderCost: orderCostUSD / conversionRate };
}

/** The store's orders: priced when they are created, and delivered once their payment is confirmed. */
export function openOrders({ isStaging, settings, tokens, world }: Deployment) {
  const orders: Order[] = [];
  const receivers = madeUpAddresses('store', isStaging);
  const check = openPaymentCheck(world);

  // Rounds up to whole base units, so that a payment is never a fraction short: 10 dollars at a
  // rate of 3 with 6 decimals are 3333334 units. `toFixed` also avoids exponent notation, which
  // `BigInt` cannot parse.
  const unitsOf = (order: Order): bigint =>
    BigInt(new Decimal(costOf(order).orderCost).shiftedBy(order.token.decimals).toFixed(0, Decimal.ROUND_UP));

  // Somebody else's order gives the same answer as one that does not exist.
  function find(id: number, buyer: Device): Order {
    const order = orders.find((one) => one.id === id && one.buyer === buyer);
    if (!order) throw new Refusal(404, 'Order not found');
    return order;
  }

  /** Updates the status of an order, by its payment and the time. */
  async function settle(order: Order): Promise<Order> {
    const { txHash, token, payer, goods } = order;
    if (!txHash || ended.includes(order.status)) return order;
    const to = receivers[token.chain.family];
    const state = await check({ txHash, token, from: payer, to, units: unitsOf(order) });
    // States other than these two and 'confirmed' leave the status as it is, for a later call to
    // check again.
    if (state === 'failed' || state === 'wrong') order.status = 'PAYMENT FAILED';
    if (state !== 'confirmed') return order;
    // The first call that sees the confirmation sets the time and later ones keep it. If that is
    // at 10000 ms, the order stays INPROGRESS until 12000 ms.
    order.paidAt ??= world.clock.now();
    if (world.clock.now() < order.paidAt + handling) {
      order.status = 'INPROGRESS';
    } else if (goods.item.name === refunded) {
      // Two requests at the same time must not cause two refunds.
      order.refund ??= payOut(world, token, payer, unitsOf(order));
      order.refundHash = await order.refund;
      order.status = 'REFUNDED';
    } else {
      // Goods come before the status, so an order with SUCCESS already has its card or eSIM.
      deliver(order);
      order.status = 'SUCCESS';
    }
    return order;
  }

  /** Polls the payment, so that a refund is paid even if nobody looks at the order. */
  function pursue(order: Order): void {
    // A check that takes over a second overlaps with the next one, which `settle` has to tolerate.
    // `unref` lets the process exit while orders are still open.
    const timer = setInterval(() => {
      settle(order).then(
        ({ status }) => ended.includes(status) && clearInterval(timer),
        // Chains only fail when the world is closing.
        () => clearInterval(timer),
      );
    }, 1000).unref();
  }

  // Codes are random, so `??=` keeps the ones that the buyer may have seen. Operator orders have
  // nothing to store.
  function deliver(order: Order): void {
    if (order.goods.kind === 'GIFT CARD') order.card ??= { cardNumber: digits(16), pinCode: digits(4) };
    if (order.goods.kind !== 'ESIM') return;
    const [smdpAddress, activationId] = ['esim.example', `K${digits(12)}`];
    order.esim ??= { id: order.id, qrCode: `LPA:1$${smdpAddress}$${activationId}`, smdpAddress, activationId };
  }

  // Only reads the order, so callers that need a current status must call `settle` first. The gas
  // fields are left out until the transaction is found and its chain has a native coin.
  async function describe(order: Order): Promise<KestroOrder> {
    const { id, token, promo, status, createdAt, conversionRate, txHash, refundHash } = order;
    const native = nativeOf(tokens, token.chain);
    const fee = txHash && (await world.transaction(token.chain.chainId, txHash))?.fee;
    return {
      id,
      status,
      createdAt: new Date(createdAt).toISOString(),
      blockChain: token.chain.coinType,
      paymentTokenId: { address: token.address, symbol: token.symbol, logoURI: coinLogo(settings, token.coin.id) },
      conversionRate,
      ...costOf(order),
      discount: promo ? [promo] : [],
      txHash,
      refundHash,
      ...(fee &&
        native && {
          gasFee: String(fee),
          gasFeeTokenId: { decimals: native.decimals, price: priceAt(native.coin, createdAt) },
        }),
    };
  }

  /** Id of the item's own record, which differs from that of the order. */
  const ownId = ({ id }: Order): number => 70_000 + id;

  // Spreading `false` adds nothing, so just the fields of the order's own kind appear. `esimId`
  // stays undefined until delivery.
  function itemOrder(order: Order): KestroItemOrder {
    const { goods, esim, createdAt } = order;
    return {
      id: ownId(order),
      createdAt: new Date(createdAt).toISOString(),
      ...(goods.kind === 'GIFT CARD' && { giftCardId: goods.item }),
      ...(goods.kind === 'OPERATOR' && { operatorId: goods.item, phoneNumber: goods.phoneNumber }),
      ...(goods.kind === 'ESIM' && { esimPkgId: goods.item, esimId: esim }),
    };
  }

  // Key under which `history` nests the item's record, by kind of goods.
  const members = { 'GIFT CARD': 'giftCardOrderId', OPERATOR: 'operatorOrderId', ESIM: 'esimOrderId' } as const;

  return {
    receivers,

    // Orders are never removed, so the length gives unique ids: 9001, 9002 and so on.
    async place(buyer: Device, goods: Goods, token: KnownToken, payer: string): Promise<KestroOrder> {
      const now = world.clock.now();
      const order: Order = {
        id: 9001 + orders.length,
        buyer,
        goods,
        token,
        payer,
        createdAt: now,
        conversionRate: priceAt(token.coin, now),
        status: 'PAYMENT PENDING',
      };
      orders.push(order);
      return describe(order);
    },

    // A later code replaces an earlier one. Once a hash is reported, the price must not move,
    // because `settle` compares the payment with it.
    async applyPromo(buyer: Device, id: number, code: string): Promise<KestroOrder> {
      const order = find(id, buyer);
      if (order.txHash) throw new Refusal(400, 'This order has been paid');
      if (code === expiredCode) throw new Refusal(400, 'This promo code has expired');
      const value = promoCodes[code];
      if (!value) throw new Refusal(400, 'Unknown promo code');
      order.promo = { name: code, value };
      return describe(order);
    },

    /** Idempotent: the answer to the first report may have been lost. */
    async report(buyer: Device, id: number, txHash: string): Promise<KestroOrder> {
      const order = find(id, buyer);
      if (order.txHash !== txHash) {
        // A different hash is accepted only as the first one or after a failed payment. The known
        // hash skips this block, so it starts no second poll.
        if (order.txHash && order.status !== 'PAYMENT FAILED') throw new Refusal(400, 'This order has been paid');
        if (orders.some((one) => one.txHash === txHash))
          throw new Refusal(400, 'This payment belongs to another order');
        order.txHash = txHash;
        // Needed after a failed payment too, as `settle` would ignore the new hash while the
        // status is an ended one.
        order.status = 'AWAITING PAYMENT CONFIRMATION';
        pursue(order);
      }
      return describe(order);
    },

    /** Newest first, without unpaid orders. */
    async history(buyer: Device, kind: string): Promise<KestroOrder[]> {
      const own = orders.filter((order) => order.buyer === buyer && order.txHash && order.goods.kind === kind);
      const settled = await Promise.all(own.toReversed().map(settle));
      return Promise.all(
        settled.map(async (order) => ({ ...(await describe(order)), [members[order.goods.kind]]: itemOrder(order) })),
      );
    },

    /** Finds an order by the id of its item's record. */
    async details(buyer: Device, kind: string, id: number): Promise<KestroItemOrder[]> {
      // The id here is 70000 above the order's, so 79001 finds order 9001. No match gives an empty
      // list instead of a refusal.
      const order = orders.find((one) => one.buyer === buyer && one.goods.kind === kind && ownId(one) === id);
      if (!order) return [];
      await settle(order);
      return [{ ...itemOrder(order), storeOrderId: await describe(order) }];
    },

    // Undefined until delivery, and for goods other than gift cards.
    async card(buyer: Device, id: number): Promise<Order['card']> {
      return (await settle(find(id, buyer))).card;
    },
  };
}
