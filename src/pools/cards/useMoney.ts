/*
 * Binds `worthText` to the user's currency rate and sign, with a space after the sign.
 */
import { worthText } from '#/foundation/format/worth';
import { useCur } from '#/foundation/services/useCur';

/** Formats USD in the display currency: "$ 82.4". */
export function useMoney(): (usd: number) => string {
  const { curSign, curRate } = useCur();
  return (usd) => worthText(usd, { sign: `${curSign} `, rate: curRate });
}
