import type { listButtonObj } from '#/ui/lists/listButtonObj';

/**
 * A lazy list row, built when one of its fields is first read. Long lists only read the rows in view, and building a
 * thousand rows would block a phone for half a second.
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
