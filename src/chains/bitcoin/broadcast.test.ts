/*
 * Runs broadcast with scripted explorers under fake time. Each case gives the explorers' answers,
 * what the status lookup says and the outcome: true, false or the code of the error thrown.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { broadcast } from './broadcast';
import type { BTCError } from './errors';

const hash = 'ab'.repeat(32);
const yes = async () => hash;
const no = (words: string) => async () => words;
const silence = () => Promise.reject(new Error('No answer'));
/** Who took it and lost his answer is back after some seconds. */
const lateYes = async () => (Date.now() < 5000 ? silence() : `Transaction with hash ${hash} already exists.`);
/**
 * Any truthy status counts as known, even one without a block height.
 */
const known = async () => ({});
const unknown = async () => null;

// The clock starts at 0 because lateYes compares it with 5000. The rounds start at 0, 1000, 4000,
// 10,000 and 20,000 ms, so its yes comes in the fourth.
beforeEach(() => void vi.useFakeTimers({ now: 0 }));
afterEach(() => void vi.useRealTimers());

test.each([
  ['taken by one', [silence, yes, silence], unknown, true],
  ['known already', [no(`Transaction with hash ${hash} already exists.`), silence, silence], silence, true],
  ['known to the node behind it', [no('txn-already-in-mempool')], known, true],
  ['taken by one that was silent, too cheap for the other', [lateYes, no('min relay fee not met')], unknown, true],
  ['another id is no success', [no('cd'.repeat(32))], unknown, 'broadcast_error_blockcypher'],
  [
    'too many requests everywhere',
    [no('Too Many Requests'), no('Too Many Requests')],
    silence,
    'broadcast_error_blockstream',
  ],
  ['too small', [no('RPC error: dust')], unknown, 'dust'],
  ['too cheap', [no('min relay fee not met')], unknown, 'fee'],
  ['exists, but nowhere', [no('already exists')], unknown, 'duplicated'],
  ['one is silent, the other has judged', [silence, no('RPC error: dust')], silence, 'dust'],
  ['one is silent, the other too busy: it may be under way', [silence, no('Too Many Requests')], unknown, false],
  ['no answer from anyone: it may be under way', [silence, silence], silence, false],
] as const)('%s', async (_, answers, readStatus, outcome) => {
  // Names go by position, which decides codes such as broadcast_error_blockstream for the second
  // explorer.
  const carriers = answers.map((push, index) => ({
    name: (['blockcypher', 'blockstream', 'mempool'] as const)[index] ?? 'mempool',
    push,
  }));
  // The rejection is caught before the clock moves, so it becomes a value to compare and never
  // goes unhandled.
  const result = broadcast({ hash, signedForm: '00' }, carriers, readStatus).catch((error: BTCError) => error.code);
  // Covers all pauses, which add up to 20,000 ms.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await result).toBe(outcome);
});
