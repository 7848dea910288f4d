/*
 * Gives a list its rows of coins, in the current language, currency and theme. The hooks are
 * called here once, and their values are shared by all rows.
 */
import { useMemo } from 'react';
import { STATUS_APPROVED } from '#/foundation/constants';
import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { rowsOf } from '../lib/rowsOf';
import { AssetListButtonMapper } from './AssetListButtonMapper';

interface CoinsShown {
  /**
   * Undefined while nothing is known yet, which is not the same as an empty list.
   */
  items: readonly CryptoInsightCoin[] | undefined;
  hasFailed: boolean;
}

/** Coins as rows of a list, or one row that says why there are none. */
export function useCoinRows({ items, hasFailed }: CoinsShown): readonly listButtonObj[] {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const navigation = useScreenNavigation();
  // Every value that a row uses is a dependency; one left out would leave old texts or prices in
  // the rows.
  return useMemo(() => {
    const shared = { curSign, curRate, colors, langText, navigation };
    // Compared by identity below, so further approved coins don't get the test id.
    const firstHalal = items?.find(({ status }) => status === STATUS_APPROVED);
    return rowsOf({ items, hasFailed, langText, none: langText.no_tokens_found }, (coin) =>
      // The guided tour points at this row.
      AssetListButtonMapper({ ...shared, coin, testId: coin === firstHalal ? 'halal_token' : undefined }),
    );
  }, [items, hasFailed, curSign, curRate, colors, langText, navigation]);
}
