import type { LangText } from '#/i18n/keys';
import { fluent } from '#/i18n/fluent';

export interface PaymentState {
  /** Something is being paid, reported or asked for. */
  isBusy: boolean;
  /** An earlier payment that the server has not heard of. */
  isOwed: boolean;
  hasPortfolio: boolean;
  /** Typed ones; 0 for no number. */
  months: number;
  isLoading: boolean;
  hasQuote: boolean;
  isLow: boolean;
  hasFailed: boolean;
}

export interface PayButton {
  text: string;
  /** None: it can't be pressed. */
  does?: 'report' | 'ask' | 'pay';
}

/** What the button says and does. It never pays while something is owed, nor without the price of exactly these months. */
export function payButton(state: PaymentState, langText: LangText): PayButton {
  const { in_progress, Retry, Input, Duration, Low, Balance, Confirm } = langText;
  if (state.isBusy) return { text: in_progress };
  if (state.isOwed) return { text: Retry, does: 'report' };
  if (!state.hasPortfolio) return { text: Confirm };
  if (!state.months) return { text: fluent(`${Input} ${Duration}`) };
  if (state.isLoading) return { text: in_progress };
  if (!state.hasQuote) return { text: Retry, does: 'ask' };
  if (state.isLow) return { text: fluent(`${Low} KOVA ${Balance}`) };
  return { text: state.hasFailed ? Retry : Confirm, does: 'pay' };
}
