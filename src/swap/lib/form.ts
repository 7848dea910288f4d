/** The two boxes of the swap form. One holds what was typed, the other what a quote makes of it. */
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
  /** The text is money, not coins. */
  isFiat: boolean;
  /** What it stood for when it was entered, in coins. */
  amount: string;
  /** The whole balance. */
  isMax: boolean;
}

export const noEntry: Entry = { side: 'from', text: '', isFiat: false, amount: '0', isMax: false };

type Cur = Pick<CurData, 'rate' | 'sign'>;

const unitPrice = ({ price = 0 }: UserToken, { rate }: Cur): Decimal => new Decimal(price).times(rate);

/** The text that says the same in the other unit, or in coins as in money. */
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

/** What an entry in one of the boxes asks for. */
export function entered({ side = 'from', text: typed, token, isFiat, isMax = false }: Entered, cur: Cur): Entry {
  const text = inputValueValidation(typed);
  const coins = isFiat ? convert(text, token, cur, false) : text;
  return { side, text, isFiat, isMax, amount: decimalAdj({ amount: coins || '0', decimals: token.decimals }) };
}

/** All that the wallet has, a little less rather than more. */
export function wholeBalance(token: UserToken, isFiat: boolean, cur: Cur): Entry {
  const coins = token.bal || '0';
  const text = sixDigits(isFiat ? convert(coins, token, cur, true) : coins, true);
  return entered({ text, token, isFiat, isMax: true }, cur);
}

/** The same amount in the other unit. */
export function turned(entry: Entry, fromText: string, token: UserToken, cur: Cur): Entry {
  const isFiat = !entry.isFiat;
  if (!Number(fromText)) return { ...entry, isFiat };
  return entered({ text: sixDigits(convert(fromText, token, cur, isFiat)), token, isFiat, isMax: entry.isMax }, cur);
}

interface Boxes {
  entry: Entry;
  fromToken: UserToken;
  toToken: UserToken;
  /** Those that answer the entry. */
  quotes: SwapQuotes | undefined;
}

/** What the boxes hold, and under each the same amount in the other unit. */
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
