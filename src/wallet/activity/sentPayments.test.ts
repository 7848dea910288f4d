/*
 * Checks how payments known to the phone are merged into the backend's history: `withSent` puts
 * missing ones in their place by time, and `withOutcome` completes listed ones from the phone's
 * kept transactions. The kept transaction and the record are built from the same payment, so they
 * match by hash and recipient, and each case changes a single aspect.
 */
import { expect, test } from 'vitest';
import type { HistoryItem, KeptTx } from '#/foundation/types';
import { withOutcome, withSent } from './sentPayments';
import { payment } from './testRecord';

/**
 * Payments differ only in hash and hour; the recipient is the same, so the hash alone decides
 * whether two are the same payment.
 */
const at = (hour: number, txHash: string) => payment({ txHash, createdAt: new Date(2026, 11, 22, hour).toISOString() });
const listed = [at(15, 'c'), at(12, 'b')];

// With "new" at 13, the first record that isn't later is "b" at 12, at index 1, so it lands
// between the two. At 9 no such record exists and it goes to the end. "B" equals "b", as hashes
// are compared without regard to case.
test.each([
  { name: 'the newest', sent: [at(16, 'new')], expected: 'new c b' },
  { name: 'between others', sent: [at(13, 'new')], expected: 'c new b' },
  { name: 'before all others', sent: [at(9, 'new')], expected: 'c b new' },
  { name: 'recorded twice', sent: [at(13, 'new'), at(13, 'new')], expected: 'c new b' },
  { name: 'listed by the backend', sent: [at(13, 'B')], expected: 'c b' },
])('a recent payment is inserted by time: $name', ({ sent, expected }) => {
  expect(
    withSent(listed, sent)
      .map(({ txHash }) => txHash)
      .join(' '),
  ).toBe(expected);
});

/**
 * Takes `status` as "CONFIRMED", the default of `payment()`; the second expectation below uses it
 * as the backend's final word.
 */
const { id, txHash, status, ...row } = payment({ txHash: 'own signature', blockNum: 0 });
const kept = (fields: Partial<KeptTx>): KeptTx => ({
  id: txHash,
  chainId: 1,
  isStaging: false,
  address: row.fromAddr,
  signedForm: '',
  signedAt: 0,
  uses: [],
  since: 0,
  state: 'open',
  purpose: {
    payments: [{ tokenId: 1, walletAddress: row.fromAddr, specs: { type: 'TRANSFER' }, row: { id, ...row } }],
  },
  ...fields,
});

// The last column is what a record pending at the backend must show. Once the backend has a final
// status, that status and the record's own hash stay, even if the phone says "failed".
test.each<[string, Partial<KeptTx>, Partial<HistoryItem>]>([
  ['pending', {}, { status: 'PENDING', txHash }],
  ['sent by the relayer', { relayedAs: 'his signature' }, { status: 'PENDING', txHash: 'his signature' }],
  ['in a block', { state: 'confirmed', fee: '21' }, { status: 'CONFIRMED', gasFee: '21' }],
  ['failed', { state: 'failed' }, { status: 'FAILED', txHash }],
  ["a dApp's", { purpose: {} }, { status: 'PENDING', txHash }],
])("the phone's state of a payment is shown until the backend knows its status: %s", (_, fields, known) => {
  const txs = [kept(fields)];
  expect(withOutcome({ ...row, id, txHash, status: 'PENDING' }, txs)).toMatchObject(known);
  expect(withOutcome({ ...row, id, txHash, status }, txs)).toMatchObject({ status, txHash });
});

test('a swap stays a swap although the backend lists it as a plain payment', () => {
  const swap = { type: 'SWAP' as const, protocol: 'change now', swapId: 'order' };
  const note = { tokenId: 1, walletAddress: row.fromAddr, specs: swap, row: { id, ...row, ...swap } };
  const txs = [kept({ state: 'confirmed', purpose: { payments: [note] } })];
  // The two statuses take different branches of `withOutcome`, and both must restore the swap's
  // fields.
  for (const known of ['CONFIRMED', 'PENDING']) {
    expect(withOutcome({ ...row, id, txHash, status: known, type: 'SENT' }, txs)).toMatchObject(swap);
  }
});
