import type { Chain } from './chain.ts';

/**
 * Coins of the phrase "abandon" (eleven times) "about", by chain id. They are on addresses other than the default ones,
 * so that an import has something to find.
 */
const savings: Readonly<Record<number, readonly [address: string, units: bigint]>> = {
  // Legacy.
  0: ['1LqBGSKuX5yYUonjxT5qGfpUsXKYYWeabA', 4_200_000n],
  // Account 3.
  1: ['0xF3f50213C1d2e255e4B2bAD430F8A38EEF8D718E', 1_850_000_000_000_000_000n],
  // m/44'/501'/0'
  101: ['GjJyeC1r2RgkuoCWMyPYkCWSGSGLcz266EaAkLA27AhL', 32_500_000_000n],
};

/** Adds these coins to a chain that has just started. */
export async function withSavings<Started extends Chain>(chainId: number, start: Promise<Started>): Promise<Started> {
  const chain = await start;
  const saved = savings[chainId];
  if (saved) await chain.give(...saved);
  return chain;
}
