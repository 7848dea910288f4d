import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useChain } from '#/chains/useChain';
import { useContacts } from '#/foundation/services/useContacts';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { stateStore } from '#/foundation/store/stateStore';
import type { ContactEntry, HistoryItem, UserToken } from '#/foundation/types';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainList } from '#/ui/lists/MainList';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import type { tabObj } from '#/ui/lists/TabButton';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { loadHistory, pageSize, passes } from './activity/historyQuery';
import { createHistoryRows } from './activity/historyRows';
import { isSentBy, type HistoryTab } from './activity/records';
import { withSeen, type FilterTokens } from './activity/seenTokens';
import { useSentPayments, withSent } from './activity/sentPayments';
import { useHistoryFilters } from './activity/useHistoryFilters';
import { useOwnAddresses } from './activity/useOwnAddresses';
import { usePrices } from './activity/usePrices';
import { useSettled } from './activity/useSettled';
import { usePagination } from './usePagination';

export interface HistoryOptions {
  /** Only its payments, unless the user chooses others. */
  selectedToken?: UserToken | null;
  /** Only payments from or to this contact. */
  contactSelected?: ContactEntry | null;
  /** Also the trades with the gold and silver pools. */
  getAllPoolsHistory?: boolean;
  /** Lets the user choose a token and dates. */
  hasFilters?: boolean;
  /** Any change loads the history anew. */
  historyResetParameter?: unknown;
  listHeading?: string;
}

const none: readonly HistoryItem[] = [];

/** The current wallet's payments, as a list that grows while the user scrolls. */
export function useHistory(options: HistoryOptions = {}) {
  const { getAllPoolsHistory = false, historyResetParameter } = options;
  const contact = options.contactSelected ?? undefined;
  const selectedToken = options.selectedToken ?? undefined;
  const { langText } = useLang();
  const wallet = useOwnAddresses();
  const hasAccount = useAppSelector(({ userWallet }) => Boolean(userWallet.authToken));
  const [tab, setTab] = useState<HistoryTab>('all');
  const [seen, setSeen] = useState<FilterTokens>({});
  const { prices, askPrices } = usePrices();

  const owner = JSON.stringify([wallet, contact?.a, getAllPoolsHistory]);
  const filters = useHistoryFilters({ givenToken: selectedToken, owner, seen });
  const { token, fromDate, toDate } = filters;

  const { dataArray, dataLoading, dataRefresh } = usePagination<HistoryItem>({
    pageSize,
    selected: tab,
    resetAllParameters: [
      owner,
      hasAccount,
      token?.address,
      token?.blockChain,
      fromDate && toDate,
      toDate && fromDate,
      historyResetParameter,
    ],
    getDataArray: async ({ pageNumber }) => {
      const { authToken } = stateStore.getState().userWallet;
      const query = { wallet, pageNumber, tab, fromDate, toDate, token, contact, withPools: getAllPoolsHistory };
      const page = await loadHistory(query, authToken);
      if (!page) return undefined;
      setSeen((before) => withSeen(before, page));
      void askPrices(page);
      return page;
    },
  });
  const sentPayments = useSentPayments();
  const listed = useMemo(() => {
    if (!dataArray) return none;
    const isAsked = (record: HistoryItem) => isSentBy(wallet, record) && passes(record, { token, fromDate, toDate });
    return withSent(dataArray, sentPayments.filter(isAsked));
  }, [dataArray, sentPayments, wallet, token, fromDate, toDate]);
  const records = useSettled(listed);

  const navigation = useScreenNavigation();
  const { colors } = useTheme();
  const { contactList } = useContacts();
  const { allChainsServer: chains } = useChain();
  const { curSign: sign, curRate: rate } = useCur();
  const settings = useAppSelector(({ setting }) => setting.serverSettings);
  const { symbol = '', price } = selectedToken ?? {};
  const makeRows = useMemo(
    () =>
      createHistoryRows({
        tab,
        wallet,
        contact,
        contactList,
        chains,
        settings,
        langText,
        colors,
        cur: { sign, rate },
        prices,
        token: { symbol, price },
        open: (receipt) => Navigation.goToTransactionDetail(navigation, receipt),
      }),
    [
      tab,
      wallet,
      contact,
      contactList,
      chains,
      settings,
      langText,
      colors,
      sign,
      rate,
      prices,
      symbol,
      price,
      navigation,
    ],
  );
  const rows = useMemo(() => makeRows(records), [makeRows, records]);

  // Nobody can scroll for more where nothing stands.
  const isBare = rows.length === 0;
  const loadMore = useEffectEvent(dataRefresh);
  const loaded = dataArray?.length;
  useEffect(() => {
    if (isBare && loaded) loadMore();
  }, [isBare, loaded]);

  const noRows = (): listButtonObj => {
    if (dataLoading) return { t2: `${langText.Loading}...` };
    if (dataArray) return { t2: langText.no_recent_transactions };
    return {
      t1: langText.connection_error,
      t2: langText.please_try_again,
      icon: ImageUri.autoRenew,
      iconSize: 20,
      tintRightIcon: colors.primaryText,
      action: dataRefresh,
    };
  };
  const tabs: readonly (tabObj & { tab: HistoryTab })[] = [
    { tab: 'all', text: langText.All, icon: ImageUri.coinsIcon },
    { tab: 'sent', text: langText.Sent, icon: ImageUri.arrowUpward },
    { tab: 'received', text: langText.Received, icon: ImageUri.arrowDownward },
  ];
  const { hasFilters } = options;
  return {
    historyList: (
      <MainList
        testId="history"
        listHeading={options.listHeading}
        topIconsLeft={hasFilters ? [filters.tokenButton] : []}
        topIconsRight={hasFilters ? [filters.dateButton] : []}
        tabs={tabs.map(({ tab: name, ...shown }) => ({ ...shown, selected: name === tab, action: () => setTab(name) }))}
        showSearch={false}
        list={isBare ? [noRows()] : rows}
      />
    ),
    /** Loads the next page: for the end of a scroll. */
    historyRefresh: dataRefresh,
    loadingHistory: dataLoading,
    filterPopupRollup: filters.filterPopupRollup,
  };
}
