import { useEffect } from 'react';

/** The last known items of lists, by the names of the lists. */
export type LastRead<Item> = Map<string, readonly Item[]>;

/** The items of a list, or its last known ones while it is being loaded. */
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
