import { numAdj } from '#/foundation/format/numbers';
import type { CurData } from '#/foundation/types';

/**
 * In the display currency. The price, in USD, is undefined until it has been looked up: what is not known yet is not 0.
 */
export const worthText = (
  amount: string | number,
  price: number | undefined,
  { sign, rate }: Pick<CurData, 'sign' | 'rate'>,
): string => (price === undefined || !rate ? '...' : `${sign}${numAdj.c(Number(amount) * price * rate)}`);
