import { numAdj } from '#/foundation/format/numbers';
import { parseDecimalInput } from '#/foundation/inputs';

/** The converter's two fields. */
export type Side = 'coin' | 'currency';

const digits = 6;

/** Converts a typed amount for the other field. Without a price or an amount, returns "0". */
export function converted(typed: string, side: Side, price: number): string {
  const amount = parseDecimalInput(typed) ?? 0;
  if (!price || !amount) return '0';
  return numAdj.str(numAdj.r(side === 'coin' ? amount * price : amount / price, digits));
}
