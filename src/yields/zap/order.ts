import type { Payer } from '#/chains/evm/payer';
import type { loadChains } from '#/chains/load';
import type { VaultEntry, VaultToken } from '#/foundation/records/vaults';
import type { VaultAction } from './vaultToken';

/** A deposit or a withdrawal, as it stood on the screen when the user went on to confirm it. */
export interface ZapOrder {
  entry: VaultEntry;
  token: VaultToken;
  vaultAction: VaultAction;
  /** Base units of the token; of a withdrawal, shares. */
  decimalAmount: string;
}

/** What the zapper takes, by the user's leave: for a withdrawal the vault's own token, which are its shares. */
export const takenToken = ({ vaultAction, token, entry }: ZapOrder): string =>
  vaultAction === 'deposit' ? token.id : entry.vault.id;

export const zapperOf = ({ entry }: ZapOrder): string => entry.vault.zapper?.id ?? '';

type Chains = Awaited<ReturnType<typeof loadChains>>;

/** The history doesn't list deposits and withdrawals, and the screens show no fee for them. */
export const writeOptions = { purpose: 'none', mostFee: 'not shown' } as const;

/** A step of an order, done with contracts that sign for one wallet. */
export type Zap<Result = { receipt?: object }> = (
  order: ZapOrder,
  contractSigned: Payer['contractSigned'],
  chains: Chains,
) => Promise<Result>;
