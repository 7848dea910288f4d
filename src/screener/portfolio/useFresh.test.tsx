/*
 * Runs useFresh on a fake screen that can be covered and uncovered, with fake timers in place of
 * waiting. The tests count requests in `asked` and choose the next reply through `answer`. They
 * cover repeated visits, retries, a change of subject and polling.
 */
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { stillStack } from '../../../test/stack';
import { useFresh } from './useFresh';

let asked = 0;
/**
 * Not reset between tests, unlike the counter, so each later test sets its own.
 */
let answer: string | undefined = 'first';
beforeEach(() => {
  asked = 0;
  vi.useFakeTimers();
});
afterEach(() => void vi.useRealTimers());

/**
 * Advances timers and lets promises settle inside act. The 200 ms used below exceed the hook's
 * debounce of 100 ms.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

/** A screen that can be covered by others. */
function openScreen(first: { subject: string; everyMs?: number }) {
  let isFront = true;
  const listeners = new Set<() => void>();
  const navigation: StackNavigation = {
    ...stillStack,
    isFocused: () => isFront,
    // The event's name is ignored, so every listener is called on each change of focus.
    addListener: (_, listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
  const show = (on: boolean) =>
    act(() => {
      // Set before the listeners run, as they may read isFocused.
      isFront = on;
      for (const listener of listeners) listener();
    });
  const ask = async () => {
    asked += 1;
    return answer;
  };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <ScreenNavigation value={navigation}>{children}</ScreenNavigation>
  );
  const hook = renderHook((props: typeof first) => useFresh({ ...props, ask }), { initialProps: first, wrapper });
  return { ...hook, show };
}

test('asks at each visit, and keeps the old answer when there is no new one', async () => {
  const { result, rerender, show } = openScreen({ subject: 'a' });
  await pass(200);
  expect(result.current).toMatchObject({ value: 'first', hasFailed: false });
  show(false);
  // A covered screen asks nothing, however long it waits.
  await pass(60_000);
  expect(asked).toBe(1);

  answer = undefined;
  show(true);
  await pass(200);
  expect(result.current).toMatchObject({ value: 'first', hasFailed: true });
  answer = 'second';
  // Neither a visit nor a refresh happens here, so the new value can only come from the retry.
  await pass(5000);
  expect(result.current).toMatchObject({ value: 'second', hasFailed: false });

  // Data of one portfolio isn't shown for another.
  answer = undefined;
  // The old value disappears at once, before the request for the new subject has even started.
  rerender({ subject: 'b' });
  expect(result.current.value).toBeUndefined();
  await pass(200);
  expect(result.current).toMatchObject({ value: undefined, hasFailed: true });
});

test('polls while something is in progress', async () => {
  answer = 'syncing';
  const { rerender, show } = openScreen({ subject: 'a', everyMs: 30_000 });
  const turns: number[] = [];
  const halfMinute = async () => {
    await pass(30_000);
    // The debounce before each request.
    await pass(200);
    turns.push(asked);
  };
  await halfMinute();
  await halfMinute();
  show(false);
  await halfMinute();
  show(true);
  rerender({ subject: 'a' });
  await halfMinute();
  await halfMinute();
  // The first half minute holds the initial request and one poll, so 2, and the next poll makes 3.
  // While covered it stays at 3. Coming back asks once more, giving 4, and without an interval no
  // further request follows.
  expect(turns).toEqual([2, 3, 3, 4, 4]);
});
