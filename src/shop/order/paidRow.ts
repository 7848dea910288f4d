/**
 * Turns a purchase into a row of the order history. It is stored with the payment, and shown until the store knows the
 * order.
 */
import { isRecord, parsedJson } from '#/foundation/data';
import type { KestroOrder, KestroPreOrder } from '#/foundation/records/store';
import type { KeptOrder } from '#/send/paidOrders';
import type { Subject } from './subject';

/** A placeholder: the store assigns separate ids for each kind of order. */
const id = 0;

export function paidRow({ madeFor, ...order }: KestroPreOrder, { item, eSIM, region, phoneNumber }: Subject): string {
  const row: KestroOrder = {
    ...order,
    ...(madeFor.kind === 'ESIM' && { esimOrderId: { id, esimPkgId: eSIM } }),
    ...(madeFor.kind === 'PRODUCT' && { giftCardOrderId: { id, giftCardId: item } }),
    ...(madeFor.kind === 'OPERATOR' && {
      operatorOrderId: {
        id,
        phoneNumber,
        operatorId: item && { ...item, regionId: region ? { locationName: region } : undefined },
      },
    }),
  };
  return JSON.stringify(row);
}

const isOrder = (value: unknown): value is KestroOrder => isRecord(value) && typeof value.id === 'number';

/** History row for an order paid on this phone, until the store's own record has loaded. */
export function keptRow({ data, txHash, time, state }: KeptOrder): KestroOrder | undefined {
  const row = parsedJson(data);
  // Of a reported or unclear one, only the store knows the status.
  const status = state === 'paying' || state === 'paid' ? 'PENDING' : '';
  return isOrder(row) ? { ...row, txHash, status, createdAt: new Date(time).toISOString() } : undefined;
}

/** Newest first. */
export const keptRows = (orders: readonly KeptOrder[]): readonly KestroOrder[] =>
  orders.flatMap((order) => keptRow(order) ?? []).reverse();
