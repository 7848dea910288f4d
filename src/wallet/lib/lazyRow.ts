import type { listButtonObj } from '#/ui/lists/listButtonObj';

/**
 * A row that is made when something of it is read. Long lists read the rows in view, and to write the figures of a
 * thousand others would hold up a phone for half a second.
 */
export function lazyRow(make: () => listButtonObj): listButtonObj {
  let row: listButtonObj | undefined;
  const made = () => (row ??= make());
  return new Proxy<listButtonObj>(
    {},
    {
      get: (_, field) => Reflect.get(made(), field),
      ownKeys: () => Reflect.ownKeys(made()),
      getOwnPropertyDescriptor: (_, field) => Reflect.getOwnPropertyDescriptor(made(), field),
    },
  );
}
