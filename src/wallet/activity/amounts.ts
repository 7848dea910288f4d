import { numAdj } from '#/foundation/format/numbers';
import type { CurData } from '#/foundation/types';

/** Every digit, with a comma between groups of three: a receipt says what was paid, not about how much. */
export function exactAmount(amount: string | number): string {
  const [whole = '', decimals] = numAdj.str(amount).split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',');
  return decimals ? `${grouped}.${decimals}` : grouped;
}

/**
 * In the display currency. The price, in USD, is undefined until it has been looked up: what is not known yet is not 0.
 */
export const worthText = (
  amount: string | number,
  price: number | undefined,
  { sign, rate }: Pick<CurData, 'sign' | 'rate'>,
): string => (price === undefined || !rate ? '...' : `${sign}${numAdj.c(Number(amount) * price * rate)}`);
