/*
 * Turns one portfolio's stored data into list rows: trade times, exchange, API key, coin set and
 * subscription. The functions are pure: texts, colours and the current time come in as arguments,
 * so the caller decides when a row is out of date. The rows carry no action. PVPortDetails spreads
 * the three settings rows into new objects and adds one there.
 */
import { ImageUri } from '#/assets/pictures';
import { timeAdj } from '#/foundation/format/time';
import type { PVPortfolio, PVTrades } from '#/foundation/records/automation';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import type { Analysis } from './analysis';
import { exchangeId, type PVExchange } from './exchanges';

/** Row with the time of the last trade and of the next check. Undefined for a portfolio that never had keys. */
export function tradeRow(trading: PVTrades | undefined, langText: LangText, now: number): listButtonObj | undefined {
  // A zero or missing time below counts as "not yet", so the row shows a text and not a date from
  // 1970.
  if (!trading) return undefined;
  const { lastTraded, nextCheck } = trading;
  // Two times are the same day if monthDay gives the same text for both.
  const dayOf = (time: number) =>
    timeAdj.monthDay(time) === timeAdj.monthDay(now) ? langText.Today : timeAdj.monthDay(time);
  return {
    t1: lastTraded ? timeAdj.dayMonthYear(lastTraded) : langText.no_trades,
    t2: langText.last_trade_time,
    t3: nextCheck ? `${dayOf(nextCheck)} - ${timeAdj.time24(nextCheck)}` : langText.not_yet_started,
    t4: langText.next_check_time,
    borderTop: true,
  };
}

/**
 * Takes a partial exchange, so an unknown one still gives a row, without name and logo.
 */
export const exchangeRow = ({ name, logo }: Partial<PVExchange>, langText: LangText): listButtonObj => ({
  t1: langText.Exchange,
  t3: name,
  icon: logo,
  borderTop: true,
});

interface RowsOf {
  settings: PVPortfolio | undefined;
  keyState: Pick<Analysis, 'apiError' | 'apiInvalid'>;
  langText: LangText;
  colors: ThemeColors;
  now: number;
}

const arrow = { icon: ImageUri.forwardArrowIcon, iconRTL: true, iconNotRound: true };

export function keyRow({ settings, keyState, langText, colors }: RowsOf): listButtonObj {
  // Without settings the chain stops before the brackets, so reading settings.exchId there can't
  // throw.
  const end = settings?.keyIds?.[exchangeId(settings.exchId) ?? ''];
  const { apiError, apiInvalid } = keyState;
  // The fault is appended to an existing key ID. Without one the title is Pending, but the tint
  // still turns red on apiError.
  const fault = apiError ? ` [${apiInvalid ? langText.Invalid : langText.Expired}]` : '';
  const tint = apiError ? colors.redText : colors.primaryText;
  return {
    ...arrow,
    t1: end ? end + fault : langText.Pending,
    t2: langText.api_key,
    t3: end ? langText.Update : langText.Add,
    t3Color: tint,
    tintRightIcon: tint,
  };
}

export const coinsetRow = ({ settings, langText, colors }: RowsOf): listButtonObj => ({
  ...arrow,
  t1: settings?.coinSetId,
  t2: `${langText.Coinset} Id`,
  t3: langText.Update,
  tintRightIcon: colors.primaryText,
});

export function subscriptionRow({ settings, langText, colors, now }: RowsOf): listButtonObj {
  const { subscription_validity, subscription_expired, not_subscribed, Extend, Subscribe } = langText;
  const look = { ...arrow, tintRightIcon: colors.primaryText };
  const paid = settings?.paid;
  // Both 0 and undefined mean that nothing was ever paid.
  if (!paid) return { ...look, t1: not_subscribed, t3: Subscribe };
  const date = timeAdj.dayMonthYear(paid);
  // A subscription that ends exactly now has expired. The date then moves from the title to the
  // second line.
  return paid > now
    ? { ...look, t1: date, t2: subscription_validity, t3: Extend }
    : { ...look, t1: subscription_expired, t2: date, t3: Extend };
}
