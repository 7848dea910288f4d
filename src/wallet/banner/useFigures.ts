/*
 * Gathers the wallets in question, one or all, and derives their total and their change from that
 * one list. The total is undefined unless it can be known; callers rely on this to tell an empty
 * wallet from one still loading.
 */
import { useMemo } from 'react';
import { walletBalanceChangePer } from '#/foundation/rules/tokens';
import { useAppSelector } from '#/foundation/store/hooks';
import { useInFront } from '#/ui/navigation/useInFront';
import { totalWorth } from '../balances/held';

/** The balance of the current wallet or of all wallets in USD, and its 24-hour change in percent. */
export function useFigures(isAllWallets: boolean): { total: number | undefined; change: number } {
  const current = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  const entries = useAppSelector(({ wallet }) => wallet.allWallets);
  const known = useAppSelector(({ userToken }) => userToken.allUserTokens.allWalletsWorthInUsd);
  const activeTokensData = useInFront(useAppSelector(({ userToken }) => userToken.activeToken));
  // The memo keeps the array stable, as the change below is recomputed whenever it is replaced.
  // Without a current wallet the list is empty, and its total is unknown.
  const wallets = useMemo(() => {
    if (isAllWallets) return entries.map(({ walletDetail }) => walletDetail);
    return current ? [current] : [];
  }, [isAllWallets, entries, current]);

  const change = useMemo(
    () => walletBalanceChangePer({ walletIds: wallets.map(({ id }) => String(id)), activeTokensData }),
    [wallets, activeTokensData],
  );
  // The stored total steps in only for all wallets, since it would be wrong for a single one. A
  // computed 0 is kept, because only a missing value falls through.
  return { total: totalWorth(wallets) ?? (isAllWallets ? known : undefined), change };
}
