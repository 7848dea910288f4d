import { useState } from 'react';
import type { CryptoInsightCoin } from '#/foundation/types';
import { usePagination } from '#/wallet/usePagination';
import { getCoinsData, type CoinSearch } from '../useCryptoInsights';

interface CoinsWanted extends Pick<CoinSearch, 'search' | 'status' | 'chainName'> {
  pageSize: number;
}

/** The first page without any filter, for as long as the app runs: a screen that opens again has it at once. */
let lastSeen: readonly CryptoInsightCoin[] | undefined;

/** Screened coins that grow page by page. Those of the former search stay until the new ones are there. */
export function useCoins({ pageSize, search, status, chainName }: CoinsWanted) {
  const isAll = !search && !status && !chainName;
  const { dataArray, dataLoading, dataFailed, dataRefresh, dataReload } = usePagination<CryptoInsightCoin>({
    pageSize,
    asksAgain: true,
    resetAllParameters: [search, status, chainName],
    getDataArray: async ({ pageNumber }) => {
      const page = await getCoinsData({ pageNum: pageNumber, pageSize, search, status, chainName });
      if (page && isAll && pageNumber === 0) lastSeen = page.coins;
      return page && { items: page.coins, isLast: pageNumber * pageSize >= page.total };
    },
  });
  const [shown, show] = useState<readonly CryptoInsightCoin[] | undefined>(() => lastSeen?.slice(0, pageSize));
  if (dataArray && dataArray !== shown) show(dataArray);
  return {
    /** Undefined until the first coins are there. */
    coins: dataArray ?? shown,
    loading: dataLoading,
    hasFailed: dataFailed,
    loadMore: dataRefresh,
    refreshData: dataReload,
  };
}
