/** The form for a transaction, and its fields for the server. */
import { TransactionAction, TRANSACTION_TYPES } from '#/foundation/enums';
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import { parseDecimalInput } from '#/foundation/inputs';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { PortfolioTransaction } from '../../lib/portfolioDisplay';

export interface TransactionForm {
  action: TransactionAction;
  quantity: string;
  /** Price of one coin, in the display currency. */
  price: string;
  /** USD */
  fees: string;
  notes: string;
}

export const isTrade = (action: TransactionAction): boolean =>
  action === TransactionAction.BUY || action === TransactionAction.SELL;

/** The coin's current price, until the user enters another one. */
export const defaultPrice = (usd: number | string | undefined, curRate: number): string =>
  Number(usd) ? numAdj.str(numAdj.r(Number(usd) * curRate, 4)) : '';

/** An empty form, or one filled with a transaction. */
export function startForm(tx: PortfolioTransaction | undefined, curRate: number): TransactionForm {
  const [action = TransactionAction.TRANSFER_OUT] = TRANSACTION_TYPES;
  if (!tx) return { action, quantity: '', price: '', fees: '', notes: '' };
  const hasPrice = isTrade(tx.transactionAction) && tx.cost && tx.price;
  return {
    action: tx.transactionAction,
    quantity: tx.quantity ?? '',
    price: hasPrice ? new Decimal(tx.price ?? 0).times(curRate).toFixed() : '',
    fees: tx.feesUSD ? numAdj.str(tx.feesUSD) : '',
    notes: tx.notes ?? '',
  };
}

/** The UTC day of a time, as "2026-12-23". */
export const utcDay = (time: number): string => new Date(time).toISOString().slice(0, 10);

const isPositive = (text: string): boolean => (parseDecimalInput(text) ?? 0) > 0;

/** The first error in the form, as a text for the user. */
export function refusalOf(
  { action, quantity, price, fees }: TransactionForm,
  day: string,
  langText: LangText,
): string | undefined {
  const { is_required: isRequired, enter_valid_amount: invalid } = langText;
  if (!quantity.trim()) return fluent(`${langText.Quantity} ${isRequired}`);
  if (!isPositive(quantity)) return invalid;
  if (isTrade(action)) {
    if (!price.trim()) return fluent(`${langText.price_per_token} ${isRequired}`);
    if (!isPositive(price)) return invalid;
  }
  if (fees && !isPositive(fees)) return fluent(`${langText.Fees} ${invalid}`);
  return day ? undefined : fluent(`${langText.Date} ${isRequired}`);
}

/** The fields for the server. Empty ones are left out, or deleted from a transaction that had them. */
export function fieldsOf(form: TransactionForm, day: string, curRate: number, isUpdate: boolean) {
  const nothing = isUpdate ? null : undefined;
  const price = isTrade(form.action) ? parseDecimalInput(form.price) : undefined;
  return {
    quantity: form.quantity,
    price: price === undefined ? nothing : new Decimal(price).div(curRate).toNumber(),
    transactionDateTime: Date.parse(`${day}T00:00:00Z`),
    transactionAction: form.action,
    feesUSD: parseDecimalInput(form.fees) ?? nothing,
    notes: form.notes || nothing,
  };
}
