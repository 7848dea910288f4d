/** Calculates a vault's return (APR, APY) from contract data and prices. For display only: no payment depends on it. */
import { toCoin } from '#/foundation/format/units';
import type { Vault, VaultTrade } from '#/foundation/records/vaults';
import { SUPPORTED_CHAINS } from './chains';
import { priceIn, type Prices } from './prices';

/** Compounding periods in a year. */
const compoundPeriods = 365;
/** Trading fee of a pair, in percent. */
const swapFee = 0.1;

const compounded = (yearlyRate: number): number => (1 + yearlyRate / compoundPeriods) ** compoundPeriods - 1;

/** NaN and Infinity become 0: missing data must not look like an infinite return. */
const finite = (value: number): number => (Number.isFinite(value) ? value : 0);

export const rate = (basisPoints: number | string): number => Number(basisPoints) / 10_000;

/** Contract data of a single-asset vault; 0 for what can't be read. */
export interface StargateReads {
  /** Pool tokens staked in the chef contract, and the pool's liquidity in dollars; both with 6 decimals. */
  balance: bigint;
  totalLiquidity: bigint;
  /** Rewards per block for all pools, with 18 decimals. */
  perBlock: bigint;
  totalAllocPoint: bigint;
  allocPoint: bigint;
}

/** The figures of a single-asset vault. Undefined if its token isn't known. */
export function stargateTradeData(
  vault: Vault,
  chainId: number,
  reads: StargateReads,
  prices: Prices,
): VaultTrade | undefined {
  const { strategy, want, pps } = vault;
  const token = strategy.underlyingToken ?? strategy.lpToken0;
  if (!token?.symbol) return undefined;
  const share = finite(Number(reads.allocPoint) / Number(reads.totalAllocPoint));
  const daily =
    priceIn(prices, 'STG') * share * Number(toCoin(reads.perBlock)) * (SUPPORTED_CHAINS[chainId]?.blocks ?? 0);
  const lpTokenPrice = Number(toCoin(pps, (strategy.underlyingToken ?? want).decimals));
  const rewardAPR = (daily / (lpTokenPrice * (Number(reads.balance) / 1e6))) * 365;
  const performanceFee = rate(strategy.totalFee);
  return {
    performanceFee,
    lpTokenPrice,
    totalValue: priceIn(prices, token.symbol) * (Number(reads.totalLiquidity) / 1e6),
    tradingAPY: 0,
    rewardAPR,
    vaultROI: finite(lpTokenPrice * compounded(rewardAPR) * (1 - performanceFee)),
    chainId,
    vaultId: vault.id,
  };
}

/** Contract data of a dual-sided vault, in coins instead of base units. */
export interface BiswapReads {
  balance: number;
  totalSupply: number;
  getReserves: readonly number[];
  perBlock: number;
  refPercent: number;
  stakingPercent: number;
  totalAllocPoint: number;
  allocPoint: number;
}

/** A trading pair in the exchange's subgraph; amounts in USD. */
export interface PairSummary {
  reserveUSD: number;
  dailyVolumeUSD: number;
  bswPrice: number;
}

export function biswapTradeData(vault: Vault, chainId: number, reads: BiswapReads, pair: PairSummary): VaultTrade {
  const { reserveUSD, dailyVolumeUSD, bswPrice } = pair;
  const tradingAPY = (1 + ((swapFee / 100) * dailyVolumeUSD) / reserveUSD) ** compoundPeriods - 1;
  const share = (reads.refPercent / 1e6 + reads.stakingPercent / 1e6) * (reads.allocPoint / reads.totalAllocPoint);
  const daily = share * bswPrice * reads.perBlock * (SUPPORTED_CHAINS[chainId]?.blocks ?? 0);
  const lpTokenPrice = reserveUSD / reads.totalSupply;
  const rewardAPR = (365 * daily) / (lpTokenPrice * reads.balance);
  const performanceFee = rate(vault.strategy.totalFee);
  return {
    performanceFee,
    lpTokenPrice,
    totalValue: reserveUSD,
    tradingAPY,
    rewardAPR,
    vaultROI: finite(compounded(rewardAPR) * (1 - performanceFee) + tradingAPY),
    chainId,
    vaultId: vault.id,
    getReserves: reads.getReserves,
  };
}
