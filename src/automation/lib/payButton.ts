import type { LangText } from '#/i18n/keys';
import { fluent } from '#/i18n/fluent';

export interface PaymentState {
  /** A payment, a report or a request is in progress. */
  isBusy: boolean;
  /** An earlier payment has not been reported to the server. */
  isOwed: boolean;
  hasPortfolio: boolean;
  /** Typed number of months; 0 if it isn't a number. */
  months: number;
  isLoading: boolean;
  hasQuote: boolean;
  isLow: boolean;
  hasFailed: boolean;
}

export interface PayButton {
  text: string;
  /** Undefined: the button is disabled. */
  does?: 'report' | 'ask' | 'pay';
}

/**
 * Text and action of the button. It never pays while an earlier payment is unreported, nor without a quote for exactly
 * these months.
 */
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
