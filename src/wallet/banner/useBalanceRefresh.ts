import { areTokensLoaded } from '#/foundation/services/useUserToken';
import { useAppSelector } from '#/foundation/store/hooks';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { getAllUserTokensCache, getAssetsEnabled } from '../balances/loads';

/**
 * Keeps the banner's balances fresh. Those of all wallets are loaded whenever the screen comes to the front; those of a
 * single wallet only when missing, as its screens load them themselves. Returns a function that loads them on demand.
 */
export function useBalanceRefresh(isAllWallets: boolean): () => Promise<unknown> {
  const walletId = useAppSelector(({ userWallet }) => userWallet.currentWalletId);
  const addresses = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressDerivations);
  const tokensLoaded = useAppSelector(areTokensLoaded);
  const refresh = isAllWallets ? getAllUserTokensCache : getAssetsEnabled;

  const isDue = walletId !== null && (isAllWallets || !tokensLoaded);
  const question = isDue ? JSON.stringify([isAllWallets, walletId, addresses]) : undefined;
  useVisitAnswer(question, async () => (await refresh()) || undefined);
  return () => refresh();
}
