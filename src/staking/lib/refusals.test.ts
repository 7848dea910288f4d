/*
 * Checks that node and contract errors become user messages, each with the retry sentence at its
 * end.
 */
import { expect, test } from 'vitest';
import { refusalText } from './refusals';

// The first row matches despite different capitals; the third falls back to the revert reason, in
// lower case.
test.each([
  ['Execution reverted with reason: x.\nexecution reverted: Lock is not expired yet', 'KOVA tokens are still locked'],
  ['insufficient funds for gas * price + value', 'BNB balance insufficient to pay for fees'],
  ['execution reverted: Already locked', 'already locked'],
  ['The network does not answer. Please try again later.', 'Something went wrong'],
])('%s', (wording, message) => expect(refusalText(wording)).toBe(`${message}. Please try again later.`));
