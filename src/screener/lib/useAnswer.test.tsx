/*
 * Runs the hook on a fake clock, with requests that the tests answer by hand. Each request lands
 * in a shared list together with a function that resolves it, so a test can let an answer come
 * late, or come as undefined, which means failure. Moving the clock and answering both go through
 * act, so the hook's state is up to date before the next check.
 */
import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useAnswer } from './useAnswer';

let asked: { question: string; answer: (text: string | undefined) => Promise<void> }[] = [];
// Without a fresh list, requests of one test would be counted in the next.
beforeEach(() => {
  asked = [];
  vi.useFakeTimers();
});
afterEach(() => void vi.useRealTimers());

/**
 * The async variant also lets promise callbacks run between timers.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

const render = (first: string | undefined) =>
  renderHook(
    ({ question }: { question: string | undefined }) =>
      useAnswer(
        question,
        () =>
          new Promise<string | undefined>((resolve) => {
            asked.push({ question: question ?? '', answer: (text) => act(async () => resolve(text)) });
          }),
        { settleMs: 500 },
      ),
    { initialProps: { question: first } },
  );

test('debounce: asks once a question has settled, and keeps only answers to the last one', async () => {
  const { result, rerender } = render('a');
  await pass(300);
  // "a" was there for only 300 of the 500 ms, so its timer is cleared and it is never asked.
  rerender({ question: 'b' });
  await pass(500);
  rerender({ question: 'c' });
  // The answer to "b" comes before "c" is asked.
  await asked[0]?.answer('B');
  // The change to "c" made the running request stale, so "B" is dropped and the hook still counts
  // as loading.
  expect(result.current).toMatchObject({ answer: undefined, isCurrent: false, isLoading: true });
  await pass(500);
  await asked[1]?.answer('C');
  expect(result.current).toMatchObject({ answer: 'C', isCurrent: true, isLoading: false });
  expect(asked.map(({ question }) => question)).toEqual(['b', 'c']);

  // The old answer stays until there is a newer one.
  rerender({ question: 'd' });
  expect(result.current).toMatchObject({ answer: 'C', isCurrent: false });
  // Back at "c" before "d" has settled: the stored answer fits again, so there is no third
  // request.
  rerender({ question: 'c' });
  await pass(10_000);
  expect(result.current.isCurrent).toBe(true);
  expect(asked).toHaveLength(2);
});

test('retries after a failure, and asks nothing without a question', async () => {
  const { result, rerender } = render(undefined);
  await pass(10_000);
  expect(asked).toEqual([]);
  rerender({ question: 'a' });
  await pass(500);
  await asked[0]?.answer(undefined);
  expect(result.current).toMatchObject({ answer: undefined, isLoading: false });
  // The retry has to come later than 4 s after the failure, but within 5 s.
  await pass(4000);
  expect(asked).toHaveLength(1);
  await pass(1000);
  await asked[1]?.answer('A');
  expect(result.current).toMatchObject({ answer: 'A', isCurrent: true });
});
