import { useState } from 'react';
import { usePagination } from '#/ui/lists/usePagination';

interface GrowingList<Item> {
  pageSize: number;
  /** The search and filters. Any change starts a new list. */
  search: readonly unknown[];
  /** Shown until the first page has loaded. */
  start?: readonly Item[];
  /** Loads one page, from 0, with the total number of items. Without a total, a page that isn't full is the last. */
  load: (pageNum: number) => Promise<{ items: readonly Item[]; total?: number } | undefined>;
}

/**
 * Paginated list of the screening server. The old items stay until there are newer ones: during another search, and
 * when a page fails, which is then retried.
 */
export function useGrowingList<Item>({ pageSize, search, start, load }: GrowingList<Item>) {
  const { dataArray, dataLoading, dataFailed, dataRefresh, dataReload } = usePagination<Item>({
    pageSize,
    resetAllParameters: search,
    getDataArray: async ({ pageNumber }) => {
      const page = await load(pageNumber);
      if (page?.total === undefined) return page?.items;
      return { items: page.items, isLast: pageNumber * pageSize >= page.total };
    },
  });
  const [shown, show] = useState(() => start);
  if (dataArray && dataArray !== shown) show(() => dataArray);
  return {
    /** Undefined until there are any, or until it is certain that there are none. */
    items: dataArray ?? shown,
    loading: dataLoading,
    hasFailed: dataFailed,
    loadMore: dataRefresh,
    /** Loads the first page again. Resolves once it is there. */
    refreshData: dataReload,
  };
}
