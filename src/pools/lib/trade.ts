/** Rules for buying and selling gold and silver: quotes, and checks of the amount. */
import { countDecimals } from '#/foundation/display';
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import { fromCoin, toCoin } from '#/foundation/format/units';
import type { CommodityPool, PoolToken } from '#/foundation/records/pools';

export const fendoxMinUSD = 10;

export type Side = 'buy' | 'sell';

export interface Sides {
  /** The token that leaves the wallet, and the one that it gets. */
  from: PoolToken;
  to: PoolToken;
  /** Dollars per gram, as decimal text. */
  rate: string;
}

export function sidesOf(pool: CommodityPool, side: Side): Sides {
  const { commodityTokenDetails: metal, stableTokenDetails: stable, buyRate, sellRate } = pool;
  return side === 'buy'
    ? { from: stable, to: metal, rate: numAdj.str(buyRate || 0) }
    : { from: metal, to: stable, rate: numAdj.str(sellRate || 0) };
}

const typed = (amount: string): Decimal => new Decimal(amount || NaN);

/** The amount received after the pool's fee, in coin units; "0" if the amount is not a number. */
export function quoteOf(pool: CommodityPool, side: Side, amount: string): string {
  const fee = new Decimal(toCoin(pool.tradeFee, 8)).div(100);
  const net = typed(amount).times(new Decimal(1).minus(fee));
  const { rate } = sidesOf(pool, side);
  const quote = side === 'buy' ? net.div(rate) : net.times(rate);
  return quote.isNaN() ? '0' : quote.toFixed();
}

/**
 * Whether a positive amount is below the minimum ('amount') or above the balance ('balance'). One stablecoin counts as
 * one dollar.
 */
export function shortage(pool: CommodityPool, side: Side, amount: string): 'amount' | 'balance' | undefined {
  const value = typed(amount);
  if (!value.gt(0)) return undefined;
  if (side === 'buy' && value.lt(fendoxMinUSD)) return 'amount';
  const { balance } = sidesOf(pool, side).from;
  return balance !== undefined && value.gt(balance) ? 'balance' : undefined;
}

/** Error message for an amount that can't be traded; undefined if it can. */
export function refusalOf({ balance, decimals = 18 }: PoolToken, amount: string): string | undefined {
  const value = typed(amount);
  if (!value.gt(0)) return 'Please enter valid amount';
  if (balance === undefined) return 'Token has no balance';
  if (value.gt(balance)) return 'Amount greater than balance';
  // Trailing zeros don't count as decimals.
  if (countDecimals(value.toFixed()) > decimals) return `Invalid decimal part. Max allowed decimals ${decimals}`;
  return undefined;
}

/** The amount that a trade is expected to bring, in base units. The pool applies the slippage tolerance to it. */
export function expectedUnits(pool: CommodityPool, side: Side, units: string): string {
  const { from, to } = sidesOf(pool, side);
  return fromCoin(quoteOf(pool, side, toCoin(units, from.decimals)), to.decimals);
}
