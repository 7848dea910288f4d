import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { createPagedLists, type LoadPage } from '#/foundation/pagedLists';
import { useFocused } from '../navigation/ScreenNavigation';
import { useAskAgain } from '../navigation/useAskAgain';

export interface PaginationOptions<Item> {
  getDataArray: LoadPage<Item>;
  pageSize?: number;
  /** When any of these changes, the list begins anew, and what was on its way is not used. */
  resetAllParameters?: readonly unknown[];
  /** The chosen tab; each keeps its own pages. */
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
    /** All pages of the tab that are there; undefined until the first one is. */
    dataArray: list?.items,
    /** A page is on its way; attempts after a failure don't show. */
    dataLoading: !hasFailed && (list?.isLoading ?? true),
    /** Asks for the next page, unless one is on its way or the list has ended. One that failed is asked for again. */
    dataRefresh,
    /** Loads the first page anew. */
    dataReload: (): Promise<void> => lists.reload(name, pageSize, getDataArray),
    /** There are no more pages. */
    dataEnded: list?.isEnded ?? false,
    /** The page asked for last did not come. */
    dataFailed: hasFailed,
    /** Puts changed items in the place of the tab's own. */
    overrideDataArray: (changed: readonly Item[]): void => lists.setItems(name, changed),
  };
}
