import { useEffect } from 'react';

/** Cache of list items, by the names of the lists. */
export type LastRead<Item> = Map<string, readonly Item[]>;

/** Returns the items of a list, or the cached ones while it is loading. */
export function useLastRead<Item>(
  lastRead: LastRead<Item>,
  name: string,
  items: readonly Item[] | undefined,
): readonly Item[] | undefined {
  useEffect(() => {
    if (items) lastRead.set(name, items);
  }, [lastRead, name, items]);
  return items ?? lastRead.get(name);
}
