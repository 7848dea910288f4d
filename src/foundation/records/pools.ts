import type { SwapOption } from '../enums';

export interface PoolToken {
  id: number | string;
  name: string;
  unit?: string;
  logoURI?: string;
  decimals?: number;
  address: string;
  isMoonPayEnabled?: boolean;
  symbol: string;
  /** Added on the phone: the wallet's balance in coins. */
  balance?: string;
  amount?: number;
}

export interface CommodityPool {
  id: number | string;
  buyRate: number;
  sellRate: number;
  /** Percent, times 10^8. */
  tradeFee: number;
  /** USD */
  price?: number;
  contract: string;
  type: SwapOption;
  buyGraph?: readonly number[];
  sellGraph?: readonly number[];
  name?: string;
  commodityTokenDetails: PoolToken;
  stableTokenDetails: PoolToken;
}

/** The pools of one commodity token. */
export interface CommodityPoolGroup {
  total: number;
  pools: readonly CommodityPool[];
}
