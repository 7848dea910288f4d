import { numAdj } from '#/foundation/format/numbers';
import { useCur } from '#/foundation/services/useCur';

/** Writes a sum of USD in the display currency: "$ 82.4". */
export function useMoney(): (usd: number) => string {
  const { curSign, curRate } = useCur();
  return (usd) => (curRate ? `${curSign} ${numAdj.c(usd * curRate)}` : '...');
}
