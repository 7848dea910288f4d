/*
 * Builds the catalogue of made-up gift cards from two tables. Each regular card is repeated for
 * each country in sellingTo, with its dollar values turned into round amounts of that currency,
 * while prepaid cards appear once, under the US. Ids come from a row's position and the country,
 * or stand in the prepaid table, so the list can be rebuilt at each call and an order still finds
 * its item.
 */
import type { KestroCategory, KestroDenomination, KestroItem } from '../../../src/foundation/records/store.ts';
import type { GeoCountry } from '../../../src/foundation/types.ts';
import { countries } from '../countries.ts';
import { artUrl, type Look, type Sign } from './art.ts';
import { rangeOf, roundAmount, type Range } from './money.ts';

/**
 * Ids are positions counted from 1, so Gift Card is 1 and Payment Cards is 7. Append new
 * categories at the end, or the later ones change their ids.
 */
export const categories: readonly KestroCategory[] = [
  'Gift Card',
  'Food',
  'Fashion',
  'Home',
  'Travel',
  'Gaming',
  'Payment Cards',
].map((name, index) => ({ id: index + 1, name }));

/** Values in USD, as a range or a list. They are converted to round amounts in the buyer's currency. */
type Values = Range | readonly number[];
/**
 * The order of the fields matters, since products unpacks rows by position. The optional last part
 * is spread over the finished item and can replace its fields.
 */
type Row = [name: string, category: string, sign: Sign, colour: string, values: Values, more?: Partial<KestroItem>];

/** Two items whose orders always fail, for tests. */
export const outOfStock = 'Qandila Lamps';
export const refunded = 'Marjanelle Jewellery';

/**
 * The position of a row is part of its cards' ids, so inserting or removing one shifts the ids of
 * all rows below it. Categories must be spelled as in the list above, because they are matched by
 * name.
 */
const cards: readonly Row[] = [
  ['Tamrelle Market', 'Food', 'basket', '1f6f5c', { from: 10, to: 500 }, { discount: { value: 5 } }],
  ['Zaytura Kitchen', 'Food', 'leaf', '6b7a2f', [5, 10, 25, 50]],
  ['Kitabra Books', 'Gift Card', 'book', '345a86', { from: 3, to: 130 }],
  ['Dawarro Coffee', 'Food', 'cup', '7a4b32', [7]],
  [
    'Noorwick Fashion',
    'Fashion',
    'moon',
    '5b3f78',
    [15, 30, 60],
    { allowedCountries: 'Kuwait,Saudi Arabia,United Arab Emirates' },
  ],
  ['Baytelle Home', 'Home', 'home', 'a0643c', { from: 15, to: 800 }, { discount: { value: 2.5 } }],
  ['Masarro Rides', 'Travel', 'road', '2e2e38', [3, 7, 15], { restrictedCountries: 'France,Spain,italy' }],
  [refunded, 'Fashion', 'gem', '8d2f4f', [15]],
  [outOfStock, 'Home', 'star', 'b07a1e', [15, 30]],
  ['Rihlano Hotels', 'Travel', 'moon', '23506b', { from: 30, to: 1500 }],
  ['Safiro Air', 'Travel', 'wave', '1d7f9c', { from: 60, to: 3000 }],
  ['Halwezza Sweets', 'Food', 'star', 'b3476a', [5, 10, 20]],
  ['Sahmira Sports', 'Gift Card', 'signal', 'c0562b', { from: 6, to: 300 }, { discount: { value: 8 } }],
  ['Attarelle Perfumes', 'Gift Card', 'gem', '7b5a99', [15, 30]],
  ['Hadiqano Flowers', 'Home', 'leaf', '3d7d46', [15, 30, 60]],
  ['Warqella Papers', 'Gift Card', 'book', '596273', [3, 6]],
  ['Lumizar Electronics', 'Home', 'signal', '1b3b6f', { from: 15, to: 1500 }],
  ['Falconia', 'Gaming', 'pad', '3a2f6b', [3, 6, 15, 30]],
  ['Pixorra', 'Gaming', 'star', 'a33b7b', { from: 3, to: 60 }],
  ['Dune Riders', 'Gaming', 'road', 'b06a2c', [6], { discount: { value: 10 } }],
  ['Starfennec', 'Gaming', 'moon', '225a5a', [3, 15]],
];

/** Sold in all countries. The app has an FAQ for the first two. */
const prepaid: readonly (readonly [id: number, ...Row])[] = [
  [18279, 'Nuvarra Prepaid', 'Payment Cards', 'wave', '26262a', { from: 10, to: 500 }, { discount: { value: 4 } }],
  [18280, 'Nuvarra Prepaid Plus', 'Payment Cards', 'wave', '8a6a3f', [20, 50, 100, 200]],
  [18301, 'Solmera Travel Card', 'Payment Cards', 'moon', '1c5d7a', { from: 20, to: 1000 }],
  [18302, 'Qamarelle Card', 'Payment Cards', 'star', '5d3b80', [50, 100]],
  [18303, 'Tavrino Virtual', 'Payment Cards', 'gem', '20665a', { from: 5, to: 200 }],
  [18304, 'Meridano Card', 'Payment Cards', 'leaf', '8c4a2a', [20]],
];

/**
 * The order counts: products lists all cards of the first country before those of the next, so a
 * search without a country finds AE first. A code that isn't among the known countries is skipped
 * silently.
 */
export const sellingTo = ['AE', 'SA', 'TR', 'ID', 'GB', 'FR', 'PK', 'US'];

export const countryOf = (code: string): GeoCountry | undefined => countries.find(({ isoCode2 }) => isoCode2 === code);

function denominationOf(values: Values, currency: string): KestroDenomination {
  // Tells a range from a list: an array has no property named "from".
  if ('from' in values) return rangeOf(values, currency);
  return { type: 'FIXED', fixedRecipient: values.map((dollars) => roundAmount(dollars, currency)) };
}

/**
 * Tamrelle Market becomes Tamrelle. The fallback is there for the type checker, as split returns
 * at least one part here.
 */
const word = (name: string): string => name.split(' ')[0] ?? name;

/** As suppliers send them: quoted, and with some HTML entities. */
const instructions = (name: string) => ({
  concise: `Use the card in any ${word(name)} shop.`,
  verbose: JSON.stringify(
    `Show the card number at the till, or type it with the PIN at ${word(name)}&#39;s online checkout.&#13;The rest of the value stays on the card until it is used up.`,
  ),
});

/** All cards, as the app gets them. */
export function products(world: string): readonly KestroItem[] {
  // Makes one item from a row. The kind only affects the picture, where a chip marks cards to pay
  // with.
  const describe = (id: number, country: GeoCountry, row: Row, kind: Look['kind']): KestroItem => {
    const [name, category, sign, colour, values, more] = row;
    return {
      id,
      name,
      imageUrl: artUrl(world, { kind, sign, colour, word: word(name) }),
      countryId: country,
      recipientCurrency: country.currencySymbol,
      categoryId: { id: categories.findIndex((one) => one.name === category) + 1 },
      denomination: denominationOf(values, country.currencySymbol),
      validity: '12 months from purchase',
      redeemInstructions: instructions(name),
      ...more,
    };
  };
  // The third row, Kitabra Books, gets 3000 plus the country's id. Ids stay distinct only while
  // country ids are below 1000. Row 18 yields 18000 plus the country's id, the same thousand as
  // the prepaid ids, so no country sold to may have an id such as 279 or 301.
  const here = sellingTo.flatMap((code) => {
    const country = countryOf(code);
    return country ? cards.map((row, index) => describe((index + 1) * 1000 + country.id, country, row, 'card')) : [];
  });
  // Prepaid cards take their currency from this country and keep their own ids. They come after
  // all the others, and would be left out if the country were unknown.
  const home = countryOf('US');
  return [...here, ...(home ? prepaid.map(([id, ...row]) => describe(id, home, row, 'chip')) : [])];
}
