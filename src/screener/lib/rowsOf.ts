import type { LangText } from '#/i18n/keys';
import type { listButtonObj } from '#/ui/lists/listButtonObj';

interface Shown<Item> {
  items: readonly Item[] | undefined;
  hasFailed: boolean;
  langText: Pick<LangText, 'Loading' | 'Unavailable'>;
  /** The text of an empty list. */
  none: string;
}

/** Items as rows, or one row that says why there are none. */
export function rowsOf<Item>(
  { items, hasFailed, langText, none }: Shown<Item>,
  row: (item: Item) => listButtonObj,
): readonly listButtonObj[] {
  if (!items) return [{ t2: hasFailed ? langText.Unavailable : `${langText.Loading}...` }];
  return items.length > 0 ? items.map(row) : [{ t2: none }];
}
