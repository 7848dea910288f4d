/**
 * Orders that are paid on a chain, and that a server must hear of then: a screening, a purchase, a subscription. Order and
 * payment are kept in one write, before anything is sent. From then on the order can't be paid again, only reported, until
 * the server has taken it. Only a payment that never arrives frees it; the user is told of that.
 *
 * Nor can another order for the same thing (`madeFor`) be paid meanwhile. The paid one holds it until the server has taken the
 * report, for a day after the payment's confirmation at most. Then the user may pay again, and the old one is still reported.
 *
 * 1. Pay it, with a key that names this one order for good (the server's id, or `uniqueKey()` for a new form):
 *
 *        const order = { kind: 'store', key: orderId, data: JSON.stringify({ cardId, email }) };
 *        await confirmSend({ coinAmounts, txSpecs, order });              // useSend, or sendPayment
 *        await sendTransaction({ chainId, tx, purpose: { order }, maxFee }); // of several transactions, the one that pays
 *
 * 2. Say how it is reported, in a file of the feature with one function (`ReportOrder`), and name that file in
 *    `shell/features.ts`. It is loaded only when there is something to report.
 *
 *        export const reportOrder: ReportOrder = async ({ data, txHash }) => (await tellServer(…))?.status === 200;
 *
 * 3. Draw it: on the screen that pays, `useOwedOrder` gives an order that was paid for the same thing, also in an earlier run;
 *    `usePaidOrders('store')` gives all. When the mini-app opens, and for a "Retry", call `reportOrders('store')`. By itself it
 *    happens when the chain has the payment, and after every unlock.
 */
import { useMemo } from 'react';
import { boughtWith, changeKept, findKept, hashOf, heldUntil, keptTxs, restoreKept, useKeptTxs } from '#/chains/kept';
import { authToken } from '#/foundation/appState';
import { inTime } from '#/foundation/timing/inTime';
import type { KeptTx, PaidOrder } from '#/foundation/types';

export interface KeptOrder extends Omit<PaidOrder, 'isReported'> {
  /**
   * "paying": the payment is on its way. "paid": the chain has it, and the server doesn't know yet. "reported": the server
   * has taken it.
   */
  state: 'paying' | 'paid' | 'reported';
  madeFor: string;
  /** Until then nothing else can be paid for the same thing, in ms. */
  heldUntil: number;
  /** The payment's. */
  txHash: string;
  chainId: number;
  /** Who paid. */
  address: string;
  /** When it was paid, in ms. */
  time: number;
}

/** True: the server has taken it, now or before. False: not now, so it will be asked again. A rejection counts as false. */
export type ReportOrder = (order: KeptOrder) => Promise<boolean>;

/** By kind of order. */
export type OrderReports = Readonly<Record<string, () => Promise<{ reportOrder: ReportOrder }>>>;

function ordersOf(txs: readonly KeptTx[], kind?: string): KeptOrder[] {
  return txs.flatMap((tx) => {
    const { purpose, chainId, address, signedAt, state } = tx;
    const { order } = purpose;
    if (!order || state === 'failed' || (kind !== undefined && order.kind !== kind)) return [];
    const { isReported, ...own } = order;
    const reached = isReported ? 'reported' : state === 'confirmed' ? 'paid' : 'paying';
    const bought = { madeFor: boughtWith(order), heldUntil: heldUntil(tx) };
    return [{ ...own, ...bought, state: reached, txHash: hashOf(tx), chainId, address, time: signedAt }];
  });
}

/** The orders of a kind that were paid from this phone, as long as they are kept; the oldest first. */
export function usePaidOrders(kind: string): readonly KeptOrder[] {
  const txs = useKeptTxs();
  return useMemo(() => ordersOf(txs, kind), [txs, kind]);
}

/** The paid order that holds this thing; else the last one whose server has not taken the report within a day. */
export function owedAmong(orders: readonly KeptOrder[], madeFor: string): KeptOrder | undefined {
  const owed = orders.filter((order) => order.madeFor === madeFor && order.state !== 'reported');
  return owed.find(isHeld) ?? owed.at(-1);
}

/** Whether nothing else can be paid for the same thing now. */
export const isHeld = (order: KeptOrder | undefined): order is KeptOrder =>
  order !== undefined && order.heldUntil > Date.now();

let reports: () => Promise<OrderReports> = async () => ({});
const underWay = new Map<string, Promise<void>>();

/** Reports what the chain has and the server has not: all orders, or those of a kind. Ends when each was tried once. */
export async function reportOrders(kind?: string): Promise<void> {
  await restoreKept();
  // Without it no server knows who asks.
  if (!authToken()) return;
  const due = ordersOf(keptTxs(), kind).filter(({ state }) => state === 'paid');
  await Promise.all(due.map(reportOnce));
}

function reportOnce(order: KeptOrder): Promise<void> {
  const name = `${order.kind} ${order.key}`;
  const running = underWay.get(name) ?? report(order).finally(() => underWay.delete(name));
  underWay.set(name, running);
  return running;
}

/** The timeout of a report, in ms. Only then can it be tried again. */
const patience = 20_000;

async function report(order: KeptOrder): Promise<void> {
  try {
    const feature = await (await reports())[order.kind]?.();
    if (feature && (await inTime(feature.reportOrder(order), patience))) await markReported(order);
  } catch (error) {
    console.debug('An order could not be reported', error);
  }
}

const markReported = ({ txHash }: KeptOrder): Promise<void> =>
  changeKept(findKept(txHash)?.id ?? '', (tx) => {
    const reported = tx.purpose.order && { ...tx.purpose.order, isReported: true };
    return { ...tx, purpose: { ...tx.purpose, order: reported } };
  });

/** Reports these no more: the user has withdrawn what they were for, and no server would take them. */
export async function dropOrders(kind: string, isMeant: (order: KeptOrder) => boolean): Promise<void> {
  await Promise.all((await keptOrders(kind)).filter(isMeant).map(markReported));
}

/** Those of earlier runs among them. Rejects when they can't be read: then nobody knows what is paid. */
export const keptOrders = (kind: string): Promise<readonly KeptOrder[]> =>
  restoreKept().then(() => ordersOf(keptTxs(), kind));

/** Tries all reports again. Gives the order for this thing if its server has still not taken it. */
export async function reportFor(kind: string, madeFor: string): Promise<KeptOrder | undefined> {
  await reportOrders(kind);
  return owedAmong(await keptOrders(kind), madeFor);
}

/** For the start. */
export const setOrderReports = (all: () => Promise<OrderReports>): void => void (reports = all);
