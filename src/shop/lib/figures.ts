/** Calculates the costs of a purchase for display. The amount to pay comes from `payableAmount`. */
import type { KestroOrder } from '#/foundation/records/store';

interface Bill {
  /** The order with the store's prices. Until it has loaded, the other fields give an estimate. */
  order?: Partial<KestroOrder>;
  /** USD; eSIMs only. */
  price?: number;
  /** In the recipient's currency. */
  amount?: number;
  /** Units of that currency per US dollar; undefined while unknown. */
  rate?: number;
  /** The item's own discount. */
  percent?: number;
  /** USD per unit of the payment token. */
  tokenPrice?: number;
}

/** In USD, unless stated otherwise. Unknown figures are undefined. */
export interface Figures {
  itemCost?: number;
  /** In the recipient's currency. */
  itemValue?: number;
  /** The same after the discount. */
  reducedValue?: number;
  /** Percent */
  discount: number;
  processingFee: number;
  orderCost?: number;
  /** USD per unit of the payment token. */
  conversionRate?: number;
}

export function figuresOf({ order = {}, price, amount, rate, percent = 0, tokenPrice }: Bill): Figures {
  const itemCost = order.itemCostUSD || price || (amount && rate ? amount / rate : undefined);
  const processingFee = order.processingFeeUSD || 0;
  const discountUSD = order.id ? order.discountUSD || 0 : ((itemCost ?? 0) * percent) / 100;
  const orderCost = order.orderCostUSD || (itemCost && itemCost - discountUSD + processingFee);
  const granted = itemCost && orderCost && order.discountUSD ? 100 * (1 - (orderCost - processingFee) / itemCost) : 0;
  return {
    itemCost,
    itemValue: amount || (itemCost && rate && itemCost * rate),
    reducedValue: orderCost && rate && (orderCost - processingFee) * rate,
    discount: order.discount?.[0]?.value || percent || Math.round(granted * 100) / 100,
    processingFee,
    orderCost,
    conversionRate: order.conversionRate || tokenPrice,
  };
}
