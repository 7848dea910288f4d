import { useEffect, useEffectEvent, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import type { ContactEntry, UserToken } from '#/foundation/types';
import { useTheme } from '#/ui/atoms/useTheme';
import { useHistoryFilters } from '#/ui/dialogs/useHistoryFilters';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import { withSeen, type FilterTokens } from '#/ui/lists/seenTokens';
import type { HistoryTab } from './activity/records';
import { useHistoryRecords } from './activity/useHistoryRecords';
import { useHistoryRows } from './activity/useHistoryRows';
import { useOwnAddresses } from './activity/useOwnAddresses';
import { usePrices } from './activity/usePrices';

export interface HistoryOptions {
  /** Shows only payments of this token, until the user changes the filter. */
  selectedToken?: UserToken | null;
  /** Only payments from or to this contact. */
  contactSelected?: ContactEntry | null;
  /** Also the trades with the gold and silver pools. */
  getAllPoolsHistory?: boolean;
  /** Lets the user choose a token and dates. */
  hasFilters?: boolean;
  /** Any change reloads the history. */
  historyResetParameter?: unknown;
  listHeading?: string;
}

/** The current wallet's payment history, loaded page by page while the user scrolls. */
export function useHistory({
  getAllPoolsHistory: withPools = false,
  hasFilters = false,
  historyResetParameter,
  listHeading,
  ...options
}: HistoryOptions = {}) {
  const selectedToken = options.selectedToken ?? undefined;
  const contact = options.contactSelected ?? undefined;
  const { colors } = useTheme();
  const { langText } = useLang();
  const wallet = useOwnAddresses();
  const [tab, setTab] = useState<HistoryTab>('all');
  const [seen, setSeen] = useState<FilterTokens>({});
  const { prices, askPrices } = usePrices();

  const owner = JSON.stringify([wallet, contact?.a, withPools]);
  const filters = useHistoryFilters({ givenToken: selectedToken, owner, seen });
  const { token, fromDate, toDate } = filters;
  const dates = fromDate && toDate && `${fromDate} ${toDate}`;
  const { records, loaded, isLoading, loadMore } = useHistoryRecords({
    query: { wallet, contact, withPools, token, fromDate, toDate },
    tab,
    resetOn: [owner, token?.address, token?.blockChain, dates, historyResetParameter],
    onPage: (page) => {
      setSeen((before) => withSeen(before, page));
      void askPrices(page);
    },
  });
  const rows = useHistoryRows(records, { tab, wallet, contact, prices, selectedToken });

  // An empty list can't be scrolled, so the next page is loaded here.
  const isBare = rows.length === 0;
  const loadNext = useEffectEvent(loadMore);
  useEffect(() => {
    if (isBare && loaded) loadNext();
  }, [isBare, loaded]);

  const emptyRow: listButtonObj = { t2: isLoading ? `${langText.Loading}...` : langText.no_recent_transactions };
  const failedRow: listButtonObj = {
    t1: langText.connection_error,
    t2: langText.please_try_again,
    icon: ImageUri.autoRenew,
    iconSize: 20,
    tintRightIcon: colors.primaryText,
    action: loadMore,
    testId: 'history_retry',
  };
  // After a failed load the rows come from the cache and may be incomplete.
  const hasFailed = !isLoading && loaded === undefined;
  const tabOf = (name: HistoryTab) => ({ selected: name === tab, action: () => setTab(name) });
  return {
    historyList: (
      <MainList
        testId="history"
        listHeading={listHeading}
        topIconsLeft={hasFilters ? [filters.tokenButton] : []}
        topIconsRight={hasFilters ? [filters.dateButton] : []}
        tabs={[
          { text: langText.All, icon: ImageUri.coinsIcon, ...tabOf('all') },
          { text: langText.Sent, icon: ImageUri.arrowUpward, ...tabOf('sent') },
          { text: langText.Received, icon: ImageUri.arrowDownward, ...tabOf('received') },
        ]}
        showSearch={false}
        list={hasFailed ? [failedRow, ...rows] : isBare ? [emptyRow] : rows}
      />
    ),
    /** Loads the next page. Call it at the end of the scroll. */
    historyRefresh: loadMore,
    loadingHistory: isLoading,
    /** For `popupRollup` of `MainContainer`, while it has content. */
    filterPopupRollup: filters.filterPopupRollup,
  };
}
