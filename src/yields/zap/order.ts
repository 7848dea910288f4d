import type { Payer } from '#/chains/evm/payer';
import type { loadChains } from '#/chains/load';
import type { VaultEntry, VaultToken } from '#/foundation/records/vaults';
import type { VaultAction } from './vaultToken';

/** A deposit or a withdrawal, fixed when the user goes on to confirm it. */
export interface ZapOrder {
  entry: VaultEntry;
  token: VaultToken;
  vaultAction: VaultAction;
  /** In base units of the token, or of the vault's shares for a withdrawal. */
  decimalAmount: string;
}

/** The token for which the zapper needs an allowance. For a withdrawal that is the vault's share token. */
export const takenToken = ({ vaultAction, token, entry }: ZapOrder): string =>
  vaultAction === 'deposit' ? token.id : entry.vault.id;

export const zapperOf = ({ entry }: ZapOrder): string => entry.vault.zapper?.id ?? '';

type Chains = Awaited<ReturnType<typeof loadChains>>;

/** A contract call for an order, signed by one wallet. */
export type Zap<Result = { receipt?: object }> = (
  order: ZapOrder,
  contractSigned: Payer['contractSigned'],
  chains: Chains,
) => Promise<Result>;
