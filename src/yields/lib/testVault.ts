/** For tests: a vault for USDT on BNB Smart Chain that yields 9.65 % a year. */
import type { Vault, VaultEntry, VaultToken } from '#/foundation/records/vaults';

const usdt = { id: '0xusdt', decimals: 18, name: 'Tether USD', symbol: 'USDT' };

/**
 * Shares have 6 decimals while the deposit token has 18, so a test that mixes up the two is off by
 * a factor of 10^12.
 */
export const vault: Vault = {
  __typename: 'VaultStargate',
  id: '0xvault',
  want: { id: '0xpool', decimals: 6, name: 'USDT LP', symbol: 'S*USDT' },
  paused: false,
  pps: '1020000000000000000',
  strategy: { underlyingToken: usdt, govFee: '300', totalFee: '1000', chefId: '0', poolId: '2', router: '0xrouter' },
  zapper: { id: '0xzapper' },
  source: 'legacy',
};

/**
 * `trade` is spread last, so its values win over the defaults. `vaultId` follows an id given in
 * `more`, which keeps both halves of the entry in step.
 */
export const entryWith = (trade: Partial<VaultEntry['trade']> = {}, more: Partial<Vault> = {}): VaultEntry => ({
  vault: { ...vault, ...more },
  trade: {
    performanceFee: 0.1,
    lpTokenPrice: 1,
    totalValue: 250_000,
    tradingAPY: 0,
    rewardAPR: 0.1,
    vaultROI: 0.1,
    chainId: 56,
    vaultId: more.id ?? vault.id,
    ...trade,
  },
});

/**
 * The balance is 12.3456789 USDT.
 */
export const vaultToken: VaultToken = { ...usdt, owner: '0xowner', balanceWei: '12345678900000000000', price: 1 };
