import { useEffect } from 'react';
import { areTokensLoaded } from '#/foundation/services/useUserToken';
import { useAppSelector } from '#/foundation/store/hooks';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { getAllUserTokensCache, getAssetsEnabled } from '../balances/loads';

/**
 * Keeps the figures under a banner fresh: those of all wallets whenever the screen comes to the front, those of a single
 * wallet only when they are missing, for its screens load them when they need them. Gives the way to load them at will.
 */
export function useBalanceRefresh(isAllWallets: boolean): () => Promise<unknown> {
  const focused = useFocused();
  const walletId = useAppSelector(({ userWallet }) => userWallet.currentWalletId);
  const addresses = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressDerivations);
  const tokensLoaded = useAppSelector(areTokensLoaded);
  const refresh = isAllWallets ? getAllUserTokensCache : getAssetsEnabled;

  const isDue = focused && walletId !== null && (isAllWallets || !tokensLoaded);
  useEffect(() => {
    if (isDue) void refresh();
  }, [isDue, refresh, walletId, addresses]);
  return () => refresh();
}
