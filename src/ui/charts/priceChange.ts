import { numAdj } from '#/foundation/format/numbers';

export interface PriceChange {
  /** "+20%" */
  text: string;
  isFall: boolean;
}

/** The change since the first price, in percent of today's value. Prices are in USD, oldest first. */
export function priceChange(worth: number, prices: readonly number[]): PriceChange {
  const first = prices[0] || worth;
  const percent = numAdj.r(((worth - first) / (worth || 1)) * 100, 2);
  return { text: `${percent > 0 ? '+' : ''}${numAdj.str(percent)}%`, isFall: percent < 0 };
}
