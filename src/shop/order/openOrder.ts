import type { KestroItemOrder, KestroOrder, KestroOrderSelection } from '#/foundation/records/store';
import { inTime } from '#/foundation/timing/inTime';
import { kestroAPI } from '../data/kestroAPI';
import { kindOf } from '../lib/history';

/** Timeout for loading the details of an order, in ms. */
const patience = 8000;

/** Loads the details of an order from the history. Without an answer, `order` is undefined. */
export async function readOrder(baseOrder: KestroOrder): Promise<KestroOrderSelection> {
  const orderType = kindOf(baseOrder);
  const { esimOrderId, giftCardOrderId, operatorOrderId } = baseOrder;
  const read = {
    ESIM: { by: esimOrderId, orders: kestroAPI.kestroESIMOrders },
    PRODUCT: { by: giftCardOrderId, orders: kestroAPI.kestroProductOrders },
    OPERATOR: { by: operatorOrderId, orders: kestroAPI.kestroOperatorsOrders },
  }[orderType];
  const found: readonly KestroItemOrder[] | void = read.by?.id
    ? await inTime(read.orders({ id: read.by.id }), patience)
    : undefined;
  return { orderType, order: found?.[0], baseOrder };
}
