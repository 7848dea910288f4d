import { randomBytes } from 'node:crypto';
import type { Surroundings } from '../../surroundings.ts';
import { isSame, type KnownToken } from '../catalogue.ts';
import { madeUp } from '../madeUp.ts';
import { payOut } from '../payOut.ts';
import { openTransfers } from '../transfers/transfers.ts';

/** An order at an exchange. When one coin is paid to its deposit address, the exchange sends the other coin. */
export interface Order {
  readonly id: string;
  readonly deposit: string;
  readonly from: KnownToken;
  readonly to: KnownToken;
  /** Base units */
  readonly units: bigint;
  readonly payout: bigint;
  readonly toAddress: string;
  readonly refundAddress: string;
  /** Final status after the payment. */
  readonly end: 'DONE' | 'REFUNDED' | 'FAILED';
  status: 'WAITING' | 'SENDING' | Order['end'];
  /** The transaction that paid it. */
  paidBy?: string;
  /** The exchange's payment in return. */
  sending?: { readonly txHash: string; readonly chainId: number };
}

export interface Orders {
  place(order: Omit<Order, 'id' | 'deposit' | 'status'>): Order;
  /** Finds an order by its id, or by the hash of its payment. */
  find(idOrHash: string): Promise<Order | undefined>;
}

/**
 * How long unpaid orders are polled after the last new one, in ms. Later payments are found when somebody asks for a
 * status.
 */
const patience = 30 * 60_000;

/** Polls the deposits, so that orders are paid out even if nobody asks for their status. */
export function openOrders(world: Surroundings): Orders {
  const orders = new Map<string, Order>();
  const transfers = openTransfers(world);
  let end = 0;
  let timer: NodeJS.Timeout | undefined;

  async function settle(order: Order): Promise<void> {
    const { from, to, deposit, units, payout, toAddress, refundAddress } = order;
    const paid = (await transfers(from.chain, deposit)).find(
      (one) =>
        isSame(one.to, deposit) && one.units >= units && isSame(one.token ?? '', from.isNative ? '' : from.address),
    );
    const state = paid && (await world.transaction(from.chain.chainId, paid.id));
    // Another call may have handled the order meanwhile.
    if (state?.status !== 'confirmed' || order.status !== 'WAITING') return;
    order.status = 'SENDING';
    order.paidBy = paid?.id;
    if (order.end === 'DONE') {
      order.sending = { txHash: await payOut(world, to, toAddress, payout), chainId: to.chain.chainId };
    } else if (order.end === 'REFUNDED') {
      order.sending = { txHash: await payOut(world, from, refundAddress, units), chainId: from.chain.chainId };
    }
    order.status = order.end;
  }

  const settleAll = async () => {
    await Promise.all([...orders.values()].filter(({ status }) => status === 'WAITING').map(settle));
  };

  function lookAfter(): void {
    end = Date.now() + patience;
    timer ??= setInterval(() => {
      const isOver = Date.now() > end || [...orders.values()].every(({ status }) => status !== 'WAITING');
      // Chains only fail when the world is closing.
      if (isOver) stop();
      else void settleAll().catch(stop);
    }, 1000).unref();
  }
  function stop(): void {
    clearInterval(timer);
    timer = undefined;
  }

  return {
    place(wanted) {
      const id = randomBytes(8).toString('hex');
      const { family, chainId } = wanted.from.chain;
      const deposit = family === 'btc' ? madeUp.btc(id, chainId !== 0) : madeUp[family](id);
      const order: Order = { ...wanted, id, deposit, status: 'WAITING' };
      orders.set(id, order);
      lookAfter();
      return order;
    },
    async find(idOrHash) {
      await settleAll();
      return orders.get(idOrHash) ?? [...orders.values()].find(({ paidBy }) => paidBy === idOrHash);
    },
  };
}
