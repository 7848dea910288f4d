/*
 * Drives the answer hook on a fake clock with stubbed requests, and checks what it shows and how
 * often it asks. Tests that cover and uncover the screen render through `openScreen`; the others
 * have no navigation stack, which counts as being in front. Time has to move before a first answer
 * can appear, as even a visit without a debounce asks from a timer.
 */
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { coverableStack } from '../../../test/stack';
import { ScreenNavigation } from './ScreenNavigation';
import { useVisitAnswer } from './useVisitAnswer';
import { useWatch } from './useWatch';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * The async advance also lets promises settle between timers, and `act` renders the state they set
 * before the next expectation.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

/** A screen that can be covered by others. */
function openScreen<Props, Result>(useHook: (props: Props) => Result, initialProps: Props) {
  const { navigation, show } = coverableStack();
  const wrapper = ({ children }: { children: ReactNode }) => (
    <ScreenNavigation value={navigation}>{children}</ScreenNavigation>
  );
  return { ...renderHook(useHook, { initialProps, wrapper }), show };
}

test.each([
  [false, undefined],
  [true, 'A'],
])('an answer is shown for its own question only; a later failure keeps it: %s', async (keepsFormer, left) => {
  // The first call answers "A", later ones `undefined`, which the hook takes for a failure.
  const request = vi.fn<() => Promise<string | undefined>>().mockResolvedValueOnce('A').mockResolvedValue(undefined);
  const { result, rerender } = renderHook(
    ({ question }: { question?: string }) => useVisitAnswer(question, request, { keepsFormer }),
    { initialProps: {} },
  );
  await pass(10_000);
  expect(request).not.toHaveBeenCalled();
  rerender({ question: 'a' });
  // This ends only because the request succeeds: a lasting failure would keep setting retry
  // timers.
  await act(() => vi.runAllTimersAsync());
  expect(result.current).toMatchObject({ answer: 'A', isLoading: false, hasFailed: false });
  await act(() => result.current.load());
  expect(result.current).toMatchObject({ answer: left, isLoading: false, hasFailed: true });
  // Even an answer kept after a failure belongs to "a", so "b" starts with none.
  rerender({ question: 'b' });
  expect(result.current.answer).toBeUndefined();
});

test('asks at each visit, retries after a failure, and asks nothing while it is off', async () => {
  const request = vi.fn<() => Promise<string | undefined>>().mockResolvedValue('first');
  const { result, rerender, show } = openScreen(
    ({ isOn }: { isOn: boolean }) => useVisitAnswer('a', request, { keepsFormer: true, isOn }),
    { isOn: true },
  );
  await pass(200);
  show(false);
  await pass(60_000);
  expect(request).toHaveBeenCalledTimes(1);

  request.mockResolvedValue(undefined);
  show(true);
  await pass(200);
  expect(result.current).toMatchObject({ answer: 'first', hasFailed: true });
  request.mockResolvedValue('second');
  // The retry is due 5000 ms after the failure: 200 + 4000 ms is too early, another 1000 ms passes
  // it.
  await pass(4000);
  expect(result.current.answer).toBe('first');
  await pass(1000);
  expect(result.current).toMatchObject({ answer: 'second', hasFailed: false });

  rerender({ isOn: false });
  show(false);
  show(true);
  await act(() => result.current.load());
  await pass(60_000);
  // The first visit, the second one and its retry. Neither the visit nor `load` adds a call while
  // `isOn` is false.
  expect(request).toHaveBeenCalledTimes(3);
  expect(result.current).toMatchObject({ answer: 'second', isLoading: false });
});

test('a request that throws has failed, and is retried', async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  // The single rejection goes first although it is chained last; "A" answers from the second call
  // on.
  const request = vi
    .fn<() => Promise<string>>()
    .mockResolvedValue('A')
    .mockRejectedValueOnce(new Error('No such field'));
  const { result } = renderHook(() => useVisitAnswer('a', request));
  await pass(0);
  expect(result.current).toMatchObject({ isLoading: false, hasFailed: true });
  await pass(5000);
  expect(result.current).toMatchObject({ answer: 'A', isLoading: false, hasFailed: false });
});

test.each([{ question: 'a', isOn: false }, { question: 'b' }])(
  'a `load` that was kept while the screen asked %o reloads what it shows now',
  async (before) => {
    let time = 1;
    const { result, rerender } = renderHook(
      ({ question, isOn }: { question: string; isOn?: boolean }) =>
        useVisitAnswer(question, async () => `${question} at ${time}`, { isOn }),
      { initialProps: before },
    );
    // Taken from the first render, when the hook was off or asked "b". It has to reach the newest
    // `load`, or it would ask nothing or the wrong question.
    const { load } = result.current;
    rerender({ question: 'a', isOn: true });
    await pass(200);
    expect(result.current.answer).toBe('a at 1');
    time = 2;
    await act(load);
    expect(result.current).toMatchObject({ answer: 'a at 2', isLoading: false });
  },
);

test('a lasting answer is requested once, after the debounce', async () => {
  // Holds each request open, so that the test decides when its answer arrives.
  const asked: { question: string; answer: (text: string) => Promise<void> }[] = [];
  const { result, rerender, show } = openScreen(
    ({ question }: { question: string }) =>
      useVisitAnswer(
        question,
        () =>
          new Promise<string>((resolve) => {
            asked.push({ question, answer: (text) => act(async () => resolve(text)) });
          }),
        { isLasting: true, settleMs: 500 },
      ),
    { question: 'a' },
  );
  // 300 ms is less than the debounce of 500 ms, so "a" is never asked and `asked[0]` is "b".
  await pass(300);
  rerender({ question: 'b' });
  await pass(500);
  rerender({ question: 'c' });
  // The answer to "b" comes before "c" is even asked.
  await asked[0]?.answer('B');
  expect(result.current).toMatchObject({ answer: undefined, isLoading: true });
  await pass(500);
  await asked[1]?.answer('C');
  expect(result.current).toMatchObject({ answer: 'C', isLoading: false });

  // The question changes, and changes back.
  rerender({ question: 'd' });
  // `former` lasts until the debounce ends at 500 ms and "d" is asked.
  await pass(499);
  expect(result.current).toMatchObject({ answer: undefined, former: 'C' });
  await pass(1);
  expect(result.current).toMatchObject({ answer: undefined, former: undefined });
  rerender({ question: 'c' });
  show(false);
  show(true);
  await pass(10_000);
  // "D" arrives after the return to "c". That visit asked nothing but dropped the running request,
  // otherwise "D" would replace "C".
  await asked[2]?.answer('D');
  expect(result.current).toMatchObject({ answer: 'C', isLoading: false });
  expect(asked.map(({ question }) => question)).toEqual(['b', 'c', 'd']);
});

test('polls while something is in progress and the screen is in front', async () => {
  const request = vi.fn<() => Promise<string>>().mockResolvedValue('syncing');
  const { rerender, show } = openScreen(
    ({ isSyncing }: { isSyncing: boolean }) => {
      // Pausing the watch during a load restarts its 30 s after each answer.
      const { isLoading, load } = useVisitAnswer('a', request);
      useWatch(isSyncing && !isLoading, () => void load(), 30_000);
    },
    { isSyncing: true },
  );
  const turns: number[] = [];
  const halfMinute = async () => {
    // The extra second keeps each count clear of the moment a poll is due.
    await pass(1000);
    await pass(30_000);
    turns.push(request.mock.calls.length);
  };
  await halfMinute();
  await halfMinute();
  show(false);
  await halfMinute();
  show(true);
  rerender({ isSyncing: false });
  await halfMinute();
  await halfMinute();
  // The visit and one poll make 2, the next poll 3. Covered, it stays at 3; the return asks once,
  // and without syncing no poll follows.
  expect(turns).toEqual([2, 3, 3, 4, 4]);
});
