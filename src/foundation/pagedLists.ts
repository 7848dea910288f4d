import { createListeners } from './listeners';

export interface PageQuery {
  /** From 0. */
  pageNumber: number;
  pageSize: number;
}

/** A page with some items left out, so that its length doesn't tell whether it is the last. */
export interface Page<Item> {
  items: readonly Item[];
  isLast: boolean;
}

/** Returns undefined if the page couldn't be loaded. A list that is shorter than a page is the last one. */
export type LoadPage<Item> = (query: PageQuery) => Promise<readonly Item[] | Page<Item> | undefined>;

const asPage = <Item>(page: readonly Item[] | Page<Item>, pageSize: number): Page<Item> =>
  'items' in page ? page : { items: page, isLast: page.length < pageSize };

export interface PagedList<Item> {
  /** Undefined until the first page has loaded. */
  items?: readonly Item[];
  pages: number;
  isLoading: boolean;
  isEnded: boolean;
  /** The page that was requested last, if it failed. */
  failedPage?: number;
}

const empty: PagedList<never> = { pages: 0, isLoading: false, isEnded: false };

/** Paginated lists, each under its own name. */
export function createPagedLists<Item>() {
  const { add: listen, tell } = createListeners<void>();
  let lists: Readonly<Record<string, PagedList<Item>>> = {};
  const held = (name: string): PagedList<Item> => lists[name] ?? empty;
  const change = (name: string, changes: Partial<PagedList<Item>>): void => {
    lists = { ...lists, [name]: { ...held(name), ...changes } };
    tell();
  };
  /** `failedPage`: the page that is being retried. It counts as failed until it has loaded. */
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
    /** Undefined until the first page is requested. */
    read: (name: string): PagedList<Item> | undefined => lists[name],
    /** Loads the next page. After a failure, that is the same one again. */
    async loadNext(name: string, pageSize: number, loadPage: LoadPage<Item>): Promise<void> {
      const { pages, isLoading, isEnded } = held(name);
      if (!isLoading && !isEnded) await load(name, { pageNumber: pages, pageSize }, loadPage);
    },
    /** Loads the first page again. The old items stay until it has loaded, and also if it fails. */
    async reload(name: string, pageSize: number, loadPage: LoadPage<Item>): Promise<void> {
      if (!held(name).isLoading) await load(name, { pageNumber: 0, pageSize }, loadPage);
    },
    /** Retries the page that failed. */
    async askAgain(name: string, pageSize: number, loadPage: LoadPage<Item>): Promise<void> {
      const { isLoading, failedPage } = held(name);
      if (isLoading || failedPage === undefined) return;
      await load(name, { pageNumber: failedPage, pageSize }, loadPage, failedPage);
    },
    setItems: (name: string, items: readonly Item[]): void => change(name, { items }),
  };
}
