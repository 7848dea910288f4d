/*
 * Runs the retry hook on a fake clock, outside any screen, which counts as being in front, and
 * compares the seconds at which it asked with a schedule.
 */
import { cleanup, renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { useAskAgain } from './useAskAgain';

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

// Pauses of 5, 10, 20, 40, 60 and 60 s add up to the second row.
test.each([
  ['every 5 seconds', false, [5, 10, 15, 20]],
  ['with growing pauses, up to a minute', true, [5, 15, 35, 75, 135, 195]],
])('asks again %s', async (_, slowsDown, expected) => {
  vi.useFakeTimers();
  const start = Date.now();
  const asked: number[] = [];
  renderHook(() => useAskAgain(true, async () => asked.push((Date.now() - start) / 1000), slowsDown));
  await vi.advanceTimersByTimeAsync(1000 * (expected.at(-1) ?? 0));
  expect(asked).toEqual(expected);
});
