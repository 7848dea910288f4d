import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { createPagedLists, type LoadPage } from '#/foundation/pagedLists';
import { useFocused } from '../navigation/ScreenNavigation';
import { useAskAgain } from '../navigation/useAskAgain';

export interface PaginationOptions<Item> {
  getDataArray: LoadPage<Item>;
  pageSize?: number;
  /** If any of these changes, the list starts again, and running requests are ignored. */
  resetAllParameters?: readonly unknown[];
  /** The selected tab. Each tab keeps its own pages. */
  selected?: string;
}

/** Counts how often the values have changed. */
function useVersion(values: readonly unknown[]): number {
  const [seen, see] = useState({ values, version: 0 });
  if (values.length === seen.values.length && values.every((value, at) => Object.is(value, seen.values[at])))
    return seen.version;
  const version = seen.version + 1;
  see({ values, version });
  return version;
}

/**
 * Infinite scroll: a server's list that grows page by page. The first page loads by itself. A failed page is retried
 * while the screen is in front.
 */
export function usePagination<Item>({
  getDataArray,
  pageSize = 15,
  resetAllParameters = [],
  selected = 'default',
}: PaginationOptions<Item>) {
  const [lists] = useState(() => createPagedLists<Item>());
  const name = `${useVersion(resetAllParameters)} ${selected}`;
  const list = useSyncExternalStore(lists.listen, () => lists.read(name));
  const focused = useFocused();

  const dataRefresh = (): void => void lists.loadNext(name, pageSize, getDataArray);
  const begin = useEffectEvent(dataRefresh);
  useEffect(() => {
    if (focused && !lists.read(name)?.items) begin();
  }, [focused, lists, name]);
  const hasFailed = list?.failedPage !== undefined;
  useAskAgain(hasFailed, () => lists.askAgain(name, pageSize, getDataArray));

  return {
    /** All loaded pages of the tab. Undefined until the first one has loaded. */
    dataArray: list?.items,
    /** A page is loading. Retries don't count. */
    dataLoading: !hasFailed && (list?.isLoading ?? true),
    /** Loads the next page, unless one is loading or the list has ended. A failed page is retried. */
    dataRefresh,
    /** Loads the first page again. */
    dataReload: (): Promise<void> => lists.reload(name, pageSize, getDataArray),
    /** There are no more pages. */
    dataEnded: list?.isEnded ?? false,
    /** The last request has failed. */
    dataFailed: hasFailed,
    /** Replaces the tab's items with changed ones. */
    overrideDataArray: (changed: readonly Item[]): void => lists.setItems(name, changed),
  };
}
