import type { VaultToken } from '#/foundation/records/vaults';
import { useAppSelector } from '#/foundation/store/hooks';
import { useOutcomes } from '#/send/useOutcomes';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { useOmbreloData } from '../state/useOmbreloData';
import { vaultTokenFor, type VaultAction } from './vaultToken';

/**
 * The token to deposit into the selected vault, or to withdraw from it, with the current wallet's balance. Undefined
 * until that is known.
 */
export function useVaultToken(vaultAction: VaultAction): VaultToken | undefined {
  const { selectedVault: entry, vaultToken } = useOmbreloData();
  const owner = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM);
  const read = async (): Promise<VaultToken | undefined> => {
    const { vault, trade } = entry;
    if (!vault || !trade || !owner) return undefined;
    try {
      return await vaultTokenFor({ vault, trade }, vaultAction, { price: vaultToken.price ?? 0, owner });
    } catch (error) {
      console.debug('A balance could not be read', error);
      return undefined;
    }
  };
  const question = entry.vault && owner && [owner, entry.vault.id, vaultAction].join(' ');
  const { answer, load } = useVisitAnswer(question, read, { keepsFormer: true });
  useOutcomes(() => void load());
  // The vault's screen has just read the balance: use that one first.
  const isRead = (token: typeof vaultToken): token is VaultToken => token.owner !== undefined && token.owner === owner;
  return answer ?? (isRead(vaultToken) ? vaultToken : undefined);
}
