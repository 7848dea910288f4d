import { useState } from 'react';
import type { CryptoInsightCoin } from '#/foundation/types';
import { usePagination } from '#/wallet/usePagination';
import { rememberCoins, seenFirst } from './seenCoins';
import { getCoinsData, type CoinSearch } from '../useCryptoInsights';

interface CoinsWanted extends Pick<CoinSearch, 'search' | 'status' | 'chainName'> {
  pageSize: number;
}

/** Screened coins that grow page by page. Those of the former search stay until the new ones are there. */
export function useCoins({ pageSize, search, status, chainName }: CoinsWanted) {
  const isAll = !search && !status && !chainName;
  const { dataArray, dataLoading, dataFailed, dataRefresh, dataReload } = usePagination<CryptoInsightCoin>({
    pageSize,
    asksAgain: true,
    resetAllParameters: [search, status, chainName],
    getDataArray: async ({ pageNumber }) => {
      const page = await getCoinsData({ pageNum: pageNumber, pageSize, search, status, chainName });
      if (page) rememberCoins(page.coins, isAll && pageNumber === 0);
      return page && { items: page.coins, isLast: pageNumber * pageSize >= page.total };
    },
  });
  const [shown, show] = useState<readonly CryptoInsightCoin[] | undefined>(() => seenFirst(pageSize));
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
