/** Splits a deposit between the two coins of a dual-sided vault. */
import { Decimal } from '#/foundation/format/decimal';

interface Quote {
  /** The deposit, in base units. */
  units: string;
  /** The pair's reserves of the deposited coin and of the other one. */
  reserves: readonly [own: number, other: number];
  /** Quote: how much of the other coin half of the deposit buys. */
  out: bigint;
}

export const half = (units: string): bigint => (BigInt(units) + 1n) / 2n;

/** The part of a deposit to swap, so that both coins match the ratio of the pair; in base units. */
export function swapShare({ units, reserves: [own, other], out }: Quote): bigint {
  const rate = new Decimal(String(out)).div(String(half(units)));
  const share = new Decimal(other).div(rate.times(own).plus(other));
  const swapped = share.times(units).integerValue(Decimal.ROUND_HALF_UP);
  return swapped.isFinite() ? BigInt(swapped.toFixed()) : 0n;
}
