/** Lists of cards ("shelves") by category, with their headings. */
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
  /** Text for an empty list. */
  empty: string;
  /** The same cards in every country. */
  isEverywhere?: boolean;
  /** Shows only the categories that the user has selected. */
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

/** Adds the category or removes it. Undefined if it is the last one, which can't be removed. */
export function toggled(
  chosen: readonly KestroCategory[],
  category: KestroCategory,
): readonly KestroCategory[] | undefined {
  const others = chosen.filter(({ id }) => id !== category.id);
  if (others.length === chosen.length) return [...chosen, category];
  return others.length > 0 ? others : undefined;
}

/** How the value of an item is chosen: typed, picked from a list, or fixed. */
export function valueChoice({ denomination }: KestroItem): 'typed' | 'picked' | { set: number } {
  if (denomination?.type !== 'FIXED') return 'typed';
  const [value, ...others] = denomination.fixedRecipient ?? [];
  return value === undefined || others.length > 0 ? 'picked' : { set: value };
}

/** The same for an operator, whose plans can differ by region. */
export function operatorStep(operator: KestroItem): 'typed' | 'region' | 'picked' | { set: number | undefined } {
  const { type, geographicalRechargePlans, fixedRecipient = [] } = operator.denomination ?? {};
  if (type !== 'FIXED') return 'typed';
  if (geographicalRechargePlans?.length) return 'region';
  return fixedRecipient.length > 1 ? 'picked' : { set: fixedRecipient[0] };
}
