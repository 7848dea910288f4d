/** A screening request, as rows of a list. */
import { ImageUri } from '#/assets/pictures';
import { getFormattedAddress, pictureSource } from '#/foundation/display';
import { exactAmount, numAdj } from '#/foundation/format/numbers';
import { timeAdj } from '#/foundation/format/time';
import type { CryptoInsightCoin, ZovozizStatus } from '#/foundation/records/screener';
import type { SupportedChain, UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import { coinPictures } from '#/ui/lists/coinPictures';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { getStatusColor, getStatusIcon } from '../lib/portfolioDisplay';
import type { ScreenedCoin, ScreeningRequest, ScreeningRequestStatus } from '../lib/screeningRequest';
import { halalCoinStatusMap, screeningRequestStatusMap } from '../lib/statuses';

/**
 * What the row builders would otherwise need hooks for. Passing it in keeps them plain functions
 * that can be called in loops and conditions.
 */
export interface RowContext {
  colors: ThemeColors;
  langText: LangText;
  curSign: string;
  /** 0 until it is known. */
  curRate: number;
  allChainsServer: Readonly<Record<number, SupportedChain>>;
}

/**
 * Only finished states are listed. isRequestOpen relies on this, so adding a status here also
 * makes its requests count as closed.
 */
const marks: Partial<Record<ScreeningRequestStatus, string>> = { REVIEWED: '🟢', 'PAYMENT FAILED': '🔴' };
/**
 * 'REVIEWED' gives green and 'PAYMENT FAILED' red; any other status, or none, falls back to
 * orange.
 */
const markOf = (status: ScreeningRequestStatus | undefined): string => (status && marks[status]) ?? '🟠';
/** The reviewers are still working on it. */
export const isRequestOpen = ({ status }: ScreeningRequest): boolean => markOf(status) === '🟠';
/**
 * Empty for a missing status and for one that has no text in the map.
 */
export const statusText = (status: ScreeningRequestStatus | undefined): string =>
  (status && screeningRequestStatusMap[status]) ?? '';

/** The coin of a request, whether it comes from the coin's page or from the history. */
export interface RequestedCoin {
  /**
   * 0 if the coin is unknown; useQuote then asks for no price.
   */
  id: number;
  symbol: string;
  name: string;
  logo: string | undefined;
  status: ZovozizStatus | undefined;
}

/**
 * Merges two shapes of coin into one. The order's own coin data wins for logo and status.
 * Otherwise they come from `given`, which may name the same things `icon` or `logoUri`, and
 * `status` or `reviewStatus`.
 */
export function requestedCoin(
  given: Partial<CryptoInsightCoin & ScreenedCoin> | undefined,
  order: ScreeningRequest | undefined,
): RequestedCoin {
  const { id = 0, symbol = '', name = '', icon, logoUri, status, reviewStatus } = given ?? {};
  // The logo is chosen with `||`, so an empty string also falls through to the next source,
  // whereas the status with `??` skips only null and undefined.
  return {
    id,
    symbol: symbol.toUpperCase(),
    name: name.toUpperCase(),
    logo: order?.tokenId?.logoUri || icon || logoUri,
    status: order?.tokenId?.reviewStatus ?? status ?? reviewStatus,
  };
}

/**
 * Without a logo, the placeholder is tinted in the border colour; a real logo must stay untinted
 * to keep its own colours. Without a status, the third text stays undefined.
 */
export function coinRow(
  { symbol, name, logo, status }: RequestedCoin,
  { colors, langText }: RowContext,
): listButtonObj {
  // Used for both the status text and its icon, so the two always match.
  const colour = getStatusColor(status, colors);
  return {
    testId: 'request_coin',
    img: pictureSource(logo) ?? ImageUri.logoPlaceholderCircle,
    tintMainImg: logo ? undefined : colors.listBorder,
    t1: symbol,
    t2: name,
    t3: status && halalCoinStatusMap[status],
    t3Color: colour,
    t4: langText.current_status,
    icon: getStatusIcon(status, ImageUri),
    tintRightIcon: colour,
    iconSize: 20,
    iconFullSize: true,
  };
}

interface PaymentRow {
  token: Pick<UserToken, 'symbol' | 'blockChain' | 'logoURI'>;
  /** The coins to pay, as text, and their value in USD. Undefined until known. */
  amount: string | undefined;
  usd: number | undefined;
  /** Opens the choice of another token. */
  action?: () => void;
}

/**
 * Works before the price is known: missing parts show '__'. The value also needs a currency rate,
 * as a rate of 0 would show a wrong value of zero. With 5 USD and a rate of 2, 10 is formatted
 * behind the currency sign. The arrow icon is added only if there is an action, so a row that
 * can't be pressed doesn't look as if it could.
 */
export function paymentRow({ token, amount, usd, action }: PaymentRow, context: RowContext): listButtonObj {
  const { colors, langText, curSign, curRate, allChainsServer } = context;
  const symbol = token.symbol.toUpperCase();
  return {
    testId: 'request_payment',
    ...coinPictures(token.logoURI, allChainsServer[token.blockChain]?.icon, colors),
    t1: symbol,
    t2: langText.Payment,
    // With all its digits, as exactly this is paid.
    t3: amount ? `${symbol} ${exactAmount(amount)}` : '__',
    t4: usd !== undefined && curRate ? `${curSign} ${numAdj.c(usd * curRate)}` : '__',
    action,
    ...(action && { icon: ImageUri.forwardArrow, iconRTL: true, tintRightIcon: colors.primaryText, iconSize: 16 }),
  };
}

/** `percent`: undefined until the price is known. */
export const discountRow = (
  percent: number | undefined,
  symbol: string,
  { colors, langText }: RowContext,
): listButtonObj => ({
  testId: 'request_discount',
  img: ImageUri.percentIcon,
  imgNotRound: true,
  tintMainImg: colors.primaryText,
  t1: langText.Discount,
  t2: fluent(`${langText.applied_for} #`, symbol.toUpperCase()),
  t3: percent === undefined ? '__' : `${numAdj.c(percent)}% OFF`,
  t4: langText.Included,
});

/**
 * Text and mark are looked up separately, so a status without a text still shows its mark.
 */
export const stateRow = ({ status }: ScreeningRequest, { langText }: RowContext): listButtonObj => ({
  testId: 'request_status',
  t1: langText.Status,
  t3: `${statusText(status)} ${markOf(status)}`,
});

/**
 * The hash is shortened for display, and '__' stands in until there is one.
 */
export const hashRow = ({ txHash, createdAt }: ScreeningRequest, { langText }: RowContext): listButtonObj => {
  // A missing date becomes NaN or 0. Both are falsy, so the spread below adds no time or day to
  // the row.
  const time = Number(createdAt);
  return {
    testId: 'request_hash',
    t1: txHash ? getFormattedAddress(txHash) : '__',
    t2: langText.Hash,
    ...(time && { t3: timeAdj.time12(time), t4: timeAdj.dayNamedMonth(time) }),
  };
};

/** One row of the history. */
export function requestRow(request: ScreeningRequest, context: RowContext, action: () => void): listButtonObj {
  // No currency is needed here, as the history shows no amounts.
  const { colors, langText, allChainsServer } = context;
  // The two tokens have different roles: `tokenId` holds the coin to be screened and gives the
  // main picture, while `paymentTokenId` only gives the chain icon. Either may be missing; the
  // symbol is then empty, or the chain icon is left out.
  const { tokenId: coin, paymentTokenId: token, status } = request;
  return {
    ...coinPictures(coin?.logoUri, token && allChainsServer[token.blockChain]?.icon, colors),
    t1: coin?.symbol?.toUpperCase() ?? '',
    t2: coin?.reviewStatus === 'REJECTED' ? langText.Rescreening : langText.Screening,
    t3: markOf(status),
    t4: statusText(status),
    icon: ImageUri.forwardArrow,
    iconRTL: true,
    tintRightIcon: colors.primaryText,
    iconSize: 16,
    action,
  };
}
