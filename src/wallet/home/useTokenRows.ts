/*
 * Turns the wallet's tokens or commodities into list rows in two memoized steps. The first
 * prepares a lazy row for each token, and the second picks those that pass the filters. A change
 * of chain or small therefore reuses rows that are already built, while a new currency rate, theme
 * or language replaces them all.
 */
import { useMemo } from 'react';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useUserToken } from '#/foundation/services/useUserToken';
import { useAppSelector } from '#/foundation/store/hooks';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { TokenButton } from '#/ui/lists/TokenButton';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { useInFront } from '#/ui/navigation/useInFront';
import { lazyRow } from '../lib/lazyRow';
import { listedTokens } from './holdings';

interface TokenRows {
  /** Commodities such as gold and silver instead of ordinary tokens. */
  isCommodity: boolean;
  /** A coin type; absent: all chains. */
  chain: number | undefined;
  /** Includes tokens without a balance. */
  small: boolean | undefined;
}

/** The current wallet's tokens as list rows. */
export function useTokenRows({ isCommodity, chain, small }: TokenRows): readonly listButtonObj[] {
  const { colors } = useTheme();
  const { langText } = useLang();
  const navigation = useScreenNavigation();
  const { allChainsServer } = useChain();
  const { curSign, curRate } = useCur();
  const { userTokenListActive, userCommodityListActive, showBalance, setSelectedToken } = useUserToken();
  // A missing wallet detail or total counts as empty too. Tokens without a balance are then listed
  // even when small is false.
  const isEmptyWallet = useAppSelector(({ userWallet }) => !userWallet.walletDetail?.totalBalance);
  const tokens = useInFront(isCommodity ? userCommodityListActive : userTokenListActive);

  const rowOf = useMemo(() => {
    // Selecting comes first, as the navigation call doesn't say which token to show.
    const action = (token: UserToken) => {
      setSelectedToken(token);
      Navigation.goToTokenDetail(navigation);
    };
    const disableCustom = fluent(`${langText.Token} ${langText.not_screened}`);
    // A row is built when one of its fields is first read, which can be after this render.
    // TokenButton is therefore handed the values from the hooks above.
    const shared = { colors, allChainsServer, curSign, curRate, showBalance, disableCustom, action };
    // The token objects themselves are the keys. listedTokens filters without copying them, so
    // each one it returns finds its row.
    const rows = new Map(tokens.map((token) => [token, lazyRow(() => TokenButton({ ...shared, token }))]));
    return (token: UserToken) => rows.get(token) ?? {};
  }, [tokens, colors, langText, navigation, allChainsServer, curSign, curRate, showBalance, setSelectedToken]);

  // Disabled tokens have a prepared row as well, but it is never picked here and so never built.
  return useMemo(
    () => listedTokens({ tokens, chain, small, isEmptyWallet }).map(rowOf),
    [tokens, chain, small, isEmptyWallet, rowOf],
  );
}
