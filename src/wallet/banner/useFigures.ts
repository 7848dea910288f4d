import { useMemo } from 'react';
import { walletBalanceChangePer } from '#/foundation/rules/tokens';
import { useAppSelector } from '#/foundation/store/hooks';
import { useInFront } from '#/ui/navigation/useInFront';
import { totalWorth } from '../balances/held';

/** What the current wallet is worth (USD), or all wallets are, and the change of a day in percent. */
export function useFigures(isAllWallets: boolean): { total: number | undefined; change: number } {
  const current = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  const entries = useAppSelector(({ wallet }) => wallet.allWallets);
  const known = useAppSelector(({ userToken }) => userToken.allUserTokens.allWalletsWorthInUsd);
  const activeTokensData = useInFront(useAppSelector(({ userToken }) => userToken.activeToken));
  const wallets = useMemo(() => {
    if (isAllWallets) return entries.map(({ walletDetail }) => walletDetail);
    return current ? [current] : [];
  }, [isAllWallets, entries, current]);

  const change = useMemo(
    () => walletBalanceChangePer({ walletIds: wallets.map(({ id }) => String(id)), activeTokensData }),
    [wallets, activeTokensData],
  );
  return { total: totalWorth(wallets) ?? (isAllWallets ? known : undefined), change };
}
