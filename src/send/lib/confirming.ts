/** What the confirm stage says and allows. */
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';

export interface Confirming {
  /** The fee is not known yet. */
  isFeeLoading: boolean;
  isSending: boolean;
  /** The last try failed. */
  hasFailed: boolean;
  /** The user need not prove himself any more. */
  isAuthorised: boolean;
  /** Words for an amount above the balance. */
  lowBalance: string;
  /** The amount can be sent. */
  isValid: boolean;
  /** "ETH 0.5" */
  amount: string;
}

/** The words on the swipe control: why it can't be used, or what it will do. */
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
