import { useMemo } from 'react';
import { useAppSelector } from '#/foundation/store/hooks';
import { stateStore } from '#/foundation/store/stateStore';
import type { HistoryItem } from '#/foundation/types';
import { usePagination } from '../usePagination';
import { loadHistory, pageSize, passes, type HistoryQuery } from './historyQuery';
import { isSentBy, type HistoryTab } from './records';
import { useSentPayments, withSent } from './sentPayments';
import { useSettled } from './useSettled';

interface RecordsOptions {
  query: Omit<HistoryQuery, 'pageNumber' | 'tab'>;
  tab: HistoryTab;
  /** When one of these changes, the history begins anew. */
  resetOn: readonly unknown[];
  /** Told of each page that comes. */
  onPage: (records: readonly HistoryItem[]) => void;
}

const none: readonly HistoryItem[] = [];

/** The payments that a query finds, as far as they are loaded, with those that the backend doesn't list yet. */
export function useHistoryRecords({ query, tab, resetOn, onPage }: RecordsOptions) {
  const hasAccount = useAppSelector(({ userWallet }) => Boolean(userWallet.authToken));
  const { dataArray, dataLoading, dataRefresh } = usePagination<HistoryItem>({
    pageSize,
    selected: tab,
    resetAllParameters: [hasAccount, ...resetOn],
    getDataArray: async ({ pageNumber }) => {
      const { authToken } = stateStore.getState().userWallet;
      const page = await loadHistory({ ...query, tab, pageNumber }, authToken);
      if (page) onPage(page);
      return page;
    },
  });

  const sentPayments = useSentPayments();
  const { wallet, token, fromDate, toDate } = query;
  const listed = useMemo(() => {
    if (!dataArray) return none;
    const isAsked = (record: HistoryItem) => isSentBy(wallet, record) && passes(record, { token, fromDate, toDate });
    return withSent(dataArray, sentPayments.filter(isAsked));
  }, [dataArray, sentPayments, wallet, token, fromDate, toDate]);
  return {
    records: useSettled(listed),
    /** Undefined until the first page is there. */
    loaded: dataArray?.length,
    isLoading: dataLoading,
    loadMore: dataRefresh,
  };
}
