import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import { toCoin } from '#/foundation/format/units';
import type { CurData, FeeLevels, UserToken } from '#/foundation/types';

export interface FeeOptionsObj {
  /** Fee token units, decimal text. */
  amount: string;
  /** Display currency, decimal text. */
  value: string;
  amountTxt: string;
  valueTxt: string;
}

export type FeeOptions = Record<FeeLevels, FeeOptionsObj>;

export const feeLevels: readonly FeeLevels[] = ['low', 'medium', 'high'];

/** In the smallest units of the fee token, at each level; "0" when unknown. */
export type Fees = Record<FeeLevels, string>;

/** Formats the fees for display. */
export function feeOptions(
  fees: Fees,
  { symbol, decimals, price = 0 }: UserToken,
  { sign, rate }: CurData,
): FeeOptions {
  const option = (level: FeeLevels): FeeOptionsObj => {
    const amount = toCoin(fees[level], decimals);
    const value = new Decimal(amount).times(price).times(rate).toFixed();
    return {
      amount,
      value,
      amountTxt: `${symbol.toUpperCase()} ${numAdj.c(amount)}`,
      valueTxt: sign + numAdj.c(value),
    };
  };
  return { low: option('low'), medium: option('medium'), high: option('high') };
}
