/*
 * Checks which toast a failed Bitcoin payment leads to, and when an amount counts as too small to
 * send. In `btcError` the failure's words outrank its code: the mempool case ends as a double
 * spend, although its code alone would give the broadcast text.
 */
import { expect, test } from 'vitest';
import { onToast } from '#/foundation/toast';
import { btcError, BTCError, btcMinCheck } from './errors';

test.each([
  ['data_failed', 'Transaction Setup Error'],
  ['signing_failed', 'Transaction cannot be signed'],
  [new BTCError('broadcast_error_blockstream', 'Not standard'), 'Transaction cannot broadcast. Try again later..'],
  [new BTCError('broadcast_error_mempool', 'A double spend'), 'Bitcoin balance cannot be double spent'],
  [new BTCError('fee', 'min relay fee not met'), 'Insufficient balance to pay for the fee'],
  [new Error('Anything else'), 'Transaction error, probably balance or fee is low'],
] as const)('%s', (failure, text) => {
  const toasts: unknown[] = [];
  const end = onToast((toast) => toasts.push(toast));
  btcError(failure);
  end();
  expect(toasts).toEqual([{ text, duration: 'long' }]);
});

test('the amount that the fee leaves must be worth sending', () => {
  const payment = { amount: '0.001', feeInBTC: '0.0002' };
  expect(btcMinCheck({ ...payment, balance: '0.0012' })).toBe('');
  // The fee takes the whole balance: 0.0002 - 0.0002 leaves 0 satoshis, below the limit of 546,
  // whatever amount was asked for.
  expect(btcMinCheck({ ...payment, balance: '0.0002' })).toBe(
    'Minimum amount to send excluding fees is BTC 0.00000546',
  );
});
