/** The two boxes of the swap form: one holds the typed amount, the other the quoted one. */
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import { decimalAdj, toCoin } from '#/foundation/format/units';
import { inputValueValidation } from '#/foundation/inputs';
import type { SwapQuotes } from '#/foundation/records/swap';
import type { CurData, UserToken } from '#/foundation/types';
import { sixDigits } from './quotes';

export type Side = 'from' | 'to';

export interface Entry {
  side: Side;
  text: string;
  /** The text is an amount of money, not of coins. */
  isFiat: boolean;
  /** In coins, at the price when it was entered. */
  amount: string;
  /** The whole balance. */
  isMax: boolean;
}

export const noEntry: Entry = { side: 'from', text: '', isFiat: false, amount: '0', isMax: false };

type Cur = Pick<CurData, 'rate' | 'sign'>;

const unitPrice = ({ price = 0 }: UserToken, { rate }: Cur): Decimal => new Decimal(price).times(rate);

/** Converts an amount from coins to money, or back. */
const convert = (text: string, token: UserToken, cur: Cur, isToFiat: boolean): string => {
  const price = unitPrice(token, cur);
  const value = isToFiat ? new Decimal(text || 0).times(price) : new Decimal(text || 0).div(price);
  return value.isFinite() ? value.toFixed() : '0';
};

interface Entered {
  side?: Side;
  text: string;
  token: UserToken;
  isFiat: boolean;
  isMax?: boolean;
}

/** Turns typed text into an entry. */
export function entered({ side = 'from', text: typed, token, isFiat, isMax = false }: Entered, cur: Cur): Entry {
  const text = inputValueValidation(typed);
  const coins = isFiat ? convert(text, token, cur, false) : text;
  return { side, text, isFiat, isMax, amount: decimalAdj({ amount: coins || '0', decimals: token.decimals }) };
}

/** The whole balance, rounded down. */
export function wholeBalance(token: UserToken, isFiat: boolean, cur: Cur): Entry {
  const coins = token.bal || '0';
  const text = sixDigits(isFiat ? convert(coins, token, cur, true) : coins, true);
  return entered({ text, token, isFiat, isMax: true }, cur);
}

/** Switches an entry between coins and money. */
export function turned(entry: Entry, fromText: string, token: UserToken, cur: Cur): Entry {
  const isFiat = !entry.isFiat;
  if (!Number(fromText)) return { ...entry, isFiat };
  return entered({ text: sixDigits(convert(fromText, token, cur, isFiat)), token, isFiat, isMax: entry.isMax }, cur);
}

interface Boxes {
  entry: Entry;
  fromToken: UserToken;
  toToken: UserToken;
  /** The routes for this entry. */
  quotes: SwapQuotes | undefined;
}

/** The texts of both boxes, and below each the same amount in the other unit. */
export function boxesOf({ entry, fromToken, toToken, quotes }: Boxes, cur: Cur) {
  const { side, text, isFiat, isMax } = entry;
  const route = quotes?.routes[0];
  const quoted = (units: string | undefined, decimals: number, token: UserToken, isDown: boolean): string => {
    const coins = sixDigits(toCoin(units, decimals), isDown);
    return isFiat ? sixDigits(convert(coins, token, cur, true)) : coins;
  };
  const typed = (own: Side) => (side === own ? text : '');
  const fromText =
    side === 'to' && route ? quoted(route.fromAmount, route.fromToken.decimals, fromToken, false) : typed('from');
  const toText = route ? quoted(route.toAmount, route.toToken.decimals, toToken, true) : typed('to');

  const caption = (token: UserToken, shown: string, usd: number): string => {
    if (isFiat) {
      const coins = usd ? usd / (token.price || Infinity) : convert(shown, token, cur, false);
      return `${token.symbol.toUpperCase()} ${numAdj.c(coins)}`;
    }
    return cur.sign + numAdj.c(usd ? usd * cur.rate : convert(shown, token, cur, true));
  };
  return {
    fromText,
    toText,
    fromCaption: caption(fromToken, fromText, isMax ? 0 : Number(route?.fromAmountUSD) || 0),
    toCaption: caption(toToken, toText, Number(route?.toAmountUSD) || 0),
  };
}
