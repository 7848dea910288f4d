/*
 * Checks the rules for kept transactions as plain functions, with no node and no real clock. The
 * first table feeds a transaction and one piece of news to `learned`, then asks `isToBeSent` about
 * the result. The second asks `remaining` whether a record may be forgotten, and the third asks
 * `nextNumber` which number comes next, given the node's two counts and our own records. Rows
 * build their transactions with `kept`, so they name just the fields that matter to them.
 */
import { expect, test } from 'vitest';
import type { KeptTx } from '#/foundation/types';
import { nextNumber } from '../evm/number';
import { isToBeSent, learned, remaining, type News } from './next';

const day = 86_400_000;
/**
 * It is signed at 0, so the `now` of a row is also the transaction's age in ms. `isTaken` is left
 * out: unless a row sets it, no node is known to have had it.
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
const refused: News = { is: 'refused', error: new Error('No'), isSure: true };
const mined = (hasFailed = false, isFinal = false): News => ({ is: 'mined', hasFailed, isFinal });

// An age of exactly `day` is already too old, as `isExpected` asks for less. At that age,
// `unknown` fails a transaction that no node has taken, while `unheard` leaves it open and just
// ends the sending: without an answer, nobody can say that it is gone.
test.each<[string, KeptTx, News, { now?: number; isLasting?: boolean }, string, boolean]>([
  ['nobody answers', kept(), { is: 'unheard' }, {}, 'open', true],
  ['a node has it', kept(), { is: 'taken' }, {}, 'open', true],
  ['refused once, when somebody may have it', kept(), refused, {}, 'open', true],
  ['refused for good', kept(), refused, { isLasting: true }, 'failed', false],
  ['refused, though a node has had it', kept({ isTaken: true }), refused, { isLasting: true }, 'open', true],
  ['taken by nobody within a day', kept(), { is: 'unknown' }, { now: day }, 'failed', false],
  ['nobody answers for a day', kept(), { is: 'unheard' }, { now: day }, 'open', false],
  ['dropped after a day', kept({ isTaken: true }), { is: 'unknown' }, { now: day }, 'open', true],
  ['in a block', kept(), mined(), {}, 'confirmed', false],
  ['undone by the chain', kept(), mined(true), {}, 'failed', false],
  ['its block lost', kept({ state: 'confirmed', isTaken: true }), { is: 'unknown' }, {}, 'confirmed', true],
  ['overtaken, but not for good', kept(), { is: 'passed', block: 7 }, {}, 'open', false],
  ['overtaken for good', kept({ state: 'confirmed' }), { is: 'impossible' }, {}, 'failed', false],
])('%s', (_, tx, news, { now = 1, isLasting = false }, state, isSentAgain) => {
  const next = learned(tx, news, { now, isLasting });
  expect(next.state).toBe(state);
  // The question is put to `next`, not to `tx`: a lasting refusal has to stop the sending at once,
  // and the old record would still be open.
  expect(isToBeSent(next, news, now)).toBe(isSentAgain);
  // Whoever paid hears of each failure.
  expect(Boolean(next.isUntold)).toBe(state === 'failed');
});

const order = { kind: 'store', key: '1', data: '' };
const final = { isFinal: true, state: 'confirmed' } as const;

// Age counts from the signature at 0, against a memory of 14 days. An unreported order and an
// untold failure outlast it at 30 days, because `isNeeded` looks at them before the age; a dApp's
// request does not, and is dropped at 15.
test.each<[string, Partial<KeptTx>, number, boolean]>([
  ['can still be undone', { state: 'confirmed' }, 30 * day, true],
  ['nothing depends on it', final, 1, false],
  ['a server has not heard of its order', { ...final, purpose: { order } }, 30 * day, true],
  ['its order could be paid again', { ...final, purpose: { order: { ...order, isReported: true } } }, day, true],
  ['a dApp has not heard of it', { ...final, purpose: { request: 'x' } }, day, true],
  ['no dApp waits so long', { ...final, purpose: { request: 'x' } }, 15 * day, false],
  ['a failure stands nowhere else', { isFinal: true, state: 'failed' }, day, true],
  ['the user has not heard of a failure', { isFinal: true, state: 'failed', isUntold: true }, 30 * day, true],
])('it is kept as long as something depends on it: %s', (_, fields, now, isKept) => {
  expect(remaining(kept(fields), now) !== undefined).toBe(isKept);
});

const own = (number: number, fields: Partial<KeptTx> = {}) => kept({ uses: [`${number}`], ...fields });
// With `latest` 5 and our own 5 still open, the next is 6; if ours is 6, then 5 is free and comes
// first. A failed 5 is given out again even though the node counts 6 as pending, unless `isUndone`
// says that a block has used it up.
test.each<[string, Parameters<typeof nextNumber>[0], number]>([
  ['nothing waits', { latest: 5, pending: 5, own: [] }, 5],
  ['another phone has one waiting', { latest: 5, pending: 6, own: [] }, 6],
  ['ours waits where the node does not tell', { latest: 5, pending: 5, own: [own(5)] }, 6],
  ['the node lags behind', { latest: 0, pending: 0, own: [own(0, { state: 'confirmed' }), own(1)] }, 2],
  ['a gap is filled first', { latest: 5, pending: 5, own: [own(6)] }, 5],
  ['what failed leaves its number', { latest: 5, pending: 6, own: [own(5, { state: 'failed' }), own(6)] }, 5],
  [
    'what was undone has used its number',
    { latest: 5, pending: 5, own: [own(5, { state: 'failed', isUndone: true })] },
    6,
  ],
])('the next number: %s', (_, known, number) => {
  expect(nextNumber(known)).toBe(number);
});
