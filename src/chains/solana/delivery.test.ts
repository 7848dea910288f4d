/*
 * Runs `follow` against a node that answers from a list, on fake timers, so that two minutes of
 * polling take no real time. The outcome is compared as text: `sent`, or the message of the error.
 */
import { blockhash } from '@solana/kit';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { follow } from './delivery';
import type { SolanaNode } from './kit/node';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

type Status = Awaited<ReturnType<SolanaNode['status']>>;
const at = (stage: NonNullable<Status>['stage'], hasFailed = false): Status => ({ stage, hasFailed });
/**
 * Not the same as null: null is a node's answer that it doesn't know the transaction, while
 * silence makes the call reject, and `follow` then just waits on.
 */
const silence = 'silence';
const lifetime = { blockhash: blockhash('1'.repeat(32)), lastValidBlockHeight: 150n, slot: 1n };

// The last news of each list is that of all later questions too.
test.each<[string, (Status | typeof silence)[], string, boolean?]>([
  ['confirmed', [null, silence, at('processed'), at('confirmed')], 'sent'],
  ['failed', [at('confirmed', true)], 'Failed to verify transaction'],
  ['failed in a block that lost against another', [at('processed', true), at('confirmed')], 'sent'],
  ['unknown for two minutes', [silence], 'sent'],
  ['confirmed for two minutes, but not final', [at('confirmed')], 'sent', true],
  ['unknown when no block can take it any more', [null], 'The network did not take the transaction. Nothing was sent.'],
])('a transaction that is %s', async (_, news, outcome, untilFinal) => {
  const node = {
    status: async () => {
      const next = news.length > 1 ? news.shift() : news[0];
      if (next === silence || next === undefined) throw new Error('Nobody answers');
      return next;
    },
    // The lifetime ends once the last entry is reached. With `[null]`, the first null sets
    // `isOver` and the second makes `follow` reject.
    isOver: async () => news.length === 1,
  };
  const onBroadcast = vi.fn<(id: string) => void>();
  const end = follow('id', { node, lifetime, untilFinal, onBroadcast }).then(
    () => 'sent',
    ({ message }: Error) => message,
  );
  await vi.runAllTimersAsync();
  expect(await end).toBe(outcome);
  // Without `sendAgain`, the id is told before the first look, so failures and silence expect this
  // one call too.
  expect(onBroadcast.mock.calls).toEqual([['id']]);
});
