import { worthText } from '#/foundation/format/worth';
import { useCur } from '#/foundation/services/useCur';

/** Writes a sum of USD in the display currency: "$ 82.4". */
export function useMoney(): (usd: number) => string {
  const { curSign, curRate } = useCur();
  return (usd) => worthText(usd, { sign: `${curSign} `, rate: curRate });
}
