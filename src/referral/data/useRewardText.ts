import { numAdj } from '#/foundation/format/numbers';
import { useCur } from '#/foundation/services/useCur';

/** Formats USD in the display currency, rounded: "36". An unknown amount is "_", not 0. */
export function useRewardText() {
  const { curSign, curRate } = useCur();
  const amount = (usd: number | undefined): string =>
    usd === undefined || !curRate ? '_' : numAdj.c(usd * curRate, 2);
  return {
    curSign,
    amount,
    /** The same with the currency's sign. */
    money: (usd: number | undefined): string => (amount(usd) === '_' ? '_' : `${curSign}${amount(usd)}`),
  };
}
