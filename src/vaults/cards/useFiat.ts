import { numAdj } from '#/foundation/format/numbers';
import { useCur } from '#/foundation/services/useCur';

/** Writes a sum of USD in the display currency: "$82.4". */
export function useFiat(): (usd: number, write?: (sum: number) => string) => string {
  const { curSign, curRate } = useCur();
  return (usd, write = numAdj.c) => (curRate ? curSign + write(usd * curRate) : '...');
}
