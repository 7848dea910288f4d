import { useEffect } from 'react';

/** What lists held when they were read last, by their names. */
export type LastRead<Item> = Map<string, readonly Item[]>;

/** A list that is being read, or what it held before: what is known stands there at once, however long the answer takes. */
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
