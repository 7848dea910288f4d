import { createListeners } from '#/foundation/listeners';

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
  return {
    listen,
    /** Undefined until the first page is asked for. */
    read: (name: string): PagedList<Item> | undefined => lists[name],
    /** Loads the first page that is missing: after a failure the same one again. */
    async loadNext(name: string, pageSize: number, loadPage: LoadPage<Item>): Promise<void> {
      const { pages, isLoading, isEnded } = held(name);
      if (isLoading || isEnded) return;
      change(name, { isLoading: true });
      const answer = await loadPage({ pageNumber: pages, pageSize }).catch((error: unknown) => {
        console.debug('A page could not be loaded', error);
      });
      const page = answer && asPage(answer, pageSize);
      const loaded = page && {
        items: [...(held(name).items ?? []), ...page.items],
        pages: pages + 1,
        isEnded: page.isLast,
      };
      change(name, { ...loaded, isLoading: false });
    },
    setItems: (name: string, items: readonly Item[]): void => change(name, { items }),
  };
}
