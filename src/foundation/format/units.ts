/** Converts between coins (decimal text) and a token's smallest units. Exact, as transactions are made from it. */
import { Decimal } from './decimal';
import { numAdj } from './numbers';

type Amount = number | string | bigint | null | undefined;

/** Digits and one point, cut to at most this many decimals. A sign is dropped. */
export function decimalAdj({ amount, decimals }: { amount: number | string; decimals: number }): string {
  return numAdj.decimalLimit(numAdj.str(amount).replace(/[^\d.]/g, ''), decimals);
}

/** Smallest units to coin units: "1500000" with 6 decimals is "1.5". */
export function toCoin(raw: Amount, decimals = 18): string {
  const coins = exact(raw).shiftedBy(-decimals);
  return decimalAdj({ amount: coins.toFixed(), decimals });
}

/** Coin units to smallest units: "1.5" with 6 decimals is "1500000". Cut typed amounts to the decimals first. */
export const fromCoin = (amount: Amount, decimals = 18): string =>
  exact(amount).shiftedBy(decimals).integerValue(Decimal.ROUND_HALF_UP).toFixed();

function exact(amount: Amount): Decimal {
  const value = new Decimal(String(amount || 0));
  return value.isFinite() ? value : new Decimal(0);
}
