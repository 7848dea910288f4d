import type { KestroItemOrder, KestroOrder, KestroOrderSelection } from '#/foundation/records/store';
import { inTime } from '#/foundation/timing/inTime';
import { kestroAPI } from '../data/kestroAPI';
import { kindOf } from '../lib/history';

/** For how long its details may keep an order from opening, in ms. */
const patience = 8000;

/** An order of the history with its details, as far as they could be read. */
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
