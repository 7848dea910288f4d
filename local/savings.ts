import type { Chain } from './chain.ts';

/**
 * What the phrase "abandon" (eleven times) "about" holds, by chain id: an import finds coins on addresses that are not
 * the ones it would take by itself.
 */
const savings: Readonly<Record<number, readonly [address: string, units: bigint]>> = {
  // Legacy.
  0: ['1LqBGSKuX5yYUonjxT5qGfpUsXKYYWeabA', 4_200_000n],
  // Account 3.
  1: ['0xF3f50213C1d2e255e4B2bAD430F8A38EEF8D718E', 1_850_000_000_000_000_000n],
  // m/44'/501'/0'
  101: ['GjJyeC1r2RgkuoCWMyPYkCWSGSGLcz266EaAkLA27AhL', 32_500_000_000n],
};

/** A chain that has just started, with what was saved on it. */
export async function withSavings<Started extends Chain>(chainId: number, start: Promise<Started>): Promise<Started> {
  const chain = await start;
  const saved = savings[chainId];
  if (saved) await chain.give(...saved);
  return chain;
}
