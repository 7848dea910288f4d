/** What the user enters about a transaction, and what the server is told of it. */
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
  /** Of one coin, in the display currency. */
  price: string;
  /** USD */
  fees: string;
  notes: string;
}

export const isTrade = (action: TransactionAction): boolean =>
  action === TransactionAction.BUY || action === TransactionAction.SELL;

/** The coin's price of today, until the user enters another one. */
export const defaultPrice = (usd: number | string | undefined, curRate: number): string =>
  Number(usd) ? numAdj.str(numAdj.r(Number(usd) * curRate, 4)) : '';

/** An empty form, or a transaction as it was entered. */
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

/** The day of a moment in UTC, as "2026-12-23". */
export const utcDay = (time: number): string => new Date(time).toISOString().slice(0, 10);

const isPositive = (text: string): boolean => (parseDecimalInput(text) ?? 0) > 0;

/** What is wrong, in words for the user. */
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

/** The fields for the server. What has no value is left out, or taken back from a transaction that had one. */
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
