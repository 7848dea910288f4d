import { numAdj } from '#/foundation/format/numbers';
import type { CurData } from '#/foundation/types';

/** An amount of USD in the display currency; nothing as long as one of them isn't known. */
export function balanceText(usd: number | undefined, { sign, rate }: Omit<CurData, 'iso'>): string | undefined {
  if (usd === undefined || !rate) return undefined;
  const text = sign + numAdj.c(usd * rate, 5);
  return text.includes('.') || text.length >= 5 ? text : `${text}.00`;
}
