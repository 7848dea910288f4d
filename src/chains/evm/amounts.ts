import { CoinType } from '#/foundation/enums';
import { Decimal } from '#/foundation/format/decimal';
import type { UserToken } from '#/foundation/types';

type Coin = Pick<UserToken, 'symbol' | 'blockChain' | 'isNativeToken' | 'bal'>;

/**
 * Everything that can be sent, in coin units. A native coin keeps back more than the fee of the chosen level: its price
 * can rise before the transaction's turn comes, and rollups add a fee of their own.
 */
export function maxAmount({ symbol, blockChain, isNativeToken, bal }: Coin, feeAmount: string | undefined): string {
  if (!isNativeToken) return bal ?? '';
  const times = symbol !== 'ETH' ? 1.1 : blockChain === CoinType.OPTIMISM ? 12 : 2.5;
  return new Decimal(bal ?? '').minus(new Decimal(feeAmount ?? '').times(times)).toFixed();
}

/** The wallet does not hold what is to be sent. */
export class NotEnoughError extends Error {
  constructor() {
    super('Not enough balance');
  }
}

/** An amount as a transaction carries it. Throws for what is no amount: that must never become 0. */
export function baseUnits(amount: string, decimals: number): bigint {
  const units = new Decimal(amount).shiftedBy(decimals).integerValue(Decimal.ROUND_HALF_UP);
  if (!units.isFinite()) throw new Error('There is no amount to send');
  if (units.isNegative() && !units.isZero()) throw new NotEnoughError();
  return BigInt(units.toFixed());
}

export const sumOf = (parts: readonly { amount: string }[]): string =>
  parts.reduce((sum, { amount }) => sum.plus(amount), new Decimal(0)).toFixed();
