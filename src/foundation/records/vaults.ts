export interface VaultTokenRecord {
  /** Contract address */
  id: string;
  decimals: number;
  name: string;
  symbol: string;
}

/** Fees in basis points. The last two are those of dual-sided strategies, the three before of single-asset ones. */
export interface VaultStrategy {
  govFee: number | string;
  totalFee: number | string;
  poolId: number | string;
  router: string;
  underlyingToken?: VaultTokenRecord;
  chefId?: number | string;
  rewardToken?: VaultTokenRecord;
  lpToken0?: VaultTokenRecord;
  lpToken1?: VaultTokenRecord;
}

export type VaultSource = 'legacy' | 'new';

export interface Vault {
  __typename: 'VaultStargate' | 'VaultDualsided';
  /** The vault's contract, which is also the token of its shares. */
  id: string;
  want: VaultTokenRecord;
  paused: boolean;
  /** Price per share, scaled by the underlying token's decimals. */
  pps: string;
  totalValueLocked?: string;
  strategy: VaultStrategy;
  zapper?: { id: string };
  /** The subgraph that lists it. */
  source: VaultSource;
}

/** Returns and fees are fractions. */
export interface VaultTrade {
  performanceFee: number;
  lpTokenPrice: number;
  totalValue: number;
  tradingAPY: number;
  rewardAPR: number;
  vaultROI: number;
  chainId: number;
  vaultId: string;
  getReserves?: readonly number[];
}

export interface VaultEntry {
  vault: Vault;
  trade: VaultTrade;
}

/** By chain id, then by vault id. */
export type AllVaults = Readonly<Record<string, Readonly<Record<string, VaultEntry>>>>;

/** The token of the deposit or withdrawal being prepared. */
export interface VaultToken extends VaultTokenRecord {
  /** The EVM address of the wallet that holds it. */
  owner: string;
  balanceWei: string;
  price: number;
}
