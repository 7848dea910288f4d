/** Names and states of vaults. */
import type { AllVaults, Vault, VaultEntry, VaultTokenRecord } from '#/foundation/records/vaults';

/** The deposit token; for a dual-sided vault, the first of its two. */
export const tokenOf = ({ strategy }: Vault): VaultTokenRecord | undefined =>
  strategy.underlyingToken ?? strategy.lpToken0;

/** "🟢 USDT". Pass `symbol` where a chain uses another one than the token's own. */
export function labelOf(vault: Vault, symbol = tokenOf(vault)?.symbol): string {
  const { lpToken1 } = vault.strategy;
  return `${vault.paused ? '🟡' : '🟢'} ${symbol ?? ''}${lpToken1 ? `-${lpToken1.symbol}` : ''}`;
}

export const roiOf = ({ vaultROI }: VaultEntry['trade']): number => Number(vaultROI) || 0;

export type VaultStatus = 'Retired' | 'Paused' | 'Pending' | 'Active';

/** The status that users see. Only an active vault takes deposits. */
export function statusOf({ vault, trade }: VaultEntry): VaultStatus {
  if (vault.paused) return 'Retired';
  if (!(roiOf(trade) > 0)) return 'Paused';
  return vault.zapper?.id ? 'Active' : 'Pending';
}

/** All vaults, sorted by chain id, since objects sort numeric keys. */
export const entriesOf = (allVaults: AllVaults): VaultEntry[] =>
  Object.values(allVaults).flatMap((entries) => Object.values(entries));
