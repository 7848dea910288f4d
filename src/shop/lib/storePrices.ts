/** Amounts and prices of the store's items, in the currency of the country they are for. */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { unknown } from '#/foundation/format/worth';
import type {
  KestroDenomination,
  KestroESIMPackage,
  KestroItem,
  KestroKind,
  KestroRegion,
} from '#/foundation/records/store';

export interface LocalAmounts {
  denominations: KestroDenomination | undefined;
  /** True for a list of amounts, false for a range. */
  isFixed: boolean;
  /**
   * For a list, the first and the last entry; both are undefined if the list is missing or empty.
   */
  minValueLocal: number | undefined;
  maxValueLocal: number | undefined;
  localCur: string;
  usdCur: 'USD';
  isSameCur: boolean;
  /**
   * The selected region's name if there is one, otherwise the item's.
   */
  name: string;
}

/**
 * Takes the ends without sorting, so the amounts must already ascend. [25] gives 25 twice, and an
 * empty list gives undefined twice.
 */
const bounds = (amounts: readonly number[] = []) => [amounts[0], amounts.at(-1)] as const;

/** The amounts for which an item is sold. For an operator with regional plans, those of the selected region. */
export function kovaStoreLocalCurrency({ item, itemType }: { item: KestroItem; itemType: KestroKind }): LocalAmounts {
  const region = itemType === 'OPERATOR' ? item.selectedRegion : undefined;
  // A region's plan is put into the shape of a fixed denomination, so the code below treats both
  // alike. Until a region is selected, the item's own denomination counts.
  const denominations = region ? { type: 'FIXED', fixedRecipient: region.fixedRecipient } : item.denomination;
  const isFixed = denominations?.type === 'FIXED';
  const [minValueLocal, maxValueLocal] = isFixed
    ? bounds(denominations.fixedRecipient)
    : [denominations?.minRecipient, denominations?.maxRecipient];
  // `||` also passes over empty texts, which `??` would keep.
  const localCur = (item.recipientCurrency || item.countryId?.currencySymbol || 'USD').toUpperCase();
  return {
    denominations,
    isFixed,
    minValueLocal,
    maxValueLocal,
    localCur,
    usdCur: 'USD',
    isSameCur: localCur === 'USD',
    name: item.selectedRegion?.locationName ?? item.name,
  };
}

/**
 * Ties each kind to its type of item, so that a check of `itemType` also tells TypeScript which
 * fields exist.
 */
type Priced = { itemType: 'PRODUCT' | 'OPERATOR'; item: KestroItem } | { itemType: 'ESIM'; item: KestroESIMPackage };

/** "EUR 10 - 100", or "EUR 25" for a single price. */
export function getKestroPriceWithCurrency(priced: Priced): string {
  // An eSIM has a single price in USD, so its upper bound stays undefined.
  const [currency, [low, high]] =
    priced.itemType === 'ESIM'
      ? ['USD', [priced.item.price, undefined]]
      : [kovaStoreLocalCurrency(priced).localCur, priceRange(priced)];
  if (low === undefined) return `${currency} ${unknown}`;
  // Equal bounds are written once: [25] gives 25 and 25, hence "EUR 25".
  return `${currency} ${numAdj.c(low)}${high === undefined || high === low ? '' : ` - ${numAdj.c(high)}`}`;
}

/**
 * Spans the amounts of all regional plans and disregards the selected region, unlike
 * `kovaStoreLocalCurrency`. Plans of [5, 10, 20] and [50, 100] give 5 and 100, and sorting the
 * merged list keeps this right whatever the order of the plans.
 */
function priceRange({ itemType, item }: Exclude<Priced, { itemType: 'ESIM' }>): readonly (number | undefined)[] {
  const { denomination } = item;
  if (denomination && denomination.type !== 'FIXED') return [denomination.minRecipient, denomination.maxRecipient];
  const plans = itemType === 'OPERATOR' ? denomination?.geographicalRechargePlans : undefined;
  if (!plans?.length) return bounds(denomination?.fixedRecipient);
  // Some plans have no values.
  return bounds(plans.flatMap(({ fixedRecipient = [] }) => fixedRecipient).sort((one, other) => one - other));
}

/**
 * The wider type allows a lookup by any text and makes the caller handle a missing picture.
 */
const pictures: Readonly<Record<string, ImageSourcePropType | undefined>> = ImageUri;

/**
 * The region's name becomes a picture key: "North America" is looked up as "north_america".
 */
export const storeRegionIcon = ({ name = '' }: Partial<KestroRegion>): ImageSourcePropType | undefined =>
  pictures[name.toLowerCase().replace(' ', '_')];
