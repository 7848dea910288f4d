/*
 * Checks with fake timers that what counts is when an attempt started: its failure may arrive a
 * second later and is still retried.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { delayCode } from '#/foundation/timing/delayCode';
import { mayBeStale, noteBlock, retryWhileStale } from './staleNodes';

afterEach(() => void vi.useRealTimers());

test('a failure is retried when its request started while nodes could be stale', async () => {
  vi.useFakeTimers();
  noteBlock(1);
  const outcome = retryWhileStale(1, async () => {
    // Read before the delay, as a request sees the node's state when it starts.
    const isOld = mayBeStale(1);
    await delayCode(1000);
    if (isOld) throw new Error('Insufficient allowance');
    return 'granted';
  }).catch(String);
  await vi.advanceTimersByTimeAsync(12_000);
  expect(await outcome).toBe('granted');
});
