/*
 * Builds the mobile operator items by crossing one table of rows with each country the store sells
 * to. Rows give their amounts in dollars, and `denominationOf` turns them into round amounts of
 * the country's currency, as a range, a fixed list or one list per region. A row's last element is
 * spread over the finished item, so it can override a default such as `isEnabled`.
 */
import type { KestroDenomination, KestroItem } from '../../../src/foundation/records/store.ts';
import { artUrl, type Sign } from './art.ts';
import { countryOf, sellingTo } from './cards.ts';
import { rangeOf, roundAmount, type Range } from './money.ts';

type Category = 'TOPUP' | 'DATA' | 'BUNDLE';
type Row = [name: string, category: Category, sign: Sign, colour: string, value: Values, more?: Partial<KestroItem>];
/** Values in USD, each with an optional description. */
type Values = Range | readonly (readonly [dollars: number, buys?: string])[] | Regions;
type Regions = { regions: Readonly<Record<string, readonly number[]>> };

/**
 * Position matters: an item's id is (index + 1) * 1000 plus the country's id, so the third row
 * gives 3007 in a country with id 7. Inserting a row shifts the ids of all rows after it.
 */
const rows: readonly Row[] = [
  ['Wahatel', 'TOPUP', 'signal', '1d6f8a', { from: 1.4, to: 140 }],
  ['Sahrafone', 'TOPUP', 'wave', 'b5622b', [[1.4], [3], [5.5], [13.6]], { discount: { value: 3 } }],
  ['Lulunet', 'TOPUP', 'gem', '6a4a8f', [[5.5]]],
  ['Old Telegraph', 'TOPUP', 'book', '777777', [[5.5]], { isEnabled: false }],
  [
    'Wahatel',
    'DATA',
    'signal',
    '1d6f8a',
    [
      [3, '1 GB, 7 days'],
      [5.5, '3 GB,\n 30 days'],
      [13.6, '10 GB, 30 days'],
    ],
  ],
  // Unsorted, as suppliers send them.
  ['Sahrafone', 'DATA', 'wave', 'b5622b', { regions: { North: [27, 1.4, 5.5], South: [13.6, 3] } }],
  ['Lulunet', 'BUNDLE', 'gem', '6a4a8f', [[13.6, '5 GB, 200 minutes and 50 messages, 30 days']]],
  [
    'Wahatel',
    'BUNDLE',
    'signal',
    '1d6f8a',
    [
      [5.5, '2 GB and 60 minutes, 7 days'],
      [27, '20 GB and 500 minutes, 30 days'],
    ],
  ],
];

/**
 * Tells the three shapes of `Values` apart by their keys. Arrays have neither `from` nor
 * `regions`, so the plain list is what remains at the end.
 */
function denominationOf(values: Values, currency: string): KestroDenomination {
  if ('from' in values) return rangeOf(values, currency);
  const local = (dollars: number) => roundAmount(dollars, currency);
  if ('regions' in values) {
    const geographicalRechargePlans = Object.entries(values.regions).map(([locationName, amounts]) => ({
      locationCode: locationName.charAt(0),
      locationName,
      fixedRecipient: amounts.map(local),
    }));
    return { type: 'FIXED', fixedRecipient: [], geographicalRechargePlans };
  }
  // Descriptions are looked up by the local amount with two decimals, so both fields must use the
  // same rounding. In TRY, 13.6 dollars are 579.36, which rounds to 500, and the description's key
  // is "500.00". An amount without a description adds no key.
  return {
    type: 'FIXED',
    fixedRecipient: values.map(([dollars]) => local(dollars)),
    fixedRecipientDescriptions: Object.fromEntries(
      values.flatMap(([dollars, buys]) => (buys ? [[local(dollars).toFixed(2), buys]] : [])),
    ),
  };
}

/** Mobile operators, in every country that the store sells to. */
export const operators = (world: string): readonly KestroItem[] =>
  sellingTo.flatMap((code) => {
    // A code without a country yields an empty list, which `flatMap` drops.
    const country = countryOf(code);
    if (!country) return [];
    return rows.map(([name, category, sign, colour, values, more], index) => ({
      id: (index + 1) * 1000 + country.id,
      name,
      category,
      imageUrl: artUrl(world, { sign, colour, word: name }),
      countryId: country,
      recipientCurrency: country.currencySymbol,
      denomination: denominationOf(values, country.currencySymbol),
      isEnabled: true,
      ...more,
    }));
  });
