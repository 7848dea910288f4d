/** The arithmetic of a deposit into a vault of two coins. */
import { Decimal } from '#/foundation/format/decimal';

interface Quote {
  /** Of the deposit, in base units. */
  units: string;
  /** What the pair holds of the coin that is paid in, and of the other one. */
  reserves: readonly [own: number, other: number];
  /** What half of the deposit would bring of the other coin. */
  out: bigint;
}

export const half = (units: string): bigint => (BigInt(units) + 1n) / 2n;

/** The part of a deposit that has to be swapped, so that both coins are there as the pair holds them; base units. */
export function swapShare({ units, reserves: [own, other], out }: Quote): bigint {
  const rate = new Decimal(String(out)).div(String(half(units)));
  const share = new Decimal(other).div(rate.times(own).plus(other));
  const swapped = share.times(units).integerValue(Decimal.ROUND_HALF_UP);
  return swapped.isFinite() ? BigInt(swapped.toFixed()) : 0n;
}
