import { numAdj } from '#/foundation/format/numbers';
import { parseDecimalInput } from '#/foundation/inputs';

/** The converter's two fields. */
export type Side = 'coin' | 'currency';

const digits = 6;

/** What a typed amount is on the other side. Without a price, or an amount, that is nothing. */
export function converted(typed: string, side: Side, price: number): string {
  const amount = parseDecimalInput(typed) ?? 0;
  if (!price || !amount) return '0';
  return numAdj.str(numAdj.r(side === 'coin' ? amount * price : amount / price, digits));
}
