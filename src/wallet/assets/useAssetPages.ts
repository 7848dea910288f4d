import { useMemo, useState } from 'react';
import type { PageQuery } from '#/foundation/pagedLists';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import type { UserToken } from '#/foundation/types';
import { usePagination } from '#/ui/lists/usePagination';
import { useServerSearch } from '#/ui/lists/useServerSearch';
import { useVisits } from '#/ui/navigation/useVisits';
import { getAssetsAll, getCustomTokens, withoutDoubles } from '../balances/catalogue';
import type { AssetTab } from './enabledAssets';

interface AssetPages {
  tab: AssetTab;
  /** A coin type; absent: all chains. */
  chain: number | undefined;
  /** Loads nothing. */
  isOff: boolean;
}

/**
 * All tokens that the current wallet can show, page by page. Each visit loads them again, as some may have been added.
 */
export function useAssetPages({ tab, chain, isOff }: AssetPages) {
  const { authToken, walletDetail } = useUserWallet();
  const { search, serverSearch } = useServerSearch();
  const owner = walletDetail?.masterPubKey;
  const visits = useVisits();

  const load = async ({ pageNumber, pageSize }: PageQuery) => {
    if (isOff || !walletDetail) return [];
    const searchValue = search || undefined;
    const page = await (tab === 'custom'
      ? getCustomTokens({ walletDetail, pageNumber, pageSize, searchValue, blockChain: chain })
      : getAssetsAll({ pageNo: pageNumber, pageSize, searchValue, blockChainValue: chain, isCommodity: false }));
    if (page?.responseLength === undefined) return undefined;
    return { items: page.tokens, isLast: page.responseLength < pageSize };
  };
  const { dataArray, dataLoading, dataRefresh } = usePagination<UserToken>({
    pageSize: 50,
    selected: tab,
    resetAllParameters: [search, chain, authToken, owner, visits, isOff],
    getDataArray: load,
  });

  // Keeps showing the last result of the same list while a new search loads.
  const list = `${tab} ${chain} ${owner}`;
  const [last, keep] = useState({ list, found: dataArray });
  if (dataArray && last.found !== dataArray) keep({ list, found: dataArray });
  const found = dataArray ?? (dataLoading && last.list === list ? last.found : undefined);
  return {
    tokens: useMemo(() => withoutDoubles(found), [found]),
    isLoading: dataLoading,
    loadMore: dataRefresh,
    serverSearch,
  };
}
