/*
 * Checks the transaction form from typed text to the fields sent to the server. It covers which
 * error is reported first, how prices are converted between the display currency and USD, and how
 * an update differs from a new transaction.
 */
import { expect, test } from 'vitest';
import { en } from '#/i18n/en';
import { defaultPrice, fieldsOf, refusalOf, startForm, type TransactionForm } from './transactionForm';

/**
 * A valid form, so each case below fails only because of the field it changes.
 */
const form: TransactionForm = { action: 'buy', quantity: '0.5', price: '90', fees: '', notes: '' };
const day = '2025-01-15';

// Transfers need no price. Fees may be empty, but a typed zero is refused.
test.each<[Partial<TransactionForm>, string | undefined]>([
  [{}, undefined],
  [{ quantity: ' ' }, 'Quantity is required'],
  [{ quantity: '0.' }, 'Please enter a valid amount'],
  [{ price: '' }, 'Price per Token is required'],
  [{ price: '0' }, 'Please enter a valid amount'],
  [{ action: 'transfer_in', price: '' }, undefined],
  [{ fees: '0' }, 'Fees Please enter a valid amount'],
])('%o is refused with %s', (typed, refusal) => expect(refusalOf({ ...form, ...typed }, day, en)).toBe(refusal));

test('a transaction needs a date', () => expect(refusalOf(form, '', en)).toBe('Date is required'));

test('prices are entered in the display currency, and sent in USD', () => {
  // 90 at a rate of 0.9 is 100 USD. The fee stays 2.5, as fees are entered in USD.
  expect(fieldsOf({ ...form, fees: '2.5' }, day, 0.9, false)).toEqual({
    quantity: '0.5',
    price: 100,
    transactionDateTime: Date.UTC(2025, 0, 15),
    transactionAction: 'buy',
    feesUSD: 2.5,
    notes: undefined,
  });
  // Tiny prices must come out without an exponent, and large ones keep all their whole digits.
  expect(['0.00000012', 12_345.6, undefined].map((usd) => defaultPrice(usd, 1))).toEqual(['0.00000012', '12346', '']);
});

test('an update deletes emptied fields, and keeps an unchanged price exactly', () => {
  const tx = { id: 1, transactionAction: 'buy', quantity: '2', price: 33.33, cost: 66.66, feesUSD: 1 } as const;
  const started = startForm(tx, 0.9);
  // 33.33 × 0.9 is 29.997. Rounding it to 30 for the form would send back 33.33… instead of the
  // stored price.
  expect(started).toEqual({ action: 'buy', quantity: '2', price: '29.997', fees: '1', notes: '' });
  expect(fieldsOf(started, day, 0.9, true).price).toBe(33.33);
  // A transfer has no price, so switching the action empties that field too. On an update null
  // deletes it, while undefined would leave it out.
  const emptied = fieldsOf({ ...started, action: 'transfer_out', fees: '' }, day, 0.9, true);
  expect(emptied).toMatchObject({ price: null, feesUSD: null, notes: null });
});
