import type { CurData } from '../types';
import { numAdj } from './numbers';

/** Stands where a figure isn't known. */
export const unknown = '...';

/** A sum of USD in the display currency: "$82.4". While the sum or the rate is unknown it says so: that is not 0. */
export const worthText = (
  usd: number | undefined,
  { sign, rate }: Pick<CurData, 'sign' | 'rate'>,
  write: (sum: number) => string = (sum) => numAdj.c(sum),
): string => (usd === undefined || !rate ? unknown : sign + write(usd * rate));
