import type { CurData } from '../types';
import { numAdj } from './numbers';

/** Shown instead of an unknown figure. */
export const unknown = '...';

/** USD in the display currency: "$82.4". An unknown sum or rate gives "...", not 0. */
export const worthText = (
  usd: number | undefined,
  { sign, rate }: Pick<CurData, 'sign' | 'rate'>,
  write: (sum: number) => string = (sum) => numAdj.c(sum),
): string => (usd === undefined || !rate ? unknown : sign + write(usd * rate));
