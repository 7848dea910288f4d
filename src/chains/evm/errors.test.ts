/*
 * Checks which text `evmError` gives the user for a thrown value, and how `isAlreadyKnown`
 * recognises a repeated broadcast. The errors are built by hand, so no node is needed. Patterns
 * are tried in a fixed order on the lowercased messages of an error and its causes; when none
 * fits, the outermost message is used.
 */
import { InvalidInputRpcError } from 'viem';
import { expect, test } from 'vitest';
import { en } from '#/i18n/en';
import { NoAnswerError } from '../noAnswer';
import { evmError, isAlreadyKnown } from './errors';

// The last row has no `slippagePer`, so the trade texts don't apply and the message is merely
// lowercased.
test.each([
  ['err: insufficient funds for gas * price + value', 'ETH balance insufficient to pay for network fees.'],
  ['replacement transaction underpriced', 'Transaction underpriced. Please increase the gas price.'],
  ['tx fee (2 ether) exceeds the configured cap (1 ether)', 'Transaction fee exceeds the configured cap of ETH 100'],
  ['Not enough balance', 'Not have enough balance of ETH'],
  ['LOW_FUNDS', 'Balance insufficient to pay for transaction.'],
  ['nonce too low: next nonce 5, tx nonce 4', 'Transaction is invalid. Please try again.'],
  ['Insufficient liquidity', 'insufficient liquidity'],
])('%s', (message, text) => {
  // The symbol is trimmed and put in upper case: ' eth' becomes 'ETH'.
  expect(evmError({ error: new Error(message), nativeSy: ' eth' })).toBe(text);
});

test('the message comes from the node, however often the library wraps it', () => {
  const cause = new Error('Estimate failed', { cause: new Error('insufficient funds for gas') });
  expect(evmError({ error: new Error('Sending failed', { cause }), nativeSy: 'BNB' })).toBe(
    'BNB balance insufficient to pay for network fees.',
  );
  // No pattern fits, so the outer message is shown and the inner 'Odd' is not.
  expect(evmError({ error: new Error('Sending failed', { cause: new Error('Odd') }) })).toBe('sending failed');
});

test('trades have their own messages, and callers can add theirs', () => {
  const slippagePer = 0.5;
  expect(evmError({ error: { message: 'No LIQUIDITY' }, slippagePer })).toBe('Insufficient liquidity for this trade.');
  expect(evmError({ error: 'Slippage high', slippagePer })).toBe(
    'Amount exceeds slippage limit of 0.5%. Please try again later.',
  );
  // Without an error the fee text is used. The missing symbol leaves the space at its start.
  expect(evmError({ error: undefined, slippagePer })).toBe(
    ' balance or liquidity insufficient to pay for network fees.',
  );
  // An object without a message is shown as JSON, lowercased before `resolve` gets it.
  expect(evmError({ error: { code: 'ODD' }, resolve: (text) => `Sorry: ${text}` })).toBe('Sorry: {"code":"odd"}');
  expect(evmError({ error: new Error('Failed', { cause: new NoAnswerError() }) })).toMatch('does not answer');
});

// The last message contains 'known transaction' too, but inside a word, where the pattern's word
// boundary rules it out.
test.each([
  ['already known', true],
  ['AlreadyKnown', true],
  ['known transaction: 9b1e', true],
  ['Transaction with the same hash was already imported.', true],
  ['unknown transaction type', false],
])('whether a node already has the transaction: %s', (message, isKnown) => {
  expect(isAlreadyKnown(new Error(message))).toBe(isKnown);
});

test("the user never reads the library's guesses, nor the engine's message for a bug of ours", () => {
  // The library's short message for this class is a guess, so the text comes from `details`, the
  // message of the wrapped error.
  const error = new InvalidInputRpcError(new Error('Gas limit exceeds the block'));
  expect(evmError({ error })).toBe('gas limit exceeds the block');
  const fault = new TypeError('Cannot convert null to a BigInt');
  // The general text wins even though `resolve` is given, because faults of our own are checked
  // before it is called.
  expect(evmError({ error: new Error('Sending failed', { cause: fault }), resolve: (text) => text })).toBe(
    en.something_went_wrong_please,
  );
});
