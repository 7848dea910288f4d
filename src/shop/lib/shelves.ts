/** The shelves of cards: what each is called, and which cards stand on it. */
import type { KestroCategory, KestroItem } from '#/foundation/records/store';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';

type Category = Partial<KestroCategory> | null;

export const categoryNamed = (
  categories: readonly KestroCategory[],
  name: 'GAMING' | 'PAYMENT CARDS',
): KestroCategory | undefined => categories.find((category) => category.name === name);

export interface Shelf {
  heading: string;
  subHeading?: string;
  /** What it says when nothing is there. */
  empty: string;
  /** The same cards in every country. */
  isEverywhere?: boolean;
  /** Only the categories that the user wants to see. */
  isFiltered?: boolean;
}

export function shelfOf(category: Category, langText: LangText): Shelf {
  const { Unavailable, Store, List } = langText;
  const empty = (name: string) => fluent(`${name} ${Unavailable}`);
  switch (category?.name) {
    case 'GAMING':
      return { heading: langText.Gaming, empty: empty(langText.gaming_card) };
    case 'PAYMENT CARDS':
      return { heading: langText.prepaid_cards, empty: empty(langText.prepaid_card), isEverywhere: true };
    case undefined:
    case '':
    case 'GIFT CARD':
      return { heading: langText.gift_cards, empty: empty(langText.gift_card), isFiltered: true };
    default:
      return { heading: fluent(`${Store} ${List}`), subHeading: category?.name, empty: Unavailable };
  }
}

export const inCategories = (
  items: readonly KestroItem[],
  categories: readonly KestroCategory[],
): readonly KestroItem[] =>
  categories.length === 0
    ? items
    : items.filter(({ categoryId }) => categories.some(({ id }) => id === categoryId?.id));

/** Without the category, or with it at the end; the last one can't be left out. */
export function toggled(
  chosen: readonly KestroCategory[],
  category: KestroCategory,
): readonly KestroCategory[] | undefined {
  const others = chosen.filter(({ id }) => id !== category.id);
  if (others.length === chosen.length) return [...chosen, category];
  return others.length > 0 ? others : undefined;
}

/** How the value of an item is chosen: typed, picked from several, or set already. */
export function valueChoice({ denomination }: KestroItem): 'typed' | 'picked' | { set: number } {
  if (denomination?.type !== 'FIXED') return 'typed';
  const [value, ...others] = denomination.fixedRecipient ?? [];
  return value === undefined || others.length > 0 ? 'picked' : { set: value };
}

/** The same for an operator, some of whose plans differ from region to region. */
export function operatorStep(operator: KestroItem): 'typed' | 'region' | 'picked' | { set: number | undefined } {
  const { type, geographicalRechargePlans, fixedRecipient = [] } = operator.denomination ?? {};
  if (type !== 'FIXED') return 'typed';
  if (geographicalRechargePlans?.length) return 'region';
  return fixedRecipient.length > 1 ? 'picked' : { set: fixedRecipient[0] };
}
