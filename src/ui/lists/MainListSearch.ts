import type { listButtonObj } from './listButtonObj';

interface RowSearch {
  data?: readonly listButtonObj[];
  searchValue: string;
  /** The text of the only row if nothing is found. */
  noItemsText: string;
}

/** The rows with this text, whatever its case. */
export function MainListSearch({ data, searchValue, noItemsText }: RowSearch): readonly listButtonObj[] | undefined {
  const needle = searchValue.toLowerCase();
  const found = needle
    ? data?.filter(({ t1, t2, t3, t4 }) => [t1, t2, t3, t4].some((text) => text?.toLowerCase().includes(needle)))
    : data;
  return found?.length === 0 ? [{ t2: noItemsText }] : found;
}
