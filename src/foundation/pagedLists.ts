import { createListeners } from './listeners';

export interface PageQuery {
  /** From 0. */
  pageNumber: number;
  pageSize: number;
}

/** A page from which some items were left out: its length doesn't tell whether another follows. */
export interface Page<Item> {
  items: readonly Item[];
  isLast: boolean;
}

/** Nothing comes from a page that could not be loaded. One that isn't full is the last. */
export type LoadPage<Item> = (query: PageQuery) => Promise<readonly Item[] | Page<Item> | undefined>;

const asPage = <Item>(page: readonly Item[] | Page<Item>, pageSize: number): Page<Item> =>
  'items' in page ? page : { items: page, isLast: page.length < pageSize };

export interface PagedList<Item> {
  /** Undefined until the first page is there. */
  items?: readonly Item[];
  pages: number;
  isLoading: boolean;
  isEnded: boolean;
  /** The page asked for last, if it did not come. */
  failedPage?: number;
}

const empty: PagedList<never> = { pages: 0, isLoading: false, isEnded: false };

/** Lists that come page by page, each under a name of its own. */
export function createPagedLists<Item>() {
  const { add: listen, tell } = createListeners<void>();
  let lists: Readonly<Record<string, PagedList<Item>>> = {};
  const held = (name: string): PagedList<Item> => lists[name] ?? empty;
  const change = (name: string, changes: Partial<PagedList<Item>>): void => {
    lists = { ...lists, [name]: { ...held(name), ...changes } };
    tell();
  };
  /** `failedPage`: the page that is being retried. It counts as failed until it has come. */
  async function load(name: string, query: PageQuery, loadPage: LoadPage<Item>, failedPage?: number): Promise<void> {
    change(name, { isLoading: true, failedPage });
    const answer = await loadPage(query).catch((error: unknown) => {
      console.debug('A page could not be loaded', error);
    });
    const page = answer && asPage(answer, query.pageSize);
    const former = query.pageNumber > 0 ? (held(name).items ?? []) : [];
    const loaded = page && {
      items: [...former, ...page.items],
      pages: query.pageNumber + 1,
      isEnded: page.isLast,
    };
    change(name, { ...loaded, isLoading: false, failedPage: page ? undefined : query.pageNumber });
  }
  return {
    listen,
    /** Undefined until the first page is asked for. */
    read: (name: string): PagedList<Item> | undefined => lists[name],
    /** Loads the first page that is missing: after a failure the same one again. */
    async loadNext(name: string, pageSize: number, loadPage: LoadPage<Item>): Promise<void> {
      const { pages, isLoading, isEnded } = held(name);
      if (!isLoading && !isEnded) await load(name, { pageNumber: pages, pageSize }, loadPage);
    },
    /** Loads the first page anew; what is there stays until it has come, and for good if it doesn't. */
    async reload(name: string, pageSize: number, loadPage: LoadPage<Item>): Promise<void> {
      if (!held(name).isLoading) await load(name, { pageNumber: 0, pageSize }, loadPage);
    },
    /** Asks once more for the page that did not come. */
    async askAgain(name: string, pageSize: number, loadPage: LoadPage<Item>): Promise<void> {
      const { isLoading, failedPage } = held(name);
      if (isLoading || failedPage === undefined) return;
      await load(name, { pageNumber: failedPage, pageSize }, loadPage, failedPage);
    },
    setItems: (name: string, items: readonly Item[]): void => change(name, { items }),
  };
}
