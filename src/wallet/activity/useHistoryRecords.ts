/*
 * Merges three sources into one history list: pages from the backend, the newest records stored on
 * the phone, and payments sent from it. Stored records fill the list until the first page arrives,
 * then the backend's pages replace them. Sent payments are inserted into either, and the result
 * goes through status polling, so callers get records with their latest known outcome.
 */
import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { sameText } from '#/foundation/rules/wallets';
import { useAppSelector } from '#/foundation/store/hooks';
import { stateStore } from '#/foundation/store/stateStore';
import type { HistoryItem } from '#/foundation/types';
import { usePagination } from '#/ui/lists/usePagination';
import { loadHistory, pageSize, passes, type HistoryQuery } from './historyQuery';
import { keepNewest, readNewest } from './newestHistory';
import { isSentBy, type HistoryTab } from './records';
import { useSentPayments, withSent } from './sentPayments';
import { usePolledStatus } from './usePolledStatus';

interface RecordsOptions {
  query: Omit<HistoryQuery, 'pageNumber' | 'tab'>;
  tab: HistoryTab;
  /** When one of these changes, the history is loaded again from the first page. */
  resetOn: readonly unknown[];
  /** Called with each loaded page. */
  onPage: (records: readonly HistoryItem[]) => void;
}

const none: readonly HistoryItem[] = [];

/** Loads the payments of a query page by page, and adds those that the backend doesn't list yet. */
export function useHistoryRecords({ query, tab, resetOn, onPage }: RecordsOptions) {
  const { wallet, contact, withPools, token, fromDate, toDate } = query;
  // Only an unfiltered first page may be stored, as it later stands for the whole history. A date
  // range counts as a filter only when both ends are set.
  const isWhole = tab === 'all' && !contact && !withPools && !token && !(fromDate && toDate);
  const hasAccount = useAppSelector(({ userWallet }) => Boolean(userWallet.authToken));
  const { dataArray, dataLoading, dataRefresh } = usePagination<HistoryItem>({
    pageSize,
    selected: tab,
    resetAllParameters: [hasAccount, ...resetOn],
    getDataArray: async ({ pageNumber }) => {
      // Read at the time of the request, so that a later page doesn't use a token remembered from
      // an earlier render.
      const { authToken } = stateStore.getState().userWallet;
      const page = await loadHistory({ ...query, tab, pageNumber }, authToken);
      if (page) onPage(page);
      if (page && pageNumber === 0 && isWhole) void keepNewest(wallet, page);
      return page;
    },
  });

  // Kept together with its wallet, so that records of the former wallet can be told apart after a
  // switch.
  const [stored, setStored] = useState({ wallet, records: none });
  const take = useEffectEvent((records: readonly HistoryItem[]) => {
    setStored({ wallet, records });
    onPage(records);
  });
  useEffect(() => {
    // A slow read for the former wallet must not overwrite the records of the current one.
    let isOver = false;
    void readNewest(wallet).then((records) => !isOver && take(records));
    return () => void (isOver = true);
  }, [wallet]);

  const sentPayments = useSentPayments();
  const allPools = useAppSelector(({ fendox }) => fendox.fendoxActivePools);
  const listed = useMemo(() => {
    const pools = allPools.filter((pool) => withPools && sameText(pool.commodityTokenDetails.address, token?.address));
    const filters = { token, fromDate, toDate, pools: pools.map(({ contract }) => contract) };
    const isAsked = (record: HistoryItem) => passes(record, filters);
    // The phone's transactions aren't limited to this wallet, so the sender is checked as well as
    // the filters.
    const isSent = (record: HistoryItem) => isSentBy(wallet, record) && isAsked(record);
    // Compares object identity, so `wallet` must stay the same object while its addresses do.
    // Stored records were saved unfiltered, hence the filters are applied here.
    const former = stored.wallet === wallet ? stored.records.filter(isAsked) : none;
    return withSent(dataArray ?? former, sentPayments.filter(isSent));
  }, [dataArray, stored, sentPayments, allPools, withPools, wallet, token, fromDate, toDate]);
  return {
    records: usePolledStatus(listed),
    /** The number of loaded records; undefined until the first page has arrived. */
    loaded: dataArray?.length,
    isLoading: dataLoading,
    loadMore: dataRefresh,
  };
}
