/*
 * Types three texts 99 ms apart with a pause of 100 ms. Each one restarts the timer, so the search
 * stays empty until one more millisecond passes, and then only the last text arrives, without its
 * trailing space.
 */
import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useServerSearch } from './useServerSearch';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('searches once the user pauses, not for each letter', () => {
  const searches = new Set<string>();
  const { result } = renderHook(() => {
    const { search, serverSearch } = useServerSearch(100);
    searches.add(search);
    return serverSearch;
  });
  for (const text of ['e', 'et', 'eth ']) {
    act(() => {
      result.current(text);
      vi.advanceTimersByTime(99);
    });
  }
  expect([...searches]).toEqual(['']);
  act(() => void vi.advanceTimersByTime(1));
  expect([...searches]).toEqual(['', 'eth']);
});
