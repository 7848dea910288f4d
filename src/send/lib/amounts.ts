/** The amount that a user enters, in coins or in his currency, and its value in the other unit. */
import { Decimal } from '#/foundation/format/decimal';
import { exactAmount, numAdj } from '#/foundation/format/numbers';
import { sanitizeNumericInput, typedAmount } from '#/foundation/inputs';
import type { CurData, UserToken } from '#/foundation/types';

/** Significant digits. */
const sendRounding = 6;

/** The text in the field, and its unit. */
export interface Entry {
  text: string;
  unit: 'coin' | 'fiat';
}

export const nothing: Entry = { text: '', unit: 'coin' };

export interface Amounts {
  /** Decimal texts; empty without an amount. */
  coin: string;
  fiat: string;
}

type Priced = Pick<UserToken, 'price' | 'decimals'>;

type Rounding = typeof Decimal.ROUND_HALF_UP | typeof Decimal.ROUND_DOWN;

/** Rounds to 6 significant digits; larger values to whole numbers. */
function rounded(value: Decimal, mode: Rounding = Decimal.ROUND_HALF_UP): Decimal {
  return value.gt(10 ** sendRounding) ? value.integerValue(mode) : value.precision(sendRounding, mode);
}

const textOf = (value: Decimal): string => (value.isFinite() ? value.toFixed() : '');

const coinToFiat = (amount: string, { price = 0 }: Priced, { rate }: CurData): string =>
  textOf(rounded(new Decimal(amount).times(price).times(rate)));

/** Never returns more decimals than the token has. */
const fiatToCoin = (amount: string, { price = 0, decimals }: Priced, { rate }: CurData): string =>
  textOf(rounded(new Decimal(amount).div(rate).div(price)).decimalPlaces(decimals, Decimal.ROUND_DOWN));

/** The whole balance as an amount, rounded down so that it never exceeds the balance. */
export const wholeBalance = (balance: string | undefined): Entry => ({
  text: textOf(rounded(new Decimal(balance || 0), Decimal.ROUND_DOWN)),
  unit: 'coin',
});

/** Cleans up typed text: only characters of an amount, and no more decimals than the token has. */
export function typed(text: string, unit: Entry['unit'], { decimals }: Priced): Entry {
  return { text: unit === 'coin' ? typedAmount(text, decimals) : sanitizeNumericInput(text), unit };
}

/** The amounts in coins and in money for an entry. */
export function amountsOf({ text, unit }: Entry, token: Priced, cur: CurData): Amounts {
  if (!text || text === '0') return { coin: '', fiat: '' };
  return unit === 'fiat'
    ? { coin: fiatToCoin(text, token, cur), fiat: text }
    : { coin: text, fiat: coinToFiat(text, token, cur) };
}

interface Line {
  isFiat: boolean;
  amounts: Amounts;
  token: Priced & Pick<UserToken, 'symbol' | 'isNativeToken'>;
  cur: CurData;
  isMax: boolean;
  /** In the coin itself. Only a whole balance has to leave room for it. */
  fee: string | undefined;
  afterFees: string;
}

const digits = 4;

/** The line under the field, with the amount in the other unit. */
export function otherUnit({ isFiat, amounts, token, cur, isMax, fee = '0', afterFees }: Line): string {
  const mark = isFiat ? token.symbol.toUpperCase() : cur.sign;
  const shown = numAdj.c(isFiat ? amounts.coin : amounts.fiat, digits);
  if (!isMax || !token.isNativeToken || !amounts.coin) return `${mark} ${shown}`;
  const left = Decimal.max(0, new Decimal(amounts.coin).minus(fee)).toFixed();
  const shownLeft = numAdj.c(isFiat ? left : coinToFiat(left, token, cur), digits);
  return shownLeft === shown ? `${mark} ${shown}` : `${mark} ${shown} ~ ${shownLeft} (${afterFees})`;
}

/** An exact amount, for small spaces: a long one loses its last digits. */
export function shortAmount(amount: string): string {
  const exact = exactAmount(amount);
  return exact.length > 12 ? numAdj.c(amount, sendRounding, true) : exact;
}
