/** The screener's constants: names in its API, and texts on the screen. */
import { HALAL_LABEL, STATUS_APPROVED, STATUS_PENDING, STATUS_REJECTED } from '#/foundation/constants';
import type { ZovozizStatus } from '#/foundation/records/screener';
import { fluent } from '#/i18n/fluent';
import type { ScreeningRequestStatus } from './screeningRequest';

/** Maps both ways, name to number and number to name. The API takes the names. */
const numbered = <const Name extends string>(names: readonly Name[]) =>
  Object.fromEntries(
    names.flatMap((name, number) => [
      [name, number],
      [number, name],
    ]),
  ) as Readonly<Record<Name, number> & Record<number, Name>>;

export const StatusType = numbered(['PENDING', 'APPROVED', 'REJECTED']);
export const OrderByType = numbered(['ASC', 'DESC']);
export const CryptoSortByType = numbered([
  'percent_change_1h',
  'percent_change_24h',
  'percent_change_7d',
  'percent_change_30d',
  'percent_change_60d',
  'percent_change_90d',
  'price',
  'market_cap',
  'circulating_supply',
  'total_supply',
  'max_supply',
]);

/** The API's range of a chart, by the field of a coin that has its prices. */
export const graphValueMap = {
  historical_prices_24h: 'hours_24',
  historical_prices_7d: 'days_7',
  historical_prices_1m: 'month_1',
  historical_prices_1y: 'year_1',
} as const;
export type PriceRange = keyof typeof graphValueMap;
export type PriceInterval = (typeof graphValueMap)[PriceRange];

/** The field of a portfolio's summary that has its values, by the chart's range. */
export const portfolioGraphValueMap = {
  '24h': 'portfolioWorth24h',
  '7d': 'portfolioWorth7d',
  '1m': 'portfolioWorth1m',
  '1y': 'portfolioWorth1y',
} as const;

/** A verdict in English, whatever the user's language. */
export const halalCoinStatusMap: Readonly<Record<ZovozizStatus, string>> = {
  APPROVED: HALAL_LABEL,
  PENDING: 'Not Screened',
  REJECTED: 'Non Compliant',
  DEBATABLE: 'Debatable',
};

export const screeningRequestStatusMap: Readonly<Record<ScreeningRequestStatus, string>> = {
  'AWAITING PAYMENT CONFIRMATION': 'Pending',
  'PENDING PAYMENT': 'Pending Payment',
  REVIEWED: 'Reviewed',
  'PAYMENT FAILED': 'Payment Failed',
  INREVIEW: 'In Review',
};

type VerdictTexts = Record<'Halal' | 'not_screened' | 'non_compliant' | 'Debatable', string>;

/** A verdict in the user's language. */
export function statusLabel(status: string | undefined, langText: VerdictTexts): string {
  if (status === STATUS_APPROVED) return langText.Halal;
  if (status === STATUS_PENDING) return langText.not_screened;
  return status === STATUS_REJECTED ? langText.non_compliant : langText.Debatable;
}

/** The long form beside a coin's price. All verdicts but the best are in English, as the reviewers word them. */
export const detailLabel = (status: ZovozizStatus, langText: Record<'Halal' | 'Verified', string>): string =>
  status === STATUS_APPROVED ? fluent(`${langText.Halal} ${langText.Verified}`) : halalCoinStatusMap[status];
