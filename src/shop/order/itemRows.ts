/*
 * Turns a store item into rows for a list. `itemRows` describes the item and hands the places of
 * an eSIM to `placeRows`, while `packageRows` lists what the package contains. A field without a
 * value gives no row, so callers can spread the results straight into their own lists. Rows are
 * put together from partial props, and what is written after a spread overrides it.
 */
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import type { KestroESIMPackage } from '#/foundation/records/store';
import { storeCountryFlag, storeCountryISO, storeCountryName } from '#/foundation/services/countryTexts';
import type { GeoCountry } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import { forwardArrow } from '#/ui/lists/forwardArrow';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { coverageCard } from '../lib/packages';
import { storeRegionIcon } from '../lib/storePrices';
import { pictureOf, type Subject } from './subject';

/**
 * Passed in by the caller, since the functions here are not components and can't use hooks to get
 * the theme or the language.
 */
export interface RowStyle {
  colors: ThemeColors;
  langText: LangText;
}

/** Row props for one of the app's own icons. */
export const drawn = (img: listButtonObj['img'], { colors }: Pick<RowStyle, 'colors'>): listButtonObj => ({
  img,
  imgNotRound: true,
  tintMainImg: colors.primaryText,
});

/** Row props for an arrow that opens another screen. */
export const leads = (action: () => void, { colors }: Pick<RowStyle, 'colors'>): listButtonObj => ({
  ...forwardArrow(colors),
  action,
});

/**
 * Without a phone code `t4` stays empty, instead of showing "+undefined".
 */
const countryRow = (country: GeoCountry, { langText }: RowStyle): listButtonObj => ({
  img: storeCountryFlag(country),
  imgCover: true,
  t1: country.name,
  t2: langText.Country,
  t3: storeCountryISO(country),
  t4: country.phoneCode && `+${country.phoneCode}`,
});

/**
 * Used for the item's full name, which comes first in the details of an order.
 */
export const nameRow = (name: string, style: RowStyle): listButtonObj => ({
  ...drawn(ImageUri.docsIcon, style),
  t1: style.langText.Details,
  t3: name,
  // A long name takes several lines.
  heightFlexible: true,
  style: { alignItems: 'center' },
});

/** Rows that describe the item and the countries where it works. */
export function itemRows(
  subject: Subject,
  value: number | undefined,
  style: RowStyle,
  navigation: StackNavigation | undefined,
): readonly listButtonObj[] {
  const { item, eSIM, region, phoneNumber, description, currency } = subject;
  const { langText } = style;
  // Rows are pushed in the order in which they appear: phone, places, country, region, value,
  // validity, description.
  const rows: listButtonObj[] = [];
  if (phoneNumber) rows.push({ ...drawn(ImageUri.callIcon, style), t1: langText.Phone, t3: phoneNumber });
  if (eSIM) rows.push(...placeRows(eSIM, style, navigation));
  if (item?.countryId) rows.push(countryRow(item.countryId, style));
  // A region has no picture of its own here, so it shows the flag of the item's country.
  if (region) rows.push({ img: storeCountryFlag(item?.countryId), imgCover: true, t1: langText.Region, t3: region });
  // Leaves out the row for 0 as well as for undefined, so an unknown value never shows as a price
  // of zero.
  if (value) {
    rows.push({
      img: pictureOf(subject),
      imgNotRound: true,
      imgFullSize: true,
      t1: kindName(subject, langText),
      t3: `${currency} ${numAdj.c(value)}`,
    });
  }
  if (item?.validity) {
    rows.push({ ...drawn(ImageUri.fendoxHistoryIcon, style), t1: langText.Validity, t2: item.validity });
  }
  // The description is headed by the item's name, since it explains what this particular value
  // buys.
  if (description) rows.push({ t1: subject.name, t2: description });
  return rows;
}

/**
 * Operator items are named by category: "DATA" gives the words for operator and data, and a
 * missing or different category falls back to the word for bundle.
 */
function kindName({ kind, item }: Subject, { Package, Product, Operator, Topup, Data, Bundle }: LangText): string {
  if (kind === 'ESIM') return Package;
  if (kind === 'PRODUCT') return Product;
  return fluent(`${Operator} ${{ TOPUP: Topup, DATA: Data }[item?.category ?? ''] ?? Bundle}`);
}

function placeRows(
  { countries, countryId, regionId, coverage }: KestroESIMPackage,
  style: RowStyle,
  navigation: StackNavigation | undefined,
): listButtonObj[] {
  const { langText } = style;
  const rows: listButtonObj[] = [];
  // A list of countries takes precedence over a single one. It is shown as a number, and the arrow
  // opens the countries themselves.
  if (countries?.length) {
    // The joined names travel to the next screen along with the records.
    const countriesString = countries.map(storeCountryName).join(',');
    rows.push({
      ...drawn(ImageUri.mapIcon, style),
      t1: langText.Countries,
      t3: String(countries.length),
      ...leads(
        () => Navigation.goToStoreItemCountries(navigation, { allowed: true, countries, countriesString }),
        style,
      ),
    });
  } else if (typeof countryId === 'object' && countryId) {
    // `countryId` can be something other than a record, such as a bare id, and only a record has
    // the name and flag that the row needs.
    rows.push(countryRow(countryId, style));
  }
  if (regionId?.name) {
    rows.push({ ...drawn(storeRegionIcon(regionId), style), t1: regionId.name.toUpperCase(), t2: langText.Region });
  }
  if (coverage) {
    // The keys must match the values of `coverage`, or the row has no text.
    const names = { LOCAL: langText.Local, REGIONAL: langText.Regional, GLOBAL: langText.Global };
    rows.push({
      img: coverageCard(coverage),
      imgNotRound: true,
      imgFullSize: true,
      t1: langText.Coverage,
      t3: names[coverage],
    });
  }
  return rows;
}

/**
 * A minus sign stands for no limit, so -1 reads as unlimited. The quantity may be a number or a
 * text, hence the conversion.
 */
const isUnlimited = (quantity: string | number): boolean => String(quantity).includes('-');

/** Rows with the contents of an eSIM package. */
export function packageRows(eSIM: KestroESIMPackage, style: RowStyle): readonly listButtonObj[] {
  const { Data, Voice, Unlimited, Validity } = style.langText;
  const { dataQuantity, dataUnit, voiceQuantity, voiceUnit, smsQuantity, pkgValidity, pkgValidityUnit } = eSIM;
  // The unit is optional and the trim removes the space it would leave: 100 messages read "100",
  // 60 with the unit "min" read "60 min".
  const amount = (quantity: string | number, unit = '') =>
    isUnlimited(quantity) ? Unlimited : `${quantity} ${unit}`.trim();
  // A quantity of 0 or undefined gives no row, while -1 is truthy and so keeps its row for voice
  // and SMS.
  return [
    ...(dataQuantity ? [{ ...drawn(ImageUri.networkCell, style), t1: Data, t3: `${dataQuantity} ${dataUnit}` }] : []),
    ...(voiceQuantity ? [{ ...drawn(ImageUri.callIcon, style), t1: Voice, t3: amount(voiceQuantity, voiceUnit) }] : []),
    ...(smsQuantity ? [{ ...drawn(ImageUri.phoneMsg, style), t1: 'SMS', t3: amount(smsQuantity) }] : []),
    ...(pkgValidity
      ? [
          {
            ...drawn(ImageUri.fendoxHistoryIcon, style),
            t1: Validity,
            t3: `${pkgValidity} ${pkgValidityUnit ?? ''}`.trim(),
          },
        ]
      : []),
  ];
}
