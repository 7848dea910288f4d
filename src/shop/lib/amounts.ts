/** The value of a card or a top-up, typed in the recipient's currency or in dollars. */
import { numAdj } from '#/foundation/format/numbers';

export const STORE_AMOUNT_DECIMAL = 2;

/** Formats an amount. `up` rounds up, so the text is never less than the amount. */
export const written = (amount: number, up = false): string =>
  numAdj.r(amount, 6, up ? false : undefined).toFixed(STORE_AMOUNT_DECIMAL);

export interface Range {
  /** In the recipient's currency. */
  min: number;
  max: number;
  currency: string;
  /** Units of that currency per US dollar; undefined while unknown. */
  rate: number | undefined;
}

/** Local currency units per unit of the typed currency. */
const perTyped = ({ rate = 1 }: Range, inDollars: boolean): number => (inDollars ? rate : 1);

/**
 * The minimum or maximum as text. Pass `up` when the minimum is filled into the field, so that rounding doesn't put it
 * below the range.
 */
export const boundText = (range: Range, bound: 'min' | 'max', inDollars: boolean, up = false): string =>
  written(range[bound] / perTyped(range, inDollars), up);

/**
 * Converts typed text to an amount in the recipient's currency; undefined if the item isn't sold for it. A typed bound
 * means the exact one, even if its displayed text was rounded out of the range.
 */
export function chosenAmount(text: string, range: Range, inDollars: boolean): number | undefined {
  const typed = Number(text);
  if (!text.trim() || !(typed > 0)) return undefined;
  const isBound = (bound: 'min' | 'max', up?: boolean) => typed === Number(boundText(range, bound, inDollars, up));
  if (isBound('min') || isBound('min', true)) return range.min;
  if (isBound('max')) return range.max;
  const amount = inDollars ? Number(written(typed * perTyped(range, true))) : typed;
  return amount >= range.min && amount <= range.max ? amount : undefined;
}

export const rangeLine = (range: Range, inDollars = false): string => {
  const unit = inDollars ? 'USD' : range.currency;
  const line = `Min ${unit} ${boundText(range, 'min', inDollars)} - Max ${unit} ${boundText(range, 'max', inDollars)}`;
  return inDollars ? `≈ ${line}` : line;
};

/** The typed amount in both currencies. */
export function conversionLine(text: string, range: Range, inDollars: boolean): string {
  const { currency, rate = 1 } = range;
  const typed = Number(text) || 0;
  if (!inDollars) return `${currency} ${written(typed)} ≈ USD ${written(typed / rate)}`;
  return `USD ${written(typed)} ≈ ${currency} ${written(chosenAmount(text, range, true) ?? typed * rate)}`;
}

/** A fixed value, in dollars first. */
export function valueLine(value: number, { currency, rate }: Pick<Range, 'currency' | 'rate'>): string {
  const local = `${currency} ${numAdj.c(value)}`;
  if (currency === 'USD' || !rate) return local;
  return `USD ${numAdj.c(value / rate)} ≈ ${local}`;
}
