import { useMemo } from 'react';
import { STATUS_APPROVED } from '#/foundation/constants';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import type { CryptoInsightCoin } from '#/foundation/types';
import { useTheme } from '#/ui/atoms/useTheme';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { AssetListButtonMapper } from './AssetListButtonMapper';

/** Coins as rows of a list, or one row that says why there are none. */
export function useCoinRows(
  coins: readonly CryptoInsightCoin[] | undefined,
  hasFailed: boolean,
): readonly listButtonObj[] {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const navigation = useScreenNavigation();
  return useMemo(() => {
    if (!coins) return [{ t2: hasFailed ? langText.Unavailable : `${langText.Loading}...` }];
    if (coins.length === 0) return [{ t2: langText.no_tokens_found }];
    const shared = { curSign, curRate, colors, langText, navigation };
    const firstHalal = coins.find(({ status }) => status === STATUS_APPROVED);
    return coins.map((coin) =>
      // The guided tour points at it.
      AssetListButtonMapper({ ...shared, coin, testId: coin === firstHalal ? 'halal_token' : undefined }),
    );
  }, [coins, hasFailed, curSign, curRate, colors, langText, navigation]);
}
