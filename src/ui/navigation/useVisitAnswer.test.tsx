import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useVisitAnswer } from './useVisitAnswer';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test.each([
  [false, undefined],
  [true, 'A'],
])('an answer is shown for its own question only; a later failure keeps it: %s', async (keepsFormer, left) => {
  const request = vi.fn<() => Promise<string | undefined>>().mockResolvedValueOnce('A').mockResolvedValue(undefined);
  const { result, rerender } = renderHook(
    ({ question }: { question?: string }) => useVisitAnswer(question, request, { keepsFormer }),
    { initialProps: {} },
  );
  await act(() => vi.advanceTimersByTimeAsync(10_000));
  expect(request).not.toHaveBeenCalled();
  rerender({ question: 'a' });
  await act(() => vi.runAllTimersAsync());
  expect(result.current).toMatchObject({ answer: 'A', isLoading: false, hasFailed: false });
  await act(() => result.current.load());
  expect(result.current).toMatchObject({ answer: left, isLoading: false, hasFailed: !keepsFormer });
  rerender({ question: 'b' });
  expect(result.current.answer).toBeUndefined();
});
