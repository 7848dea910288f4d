/** What a purchase costs, as it is shown. What is paid comes from `payableAmount`. */
import type { KestroOrder } from '#/foundation/records/store';

interface Bill {
  /** As the store priced it. Without one the rest serves, until it comes. */
  order?: Partial<KestroOrder>;
  /** USD; eSIMs only. */
  price?: number;
  /** In the recipient's currency. */
  amount?: number;
  /** Units of that currency for one US dollar; nothing while it is not known. */
  rate?: number;
  /** The item's own discount. */
  percent?: number;
  /** USD for one unit of the token that pays. */
  tokenPrice?: number;
}

/** USD, unless it says otherwise. Nothing where nobody can tell yet. */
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
  /** For one unit of the token that pays. */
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
