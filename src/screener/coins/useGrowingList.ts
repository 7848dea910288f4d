import { useState } from 'react';
import { usePagination } from '#/ui/lists/usePagination';

interface GrowingList<Item> {
  pageSize: number;
  /** What the items are searched by. */
  search: readonly unknown[];
  /** Shown until the first page is there. */
  start?: readonly Item[];
  /** One page, from 0, and how many items there are in all. Where nobody tells, a page that isn't full is the last. */
  load: (pageNum: number) => Promise<{ items: readonly Item[]; total?: number } | undefined>;
}

/**
 * A list of the screening server, page by page. What is shown stays until there is something newer: while another search
 * is under way, and when a page doesn't come, which is then asked for again.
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
    /** Undefined until there are any, or known to be none. */
    items: dataArray ?? shown,
    loading: dataLoading,
    hasFailed: dataFailed,
    loadMore: dataRefresh,
    /** Loads the first page anew; ends when it is there. */
    refreshData: dataReload,
  };
}
