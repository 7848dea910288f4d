import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { useChain } from '#/foundation/services/useChain';
import { useChainsFilter } from '#/ui/dialogs/useChainsFilter';
import { useServerSearch } from '#/ui/lists/useServerSearch';
import { useCoinRows } from './useCoinRows';
import { useCoins } from './useCoins';
import { useStatusFilter } from './useStatusFilter';

const typingMs = 300;
const none: readonly CryptoInsightCoin[] = [];

/** The list of screened coins, with its search by text, chain and verdict. */
export function useCryptoInsightList({ size = 20 }: { size?: number } = {}) {
  const { allChainsServer } = useChain();
  const { chainSelected, chainsRollup, topIcon } = useChainsFilter();
  const { search, serverSearch } = useServerSearch(typingMs);
  const { status, topIconRight, topModalRight } = useStatusFilter();

  const coins = useCoins({
    pageSize: size,
    search,
    status,
    chainName: chainSelected === undefined ? undefined : allChainsServer[chainSelected]?.name,
  });

  return {
    /** The coins as rows. */
    list: useCoinRows(coins),
    loading: coins.loading,
    coinsData: coins.items ?? none,
    setSearchData: serverSearch,
    /** Loads the next page. */
    loadMore: coins.loadMore,
    /** Loads the first page again. Resolves once it is there. */
    refreshData: coins.refreshData,
    topIconLeft: topIcon,
    chainsRollup,
    topIconRight,
    topModalRight,
  };
}
