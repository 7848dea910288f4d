/*
 * Turns the USD figures of an order into the money rows of its summary: an optional discount, the
 * amount without fees, the fees and the total. Costs stay in USD until a row is built, where they
 * are divided by the token's rate or multiplied by the rate of the display currency. The amount
 * and the fees add up to the total, so a change to one of them has to keep that sum. An amount
 * that isn't known yet gives a placeholder instead of a number.
 */
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { unknown, worthText } from '#/foundation/format/worth';
import type { CurData } from '#/foundation/types';
import { coinPictures } from '#/ui/lists/coinPictures';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import type { Figures } from '../lib/figures';
import { drawn, type RowStyle } from './itemRows';

export interface Bill {
  /**
   * Read here as USD. The order cost already contains the processing fee.
   */
  figures: Figures;
  /** USD; undefined while it is unknown. */
  networkFee: number | undefined;
  /** Upper case; USD while none is known. */
  symbol: string;
  logo: string | undefined;
  chainIcon: string | undefined;
  /**
   * Its rate is the price of one dollar in the display currency, so USD amounts are multiplied by
   * it.
   */
  cur: CurData;
  /** The order has been paid. */
  isPaid: boolean;
}

/** Rows for the discount, the costs and the total. */
export function moneyRows(bill: Bill, style: RowStyle): readonly listButtonObj[] {
  const { figures, networkFee, symbol, cur, isPaid } = bill;
  const { discount, orderCost, processingFee, conversionRate } = figures;
  const { langText, colors } = style;
  // The processing fee moves from the amount row to this one. With a cost of 20, a processing fee
  // of 1 and a network fee of 0.5, the rows show 19 and 1.5, and the total is 20.5.
  const fees = networkFee === undefined ? undefined : processingFee + networkFee;
  // A network fee of 0 still gives a total, while an undefined one doesn't. Without an order cost,
  // or with a cost of 0, the total is unknown, too.
  const total = orderCost && networkFee !== undefined ? orderCost + networkFee : undefined;
  const coin = coinPictures(bill.logo, bill.chainIcon, colors);
  /** The amount in the token, with its value in the display currency below. */
  const amounts = (usd: number | undefined): listButtonObj => ({
    t3: usd === undefined || !conversionRate ? unknown : `${symbol} ${numAdj.c(usd / conversionRate)}`,
    t4: worthText(usd, cur),
  });
  return [
    ...(discount
      ? [
          {
            ...drawn(ImageUri.percentIcon, style),
            t1: langText.Discount,
            t2: langText.Applied,
            t3: `${discount}% OFF`,
            t4: langText.Included,
          },
        ]
      : []),
    {
      ...coin,
      ...(isPaid ? { t1: langText.Amount } : { t1: langText.Payment, t2: langText.Amount }),
      ...amounts(orderCost && orderCost - processingFee),
    },
    {
      ...coin,
      t1: langText.Fees,
      t2: langText.service_network,
      ...amounts(orderCost && fees),
    },
    {
      t1: langText.Total,
      t2: langText.delivery_timing,
      t3: total === undefined ? unknown : `${cur.iso} ${numAdj.c(total * cur.rate)}`,
      t3Large: true,
      t4: langText.within_24_hours,
      borderTop: true,
    },
  ];
}
