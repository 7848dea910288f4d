/*
 * Builds the rows of the payment screen from two sources that can differ for a moment: the typed
 * months, which change with each key press, and the last quote, which arrives later. The monthly
 * price comes from the quote, the expiration from the typed months, and the total from the caller.
 */
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { timeAdj } from '#/foundation/format/time';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { usePVcache } from '../data/usePVcache';
import { maxMonths, totalOf, typedMonths } from '../lib/quote';
import type { useMonths } from './useMonths';
import type { useQuote } from './useQuote';

interface Shown {
  portId: string;
  walletAddress: string;
  duration: ReturnType<typeof useMonths>;
  last: ReturnType<typeof useQuote>['last'];
  /** In coin units; undefined while unknown. */
  total: string | undefined;
  /** USD */
  price: number | undefined;
}

/** Rows for monthly price, duration, expiration and total. Empty before the first quote. */
export function usePayRows({ portId, walletAddress, duration, last, total, price }: Shown): readonly listButtonObj[] {
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { portfolioData } = usePVcache();
  // This return has to stay below the hooks, because React needs the same hooks in each render.
  if (!last) return [];
  const { monthly_subscription, subscription_validity, Duration, Default, Expiration, Total } = langText;
  const { symbol = '', name } = last.payTxs.token ?? {};
  const { inputValue, choose, type } = duration;
  const months = typedMonths(inputValue);
  const paid = portfolioData[walletAddress]?.portfolios[portId]?.paid ?? 0;
  // New months are added to the end of a running subscription, or to now if it has expired. With
  // 10 days left, 2 months end 10 days and two oneMon from now.
  const validity = Math.max(paid, timeAdj.now()) + months * timeAdj.oneMon;
  // An empty or unreadable input counts as 0 months, and then both totals show "_".
  const isKnown = total !== undefined && months > 0;
  // The quoted total is divided by the months of that same quote, not by the typed ones. A quote
  // of 30 for 3 months keeps showing 10 while the user types 6.
  return [
    {
      t1: monthly_subscription,
      t3: `${symbol} ${numAdj.c(Number(totalOf(last.payTxs)) / Number(last.months))}`,
      t4: name,
    },
    {
      t1: Duration,
      t2: fluent(`${Default} ${Duration}`),
      t2Underline: true,
      t2Action: () => choose('1'),
      borderTop: true,
      rInput: {
        inputValue,
        inputChangeText: type,
        keyboardType: 'number-pad',
        placeHolder: '0',
        leftIcon: ImageUri.minusIcon,
        lIconDisabled: months <= 1,
        // Goes through choose, so the quote's months change without the typing pause. The button
        // is disabled at 1, since settled ignores a 0.
        lIconAction: () => choose(String(months - 1)),
        rightIcon: ImageUri.addIcon,
        rIconDisabled: months >= maxMonths,
        rIconAction: () => choose(String(months + 1)),
      },
    },
    { t1: subscription_validity, t3: timeAdj.dayMonthYear(validity), t4: Expiration, borderTop: true },
    {
      t1: Total,
      t3: `${symbol} ${isKnown ? numAdj.c(total) : '_'}`,
      t3Size: 24,
      t4: `${curSign}${isKnown ? numAdj.c(Number(total) * (price ?? 0) * curRate) : '_'}`,
      borderTop: true,
    },
  ];
}
