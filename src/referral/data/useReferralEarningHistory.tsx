/*
 * Loads the user's rewards page by page and returns them as a finished list element together with
 * the loading state and the filter popup. Each page that arrives is parsed and its tokens are
 * added to `seen`, which feeds the token filter. The chosen token and dates go back into the
 * request and into `resetAllParameters`, next to the login token and the staging flag. Currency,
 * chains and colours take no part in loading; they are applied when rewards become rows.
 */
import { useMemo, useState } from 'react';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useStaging } from '#/foundation/services/useStaging';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useTheme } from '#/ui/atoms/useTheme';
import { useHistoryFilters } from '#/ui/dialogs/useHistoryFilters';
import { MainList } from '#/ui/lists/MainList';
import { tokenKey, type FilterTokens } from '#/ui/lists/seenTokens';
import { usePagination } from '#/ui/lists/usePagination';
import { earningRows, readEarnings } from '../lib/earningRows';
import { getReferralEarningHistory, type ReferralEarning } from './endpoints';

const pageSize = 15;

/** List of the user's rewards with infinite scrolling, and with filters for token and dates. */
export function useReferralEarningHistory({
  hasFilters = true,
  listHeading,
}: { hasFilters?: boolean; listHeading?: string } = {}) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign: sign, curRate: rate } = useCur();
  const { allChainsServer: chains } = useChain();
  const { authToken } = useUserWallet();
  const { isStaging } = useStaging();
  const [seen, setSeen] = useState<FilterTokens>({});
  const { token, fromDate, toDate, tokenButton, dateButton, filterPopupRollup } = useHistoryFilters({
    owner: '',
    seen,
    searchTokens: false,
  });

  const { dataArray, dataLoading, dataFailed, dataRefresh } = usePagination<ReferralEarning>({
    pageSize,
    resetAllParameters: [authToken, isStaging, token?.id, fromDate, toDate],
    getDataArray: async ({ pageNumber }) => {
      const page = await getReferralEarningHistory({
        authToken,
        isStaging,
        pageNum: pageNumber,
        pageSize,
        supportedTokenId: token?.id,
        startDate: fromDate,
        endDate: toDate,
      });
      // Undefined means that the page failed and is requested again.
      if (!page) return undefined;
      const earnings = readEarnings(page.earningHistory);
      // A reward without a token offers nothing to filter by, so it adds no entry here, yet it
      // stays in the returned page and gets its row.
      const tokens = earnings.flatMap(({ supportedTokenId: one }) => (one ? [[tokenKey(one), one] as const] : []));
      // Merges into the latest state, so tokens from earlier pages stay available in the filter
      // when a later or narrower page lacks them.
      setSeen((before) => ({ ...before, ...Object.fromEntries(tokens) }));
      return earnings;
    },
  });
  // A new currency rate or theme rebuilds the rows from the rewards already loaded, without
  // another request.
  const rows = useMemo(
    () => earningRows(dataArray ?? [], { chains, cur: { sign, rate }, colors }),
    [dataArray, chains, sign, rate, colors],
  );
  const missing = dataFailed ? langText.Unavailable : `${langText.Loading}...`;
  // An empty array means the server answered with no rewards, while an undefined one means nothing
  // has arrived yet, which is where `missing` tells failure from loading.
  const emptyRow = { t2: dataArray ? langText.no_data_found : missing, noClick: true };

  return {
    loadingHistory: dataLoading,
    historyRefresh: dataRefresh,
    /** For `popupRollup` of the screen frame, if it has any content. */
    filterPopupRollup,
    historyList: (
      <MainList
        testId="earning"
        listHeading={listHeading}
        topIconsLeft={hasFilters ? [tokenButton] : []}
        topIconsRight={hasFilters ? [dateButton] : []}
        showSearch={false}
        list={rows.length > 0 ? rows : [emptyRow]}
      />
    ),
  };
}
