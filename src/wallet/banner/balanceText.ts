import { numAdj } from '#/foundation/format/numbers';
import type { CurData } from '#/foundation/types';

/** Formats an amount in USD in the display currency; undefined while the amount or the rate is unknown. */
export function balanceText(usd: number | undefined, { sign, rate }: Omit<CurData, 'iso'>): string | undefined {
  if (usd === undefined || !rate) return undefined;
  const text = sign + numAdj.c(usd * rate, 5);
  return text.includes('.') || text.length >= 5 ? text : `${text}.00`;
}
