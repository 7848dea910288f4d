/*
 * Checks the text and action of the payment button, above all which condition wins when several
 * hold.
 */
import { expect, test } from 'vitest';
import { en } from '#/i18n/en';
import { payButton, type PaymentState } from './payButton';

/**
 * A state that can pay. Each row overrides only some fields, so a row with two obstacles shows
 * their order.
 */
const ready: PaymentState = {
  isBusy: false,
  isOwed: false,
  hasPortfolio: true,
  months: 1,
  isLoading: false,
  hasQuote: true,
  isLow: false,
  hasFailed: false,
};

test.each<[Partial<PaymentState>, string, string?]>([
  [{}, 'Confirm', 'pay'],
  [{ hasFailed: true }, 'Retry', 'pay'],
  // After a payment the button only reports, whatever else is wrong.
  [{ isOwed: true, isLow: true, hasQuote: false, isLoading: true }, 'Retry', 'report'],
  [{ isOwed: true, isBusy: true }, 'In Progress'],
  [{ hasQuote: false, hasFailed: true }, 'Retry', 'ask'],
  [{ isLoading: true, isLow: true }, 'In Progress'],
  [{ months: 0, isLow: true }, 'Input Duration'],
  [{ isLow: true, hasFailed: true }, 'Low KOVA Balance'],
  [{ hasPortfolio: false }, 'Confirm'],
])('%j: %s', (state, text, does) => {
  // Rows without a third value expect no action, so the button is disabled.
  expect(payButton({ ...ready, ...state }, en)).toEqual({ text, ...(does && { does }) });
});
