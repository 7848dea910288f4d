/** The label and the state of the swipe control. */
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';

export interface Confirming {
  /** The fee is not known yet. */
  isFeeLoading: boolean;
  isSending: boolean;
  /** The last try failed. */
  hasFailed: boolean;
  /** The user is authorised for this payment, or need not be. */
  isAuthorised: boolean;
  /** A message when the amount exceeds the balance, else empty. */
  lowBalance: string;
  /** The amount can be sent. */
  isValid: boolean;
  /** "ETH 0.5" */
  amount: string;
}

/** The label of the swipe control: why it is disabled, or what it does. */
export function swipeLabel(state: Confirming, langText: LangText): string {
  const { Preparing, Transaction, swipe_to, Send } = langText;
  if (state.isFeeLoading) return fluent(`${Preparing} ${Transaction}...`);
  if (state.isSending) return langText.in_progress;
  if (state.hasFailed) return fluent(`${swipe_to} ${langText.Retry}`);
  if (!state.isAuthorised) return langText.Confirm;
  return state.lowBalance || fluent(`${swipe_to} ${Send} #`, state.amount);
}

export const canSwipe = (state: Confirming): boolean =>
  !state.isFeeLoading && !state.isSending && !state.lowBalance && state.isValid;
