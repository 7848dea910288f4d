import { CoinType } from '#/foundation/enums';
import { Decimal } from '#/foundation/format/decimal';
import type { UserToken } from '#/foundation/types';

type Coin = Pick<UserToken, 'symbol' | 'blockChain' | 'bal'>;

interface Fee {
  /** The fee of the chosen level, as it was shown. */
  chosen: string | undefined;
  /** The present fee. */
  now: string;
}

const margin = 1.1;

/**
 * The most of a native coin that can be sent, in coin units. More than the fee of the chosen level is kept back: gas
 * can get dearer before the transaction is mined, and rollups charge a fee of their own. A low or an old fee is less
 * than nodes ask for, so the present one counts as well.
 */
export function maxAmount({ symbol, blockChain, bal }: Coin, fee: Fee): string {
  const times = symbol !== 'ETH' ? margin : blockChain === CoinType.OPTIMISM ? 12 : 2.5;
  const kept = Decimal.max(new Decimal(fee.chosen ?? '').times(times), new Decimal(fee.now).times(margin));
  return new Decimal(bal ?? '').minus(kept).toFixed();
}

/** The wallet holds less than is to be sent. */
export class NotEnoughError extends Error {
  constructor() {
    super('Not enough balance');
  }
}

/** An amount in base units. Throws when the text is no amount: that must never become 0. */
export function baseUnits(amount: string, decimals: number): bigint {
  const units = new Decimal(amount).shiftedBy(decimals).integerValue(Decimal.ROUND_HALF_UP);
  if (!units.isFinite()) throw new Error('There is no amount to send');
  if (units.isNegative() && !units.isZero()) throw new NotEnoughError();
  return BigInt(units.toFixed());
}
