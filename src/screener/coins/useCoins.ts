/*
 * Connects the growing list to the server's coin search, and remembers each loaded page for other
 * screens.
 */
import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { getCoinsData, type CoinSearch } from '../useCryptoInsights';
import { rememberCoins, seenFirst } from './seenCoins';
import { useGrowingList } from './useGrowingList';

interface CoinsWanted extends Pick<CoinSearch, 'search' | 'status' | 'chainName'> {
  pageSize: number;
}

/** Paginated list of screened coins. */
export function useCoins({ pageSize, search, status, chainName }: CoinsWanted) {
  // Only page 0 of the unfiltered list counts as the first coins, otherwise the results of a
  // search would be stored for the next start.
  const isAll = !search && !status && !chainName;
  return useGrowingList<CryptoInsightCoin>({
    pageSize,
    search: [search, status, chainName],
    start: seenFirst(pageSize),
    // A failed page is passed on as undefined and nothing is remembered.
    load: async (pageNum) => {
      const page = await getCoinsData({ pageNum, pageSize, search, status, chainName });
      if (page) rememberCoins(page.coins, isAll && pageNum === 0);
      return page && { items: page.coins, total: page.total };
    },
  });
}
