/** A wallet's holdings in the vaults. */
import { Decimal } from '#/foundation/format/decimal';
import { toCoin } from '#/foundation/format/units';
import type { AllVaults, VaultEntry } from '#/foundation/records/vaults';
import { entriesOf, roiOf, tokenOf } from './vaults';

/** Shares in base units, by vault id. */
export type Shares = Readonly<Record<string, string>>;

export interface HeldVault {
  entry: VaultEntry;
  /** USD */
  value: Decimal;
}

/**
 * The vaults in which the wallet has shares. If one is listed on several chains, it is taken from the
 * chain with the highest locked value, where it is deployed.
 */
export function heldEntries(allVaults: AllVaults, shares: Shares): VaultEntry[] {
  const entries = entriesOf(allVaults).sort((one, other) => other.trade.totalValue - one.trade.totalValue);
  return Object.keys(shares).flatMap((id) => entries.find(({ vault }) => vault.id === id) ?? []);
}

/** True if the figures of all vaults in which the wallet has shares are loaded. */
export function areListed(allVaults: AllVaults, shares: Shares): boolean {
  const listed = entriesOf(allVaults).map(({ vault }) => vault.id);
  return Object.entries(shares).every(([id, units]) => listed.includes(id) || BigInt(units) === 0n);
}

/** Calculates the value of the holdings. A token without a price counts as one dollar, as these are stablecoins. */
export const valued = (
  entries: readonly VaultEntry[],
  shares: Shares,
  prices: Readonly<Record<string, number>>,
): HeldVault[] =>
  entries.flatMap((entry) => {
    const { vault, trade } = entry;
    const units = shares[vault.id] ?? '0';
    const price = prices[tokenOf(vault)?.symbol.toUpperCase() ?? ''] ?? 1;
    const value = new Decimal(toCoin(units, vault.want.decimals)).times(trade.lpTokenPrice || 0).times(price);
    return BigInt(units) > 0n ? { entry, value } : [];
  });

/** Total value in USD, and the average return weighted by value. */
export function portfolioOf(held: readonly HeldVault[]): { total: number; averageROI: number } {
  const total = held.reduce((sum, { value }) => sum.plus(value), new Decimal(0));
  const weighted = held.reduce((sum, { entry, value }) => sum.plus(value.times(roiOf(entry.trade))), new Decimal(0));
  return { total: total.toNumber(), averageROI: total.gt(0) ? weighted.div(total).toNumber() : 0 };
}
