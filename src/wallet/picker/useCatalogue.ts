import { useEffect, useMemo, useState } from 'react';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { showToast } from '#/foundation/toast';
import type { UserToken } from '#/foundation/types';
import { usePagination } from '#/ui/lists/usePagination';
import { useServerSearch } from '#/ui/lists/useServerSearch';
import { getAssetsAll, withoutDoubles } from '../balances/catalogue';

interface CatalogueOptions {
  /** A coin type; absent: all chains. */
  chain: number | undefined;
  changeNowSupported: boolean;
}

/** Loads the backend's tokens page by page, with its search. */
export function useCatalogue({ chain, changeNowSupported }: CatalogueOptions) {
  const { authToken, walletDetail } = useUserWallet();
  const { search, serverSearch } = useServerSearch();
  // Shows the error once, however often the list is retried.
  const [refusal, setRefusal] = useState<string>();
  useEffect(() => showToast(refusal), [refusal]);
  const { dataArray, dataLoading, dataRefresh } = usePagination<UserToken>({
    pageSize: 50,
    resetAllParameters: [search, chain, changeNowSupported, authToken, walletDetail?.masterPubKey],
    getDataArray: async ({ pageNumber: pageNo, pageSize }) => {
      const query = { pageNo, pageSize, changeNowSupported, searchValue: search || undefined, blockChainValue: chain };
      const page = await getAssetsAll({ ...query, isCommodity: false });
      const length = page?.responseLength;
      // An answer with a list has a message, too, but no refusal.
      setRefusal(length === undefined ? page?.errorMsg : undefined);
      if (!page || length === undefined) return undefined;
      return { items: page.tokens, isLast: length < pageSize };
    },
  });
  const tokens = useMemo(() => withoutDoubles(dataArray), [dataArray]);
  return { tokens, isLoading: dataLoading, loadMore: dataRefresh, serverSearch };
}
