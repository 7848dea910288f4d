/** A purchase as the history would list it, kept with its payment until the store knows of it. */
import { isRecord, parsedJson } from '#/foundation/data';
import type { KestroOrder, KestroPreOrder } from '#/foundation/records/store';
import type { KeptOrder } from '#/send/paidOrders';
import type { Subject } from './subject';

/** The store gives its orders numbers of their own for each kind. */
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

/** An order that was paid from this phone, as a row of the history, until the store's own record is there. */
export function keptRow({ data, txHash, time, state }: KeptOrder): KestroOrder | undefined {
  const row = parsedJson(data);
  // Once it is reported, only the store knows its status.
  const status = state === 'reported' ? '' : 'PENDING';
  return isOrder(row) ? { ...row, txHash, status, createdAt: new Date(time).toISOString() } : undefined;
}

/** Newest first. */
export const keptRows = (orders: readonly KeptOrder[]): readonly KestroOrder[] =>
  orders.flatMap((order) => keptRow(order) ?? []).reverse();
