/*
 * Hands errors to `svmHandleTxError` and reads the toast that comes of them: the error's own
 * message, or a text of the app for missing rent, in both wordings, and for the app's own faults.
 */
import { expect, test } from 'vitest';
import { en } from '#/i18n/en';
import { toasts } from '../../../test/toasts';
import { svmHandleTxError } from './errors';

test.each([
  [new Error('Blockhash not found'), 'Blockhash not found'],
  [
    new Error('Transaction simulation failed: {"InsufficientFundsForRent":{"account_index":1}}'),
    en.amount_greater_balance,
  ],
  [new Error('Transaction results in an account (1) with insufficient funds for rent'), en.amount_greater_balance],
  [new TypeError('Cannot convert null to a BigInt'), en.something_went_wrong_please],
])('%s', (error, text) => {
  svmHandleTxError(error);
  expect(toasts).toEqual([text]);
});
