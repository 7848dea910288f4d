/** For tests: a pool of gold, as the backend lists it. */
import type { CommodityPool, PoolToken } from '#/foundation/records/pools';

/**
 * Has no `decimals` unless `more` sets them, as the USDT below does.
 */
export const poolToken = (symbol: string, more: Partial<PoolToken> = {}): PoolToken => ({
  id: '12',
  name: symbol,
  address: `0x${symbol}`,
  symbol,
  ...more,
});

/**
 * With 8 decimals the fee is 0.5, which `quoteOf` takes as 0.5 percent.
 */
export const goldPool = (more: Partial<CommodityPool> = {}): CommodityPool => ({
  id: 1,
  buyRate: 80,
  sellRate: 78,
  tradeFee: 50_000_000,
  price: 100,
  contract: '0xpool',
  type: 'CHAINLINK',
  commodityTokenDetails: poolToken('AUG'),
  stableTokenDetails: poolToken('USDT', { decimals: 6 }),
  ...more,
});
