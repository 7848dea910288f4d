/*
 * Builds the whole list of eSIM packages once, when the module loads. `sell` makes one package per
 * entry of `sizes` for a place, and is called for each country, each region and the world, with a
 * higher price factor for wider coverage.
 */
import type { KestroESIMPackage, KestroRegion } from '../../../src/foundation/records/store.ts';
import { countries } from '../countries.ts';

/**
 * Country codes, separated by spaces. The order of the keys sets the region ids, from 1 for
 * Africa.
 */
const areas: Readonly<Record<string, string>> = {
  Africa: 'DZ EG GH KE MA MU NG SN TN TZ ZA',
  Asia: 'BD ID IN JP KR MY PK SG TH UZ VN',
  Caribbean: 'AG BB BS DO JM TT',
  Europe: 'AL AT BA BE CH DE ES FR GB GR IT NL PL PT SE TR',
  'Middle East': 'AE BH JO KW OM QA SA',
  'North America': 'CA MX US',
  Oceania: 'AU FJ NZ PG',
  'South America': 'AR BR CL CO PE UY',
};

export const regions: readonly KestroRegion[] = Object.keys(areas).map((name, index) => ({ id: index + 1, name }));

/**
 * Codes that `countries` lacks are skipped, and the result keeps the order of `countries`.
 */
const inArea = (codes: string) => countries.filter(({ isoCode2 }) => codes.split(' ').includes(isoCode2));

/** Prices are in USD, for one country. Regional and global packages cost more. */
const sizes: readonly (Partial<KestroESIMPackage> & { price: number; dataQuantity: number; pkgValidity: number })[] = [
  { price: 4.5, dataQuantity: 1, pkgValidity: 7 },
  { price: 9, dataQuantity: 3, pkgValidity: 30, discount: { value: 12.5 } },
  { price: 13, dataQuantity: 5, pkgValidity: 30 },
  { price: 22, dataQuantity: 10, pkgValidity: 30 },
  { price: 17, dataQuantity: 5, pkgValidity: 30, pkgType: 'DATA VOICE SMS', voiceQuantity: 100, smsQuantity: 50 },
  { price: 39, dataQuantity: 20, pkgValidity: 30, pkgType: 'DATA VOICE SMS', voiceQuantity: -1, smsQuantity: -1 },
];

/**
 * Ids leave room for ten sizes per place. Prices round to half dollars: for Asia, place 1002, the
 * second size gets id 10021 and costs 9 * 1.8 = 16.2, rounded to 16. `size` is spread last so that
 * its `pkgType` replaces the default.
 */
const sell = (place: number, name: string, factor: number, where: Partial<KestroESIMPackage>): KestroESIMPackage[] =>
  sizes.map(({ price, dataQuantity, ...size }, index) => ({
    id: place * 10 + index,
    name: `${name} ${dataQuantity} GB`,
    price: Math.round(price * factor * 2) / 2,
    dataQuantity,
    dataUnit: 'GB',
    voiceUnit: 'min',
    pkgValidityUnit: 'days',
    pkgType: 'DATA ONLY',
    ...where,
    ...size,
  }));

/**
 * Places must differ between the three groups, or package ids would collide.
 */
export const packages: readonly KestroESIMPackage[] = [
  ...countries.flatMap((country) => sell(country.id, country.name, 1, { coverage: 'LOCAL', countryId: country })),
  ...regions.flatMap((region) =>
    sell(1000 + region.id, region.name, 1.8, {
      coverage: 'REGIONAL',
      regionId: region,
      countries: inArea(areas[region.name] ?? ''),
    }),
  ),
  ...sell(2000, 'World', 2.6, { coverage: 'GLOBAL', countries: inArea(Object.values(areas).join(' ')) }),
];
