/*
 * Checks the return calculations for both kinds of vaults with hand-made contract reads and
 * prices. The base data gives round results, and the other cases replace single inputs to reach
 * missing data and divisions by zero.
 */
import { expect, test } from 'vitest';
import { biswapTradeData, stargateTradeData } from './metrics';
import { vault } from './testVault';

/**
 * The balance times the token price of 1.02 is about 5,237,750 dollars, chosen so that the yearly
 * rate comes out at 0.1.
 */
const reads = {
  balance: 5_135_049_019_608n,
  totalLiquidity: 250_000_000_000n,
  perBlock: 10n ** 18n,
  totalAllocPoint: 1000n,
  allocPoint: 100n,
};
const prices = { USDT: 1, stg: 0.5 };

test('the return of a single-asset vault, after the fee', () => {
  // Chain 56 has 28,700 blocks a day: 0.5 × 0.1 × 1 × 28,700 = 1,435 dollars a day, or 523,775 a
  // year.
  const trade = stargateTradeData(vault, 56, reads, prices);
  expect(trade?.rewardAPR).toBeCloseTo(0.1, 6);
  // 0.1 compounded daily is about 0.10516; times the token price 1.02 and the 0.9 left after the
  // fee gives 0.09653.
  expect(trade?.vaultROI).toBeCloseTo(0.09653, 5);
  expect(trade).toMatchObject({ totalValue: 250_000, lpTokenPrice: 1.02, performanceFee: 0.1 });
});

// Only vaultROI is checked, because rewardAPR is returned unfiltered: with nothing staked it is
// Infinity.
test.each([
  ['no price of the reward', reads, { USDT: 1 }],
  ['nothing staked', { ...reads, balance: 0n }, prices],
  ['no allocation points', { ...reads, totalAllocPoint: 0n }, prices],
  ['nothing read', { balance: 0n, totalLiquidity: 0n, perBlock: 0n, totalAllocPoint: 0n, allocPoint: 0n }, prices],
])('the return is 0, not infinite: %s', (_, read, priced) =>
  expect(stargateTradeData(vault, 56, read, priced)?.vaultROI).toBe(0),
);

// Without an underlying token the code falls back to lpToken0, so the fixture's lpToken0 must have
// no symbol either.
test('a vault without a known token has no figures', () => {
  const strategy = { ...vault.strategy, underlyingToken: undefined };
  expect(stargateTradeData({ ...vault, strategy }, 56, reads, prices)).toBeUndefined();
});

test('a dual-sided vault yields rewards and trading fees', () => {
  const pair = { reserveUSD: 1_000_000, dailyVolumeUSD: 100_000, bswPrice: 0.1 };
  const read = {
    balance: 50_000,
    totalSupply: 100_000,
    getReserves: [1, 2, 3],
    perBlock: 2,
    refPercent: 10_000,
    stakingPercent: 790_000,
    totalAllocPoint: 100,
    allocPoint: 5,
  };
  const trade = biswapTradeData(vault, 56, read, pair);
  // 0.8 of the rewards, of which a twentieth goes to this pool: 229.6 USD a day for 500,000 USD.
  expect(trade.rewardAPR).toBeCloseTo(0.167608, 6);
  // A fee of 0.1% on 100,000 is 100 dollars a day, 0.0001 of the reserve.
  expect(trade.tradingAPY).toBeCloseTo(1.0001 ** 365 - 1, 6);
  // The performance fee reduces the compounded rewards only; trading fees are added in full.
  expect(trade.vaultROI).toBeCloseTo(((1 + 0.167608 / 365) ** 365 - 1) * 0.9 + trade.tradingAPY, 6);
  // An unknown volume makes the whole sum NaN, so even the valid rewards are shown as 0.
  expect(biswapTradeData(vault, 56, read, { ...pair, dailyVolumeUSD: NaN }).vaultROI).toBe(0);
});
