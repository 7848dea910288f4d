/*
 * Puts the pure rules for a payment's record through tables of cases, without a node or a real
 * clock. Each case builds a record with `kept` or `own`, hands it to one function together with a
 * made-up time, and checks the result. The first part follows a record through the answers of
 * nodes and asks whether it is broadcast again. The second asks how long a record is kept, and the
 * last how the records on this phone decide which nonce comes next.
 */
import { expect, test } from 'vitest';
import type { KeptTx, PaidOrder } from '#/foundation/types';
import { hasUnclear, nextNonce } from '../evm/nonce';
import { needsRebroadcast, applyNews, remaining, type News } from './lifecycle';

/**
 * Records are signed at 0, so this is also the first moment at which a payment that no node has
 * taken is no longer expected: the age has to be below one day.
 */
const day = 86_400_000;
/**
 * By default, an open payment with nonce 5 that no node has taken. As `signedAt` is 0, the `now`
 * of a test is also the age of the record.
 */
const kept = (fields: Partial<KeptTx> = {}): KeptTx => ({
  id: 'a',
  chainId: 1,
  isStaging: false,
  address: '0x1',
  signedForm: '0x2',
  signedAt: 0,
  uses: ['5'],
  since: 1,
  state: 'open',
  purpose: {},
  ...fields,
});
/**
 * `applyNews` does not look at `isSure`. Whether the rejection counts is decided by `isLasting`
 * alone, which the table below sets separately.
 */
const refused: News = { is: 'rejected', error: new Error('No'), isSure: true };
const mined = (hasFailed = false, isFinal = false): News => ({ is: 'mined', hasFailed, isFinal });

// The columns are the record, the answer, the moment, the state that follows and whether to
// broadcast again. For example, `notFound` after a day fails a record without `isTaken`, while one
// with it stays open and is sent again.
test.each<[string, KeptTx, News, { now?: number; isLasting?: boolean }, string, boolean]>([
  ['no node answers', kept(), { is: 'noAnswer' }, {}, 'open', true],
  ['a node has it', kept(), { is: 'accepted' }, {}, 'open', true],
  ['rejected once, when a node may have it', kept(), refused, {}, 'open', true],
  ['rejected for good', kept(), refused, { isLasting: true }, 'failed', false],
  ['rejected, though a node once had it', kept({ isTaken: true }), refused, { isLasting: true }, 'open', true],
  ['accepted by no node within a day', kept(), { is: 'notFound' }, { now: day }, 'failed', false],
  ['no node answers for a day', kept(), { is: 'noAnswer' }, { now: day }, 'open', false],
  ['dropped after a day', kept({ isTaken: true }), { is: 'notFound' }, { now: day }, 'open', true],
  ['in a block', kept(), mined(), {}, 'confirmed', false],
  ['reverted by the chain', kept(), mined(true), {}, 'failed', false],
  [
    'its block was lost in a reorganisation',
    kept({ state: 'confirmed', isTaken: true }),
    { is: 'notFound' },
    {},
    'confirmed',
    true,
  ],
  ['its nonce was used by another one, but not for good', kept(), { is: 'overtaken', block: 7 }, {}, 'open', false],
  [
    'its nonce was used by another one for good',
    kept({ state: 'confirmed' }),
    { is: 'impossible' },
    {},
    'failed',
    false,
  ],
])('%s', (_, tx, news, { now = 1, isLasting = false }, state, isSentAgain) => {
  const next = applyNews(tx, news, { now, isLasting });
  expect(next.state).toBe(state);
  // Asks about the changed record, not the old one: a rejection that has just made it fail must
  // also stop the broadcasts.
  expect(needsRebroadcast(next, news, now)).toBe(isSentAgain);
  // The user is told of every failure.
  expect(Boolean(next.isUntold)).toBe(state === 'failed');
});

test('a refused payment that a node takes after all is polled again', () => {
  const moment = { now: 1, isLasting: true };
  const before = applyNews(kept(), refused, moment);
  // Without `isDoubtful`, the failure is final at once.
  expect(before).toMatchObject({ state: 'failed', isFinal: true });
  const next = applyNews(before, { is: 'accepted' }, moment);
  expect(next).toMatchObject({ state: 'open', isTaken: true });
  // Both marks have to go. A leftover `isFinal` would stop further broadcasts, and a leftover
  // `isUntold` would announce a failure that did not happen.
  expect([next.isFinal, next.isUntold]).toEqual([undefined, undefined]);
});

test('once its nonce has passed, a payment is not sent again, also while no node answers', () => {
  const tx = kept({ isTaken: true, passedAt: 7 });
  expect(needsRebroadcast(tx, { is: 'noAnswer' }, 1)).toBe(false);
  // `notFound` clears `passedAt`, as happens when a reorganisation undoes the block that used the
  // nonce. Since `isTaken` is set, the payment is still expected and may be sent again.
  const back = applyNews(tx, { is: 'notFound' }, { now: 1, isLasting: false });
  expect(needsRebroadcast(back, { is: 'notFound' }, 1)).toBe(true);
});

const order: PaidOrder = { kind: 'store', key: '1', data: '' };
const final = { isFinal: true, state: 'confirmed' } as const;

// The number is the age of the record. Outcomes are remembered for 14 days, so 15 days is just too
// old for a dApp's request, while an unreported order or an untold failure is kept even after 30.
test.each<[string, Partial<KeptTx>, number, boolean]>([
  ['can still be undone', { state: 'confirmed' }, 30 * day, true],
  ['nothing depends on it', final, 1, false],
  ['its order is not reported to the server yet', { ...final, purpose: { order } }, 30 * day, true],
  ['its order could be paid again', { ...final, purpose: { order: { ...order, isReported: true } } }, day, true],
  ['a dApp has no answer yet', { ...final, purpose: { request: 'x' } }, day, true],
  ['no dApp waits that long', { ...final, purpose: { request: 'x' } }, 15 * day, false],
  ['a failure is in no other history', { isFinal: true, state: 'failed' }, day, true],
  ['the user has not been told of its failure', { isFinal: true, state: 'failed', isUntold: true }, 30 * day, true],
])('a record is kept as long as something depends on it: %s', (_, fields, now, isKept) => {
  expect(remaining(kept(fields), now) !== undefined).toBe(isKept);
});

const own = (number: number, fields: Partial<KeptTx> = {}) => kept({ uses: [`${number}`], ...fields });
// In the case of the gap, nonce 5 is free although 6 is taken: a transaction with nonce 7 could
// not be mined before somebody uses 5.
test.each<[string, Parameters<typeof nextNonce>[0], number]>([
  ['nothing is pending', { latest: 5, pending: 5, own: [] }, 5],
  ['another phone has a pending transaction', { latest: 5, pending: 6, own: [] }, 6],
  ['ours is pending, but the node does not say so', { latest: 5, pending: 5, own: [own(5)] }, 6],
  ['the node lags behind', { latest: 0, pending: 0, own: [own(0, { state: 'confirmed' }), own(1)] }, 2],
  ['a gap is filled first', { latest: 5, pending: 5, own: [own(6)] }, 5],
  ['a rejected transaction frees its nonce', { latest: 5, pending: 6, own: [own(5, { state: 'failed' }), own(6)] }, 5],
  [
    'a reverted transaction has used its nonce',
    { latest: 5, pending: 5, own: [own(5, { state: 'failed', isUndone: true })] },
    6,
  ],
])('the next nonce: %s', (_, known, number) => {
  expect(nextNonce(known)).toBe(number);
});

/**
 * Failed, but neither final nor undone, so its nonce 4 may or may not have been used by this very
 * payment.
 */
const doubtful = own(4, { state: 'failed' });
test.each<[string, readonly KeptTx[], number, boolean]>([
  ['nobody else has used its nonce', [doubtful], 0, true],
  ['another payment has used its nonce', [doubtful, own(4, { state: 'confirmed' })], 0, false],
  ['nodes may have forgotten it', [doubtful], day, false],
])('whether a payment that seemed to have failed may be in a block: %s', (_, txs, now, isUnclear) => {
  expect(hasUnclear(txs, 5, now)).toBe(isUnclear);
});
