/** How vaults are called, and what can be done with them. */
import type { AllVaults, Vault, VaultEntry, VaultTokenRecord } from '#/foundation/records/vaults';

/** What people put in; of a dual-sided vault, the first of its two coins. */
export const tokenOf = ({ strategy }: Vault): VaultTokenRecord | undefined =>
  strategy.underlyingToken ?? strategy.lpToken0;

/** "🟢 USDT". The symbol may be another than the token's own. */
export function labelOf(vault: Vault, symbol = tokenOf(vault)?.symbol): string {
  const { lpToken1 } = vault.strategy;
  return `${vault.paused ? '🟡' : '🟢'} ${symbol ?? ''}${lpToken1 ? `-${lpToken1.symbol}` : ''}`;
}

export const roiOf = ({ vaultROI }: VaultEntry['trade']): number => Number(vaultROI) || 0;

export type VaultStatus = 'Retired' | 'Paused' | 'Pending' | 'Active';

/** Only an active vault takes deposits. */
export function statusOf({ vault, trade }: VaultEntry): VaultStatus {
  if (vault.paused) return 'Retired';
  if (!(roiOf(trade) > 0)) return 'Paused';
  return vault.zapper?.id ? 'Active' : 'Pending';
}

/** All vaults, by the ids of their chains: that is how records keep their numbers. */
export const entriesOf = (allVaults: AllVaults): VaultEntry[] =>
  Object.values(allVaults).flatMap((entries) => Object.values(entries));
