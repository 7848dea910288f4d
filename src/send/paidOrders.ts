/**
 * Orders that are paid on a chain and then reported to a server: a screening, a purchase, a subscription. Order and
 * payment are stored in one write, before anything is sent. From then on the order can't be paid again; it is only
 * reported, until the server accepts it. Only a failed payment frees the order, and the user is told of that.
 *
 * Meanwhile, no other order for the same thing (`madeFor`) can be paid either: until the server accepts the report, at
 * most for a day after the payment was confirmed. Then the user may pay again, and the old order is still reported. So
 * is one whose payment no node remembers ("unclear"), as its server may know more.
 *
 * 1. Pay the order. Its key must identify it for good (the server's id, or `uniqueKey()` for a new form):
 *
 *        const order = { kind: 'store', key: orderId, data: JSON.stringify({ cardId, email }) };
 *        await confirmSend({ coinAmounts, txSpecs, order });              // useSend, or sendPayment
 *        await sendTransaction({ chainId, tx, purpose: { order }, maxFee }); // of several transactions, the one that pays
 *
 * 2. Write a `ReportOrder` function, alone in a file of the feature, and name that file in `shell/features.ts`. It is
 *    loaded only when there is something to report.
 *
 *        export const reportOrder: ReportOrder = async ({ data, txHash }) => (await tellServer(…))?.status === 200;
 *
 * 3. Show the order: on the screen that pays, `useOwedOrder` returns an order that was paid for the same thing, also in
 *    an earlier run; `usePaidOrders('store')` returns all. When the mini-app opens, and for a "Retry", call
 *    `reportOrders('store')`. It also runs by itself when the payment is confirmed, and after every unlock. Screens
 *    that show an order repeat refused reports with `useReports`.
 */
import { useMemo } from 'react';
import {
  boughtWith,
  changeKept,
  findKept,
  hashOf,
  heldUntil,
  isPending,
  keptTxs,
  restoreKept,
  useKeptTxs,
} from '#/chains/kept';
import { asker, askQuietly } from '#/foundation/api/client';
import { authToken } from '#/foundation/appState';
import { inTime } from '#/foundation/timing/inTime';
import type { KeptTx, OrderKind, PaidOrder } from '#/foundation/types';

export interface KeptOrder extends Omit<PaidOrder, 'isReported'> {
  /**
   * "paying": the payment is on its way. "unclear": it was, but nobody can tell any more whether it arrived; don't tell
   * the user that it did, nor that it failed. "paid": the payment is confirmed, but the server doesn't know yet.
   * "reported": the server has accepted the report.
   */
  state: 'paying' | 'unclear' | 'paid' | 'reported';
  madeFor: string;
  /** Until then, in ms, nothing else can be paid for the same thing. */
  heldUntil: number;
  /** The id of the payment. */
  txHash: string;
  chainId: number;
  /** The address that paid. */
  address: string;
  /** When it was paid, in ms. */
  time: number;
}

/**
 * Reports an order to its server. True when the server has accepted it, now or before. On false or a rejection, it is
 * called again later.
 */
export type ReportOrder = (order: KeptOrder) => Promise<boolean>;

/** The report functions of all features, by kind of order. */
export type OrderReports = Readonly<Partial<Record<OrderKind, () => Promise<{ reportOrder: ReportOrder }>>>>;

function ordersOf(txs: readonly KeptTx[], kind?: OrderKind): KeptOrder[] {
  return txs.flatMap((tx) => {
    const { purpose, chainId, address, signedAt } = tx;
    const { order } = purpose;
    if (!order || tx.state === 'failed' || (kind !== undefined && order.kind !== kind)) return [];
    const { isReported, ...own } = order;
    const state = isReported ? 'reported' : tx.state === 'confirmed' ? 'paid' : isPending(tx) ? 'paying' : 'unclear';
    const bought = { madeFor: boughtWith(order), heldUntil: heldUntil(tx) };
    return [{ ...own, ...bought, state, txHash: hashOf(tx), chainId, address, time: signedAt }];
  });
}

/** The orders of a kind that were paid from this phone, as long as they are kept. Oldest first. */
export function usePaidOrders(kind: OrderKind): readonly KeptOrder[] {
  const txs = useKeptTxs();
  return useMemo(() => ordersOf(txs, kind), [txs, kind]);
}

/**
 * The paid order that blocks payments for this thing; else the last one that its server has not accepted within a day.
 */
export function owedAmong(orders: readonly KeptOrder[], madeFor: string): KeptOrder | undefined {
  const owed = orders.filter((order) => order.madeFor === madeFor && order.state !== 'reported');
  return owed.find(isHeld) ?? owed.at(-1);
}

/** Whether an order blocks other payments for the same thing. */
export const isHeld = (order: KeptOrder | undefined): order is KeptOrder =>
  order !== undefined && order.heldUntil > Date.now();

let reports: () => Promise<OrderReports> = async () => ({});
const underWay = new Map<string, Promise<void>>();
type Ask = ReturnType<typeof asker>;

/** Reports the paid and unclear orders that their server doesn't know yet: all, or those of a kind. Tries each once. */
export async function reportOrders(kind?: OrderKind): Promise<void> {
  const ask = asker();
  await restoreKept();
  // Without the user's token, no server knows whose order it is.
  if (!authToken()) return;
  const due = ordersOf(keptTxs(), kind).filter(({ state }) => state === 'paid' || state === 'unclear');
  // If an unclear one was never paid, its server says so each time. That is no news for the user.
  await Promise.all(due.map((order) => reportOnce(order, order.state === 'unclear' ? askQuietly : ask)));
}

function reportOnce(order: KeptOrder, ask: Ask): Promise<void> {
  const name = `${order.kind} ${order.key}`;
  const running = underWay.get(name) ?? report(order, ask).finally(() => underWay.delete(name));
  underWay.set(name, running);
  return running;
}

/** The timeout of a report, in ms. Only then can it be tried again. */
const patience = 20_000;

async function report(order: KeptOrder, ask: Ask): Promise<void> {
  try {
    const feature = await (await reports())[order.kind]?.();
    if (!feature) return;
    const answer = ask(() => feature.reportOrder(order));
    if (await inTime(answer, patience)) await markReported(order);
  } catch (error) {
    console.debug('An order could not be reported', error);
  }
}

const markReported = ({ txHash }: KeptOrder): Promise<void> =>
  changeKept(findKept(txHash)?.id ?? '', (tx) => {
    const reported = tx.purpose.order && { ...tx.purpose.order, isReported: true };
    return { ...tx, purpose: { ...tx.purpose, order: reported } };
  });

/** Stops reporting these orders: the user has withdrawn what they were for, so no server would accept them. */
export async function dropOrders(kind: OrderKind, isMeant: (order: KeptOrder) => boolean): Promise<void> {
  await Promise.all((await keptOrders(kind)).filter(isMeant).map(markReported));
}

/**
 * The paid orders of a kind, those of earlier runs included. Rejects when they can't be read: then nobody knows what is
 * paid.
 */
export const keptOrders = (kind: OrderKind): Promise<readonly KeptOrder[]> =>
  restoreKept().then(() => ordersOf(keptTxs(), kind));

/** Tries all reports again. Returns the order for this thing if its server has still not accepted it. */
export async function reportFor(kind: OrderKind, madeFor: string): Promise<KeptOrder | undefined> {
  await reportOrders(kind);
  return owedAmong(await keptOrders(kind), madeFor);
}

/** Called at the start. */
export const setOrderReports = (all: () => Promise<OrderReports>): void => void (reports = all);
