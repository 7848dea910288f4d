/** Rules for the order history. */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { timeAdj } from '#/foundation/format/time';
import { unknown } from '#/foundation/format/worth';
import type { KestroItem, KestroKind, KestroOrder } from '#/foundation/records/store';
import { KestroTxState } from '#/foundation/services/useKestro';

export function kindOf({ esimOrderId, giftCardOrderId }: KestroOrder): KestroKind {
  if (esimOrderId) return 'ESIM';
  return giftCardOrderId ? 'PRODUCT' : 'OPERATOR';
}

/** Text for the status of an order. An unknown status must not look like "pending". */
export const statusText = ({ status }: Pick<KestroOrder, 'status'>): string =>
  status ? KestroTxState(status) : unknown;

interface ListedOrder {
  name: string | undefined;
  picture: ImageSourcePropType;
  /** In the phone's time zone. */
  time: string;
  /** USD */
  cost: number;
}

export function listedOrder(order: KestroOrder): ListedOrder {
  const { esimOrderId, giftCardOrderId, operatorOrderId, createdAt } = order;
  const eSIM = esimOrderId?.esimPkgId;
  const item: KestroItem | undefined = giftCardOrderId?.giftCardId ?? operatorOrderId?.operatorId;
  const card = eSIM?.coverage === 'REGIONAL' ? ImageUri.regionalESimCard : ImageUri.globalESimCard;
  return {
    name: eSIM?.name || item?.name,
    picture: item?.imageUrl ? { uri: item.imageUrl } : card,
    time: `${timeAdj.dayNamedMonth(createdAt)}, ${timeAdj.time12(createdAt)}`.toUpperCase(),
    cost: order.orderCostUSD || order.itemCostUSD || eSIM?.price || 0,
  };
}

/** The number of orders, with a plus unless all pages are there (`isWhole`). */
export const countText = (count: number, isWhole: boolean): string =>
  count === 0 ? '' : `${count}${isWhole ? '' : '+'}`;
