/*
 * Runs the paging hook against a fake server whose answers the tests give by hand. Each request
 * waits in `questions` with its filter, tab and page, so a test can decide when it succeeds, fails
 * or arrives too late. The list of requests at the end shows that nothing was loaded twice or left
 * out.
 */
import { act, renderHook } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { usePagination } from './usePagination';

interface Question {
  asked: string;
  answer: (items: string[] | undefined | Error) => Promise<void>;
}

let questions: Question[] = [];
// Real timers come back here because one of the tests switches to fake ones and doesn't undo it.
beforeEach(() => {
  vi.useRealTimers();
  questions = [];
  vi.spyOn(console, 'debug').mockReturnValue();
});

/** A list with two rows per page. Its requests are named "filter tab page". */
const renderList = () =>
  renderHook(
    ({ filter, selected }: { filter: string; selected: string }) =>
      usePagination<string>({
        pageSize: 2,
        selected,
        resetAllParameters: [filter],
        getDataArray: ({ pageNumber }) =>
          new Promise((resolve, reject) => {
            questions.push({
              asked: `${filter} ${selected} ${pageNumber}`,
              // The asynchronous `act` waits until React has handled the answer, so a test can
              // look at the result right after it.
              answer: (items) => act(async () => (items instanceof Error ? reject(items) : resolve(items))),
            });
          }),
      }),
    { initialProps: { filter: 'a', selected: 'all' } },
  );

const asked = () => questions.map((question) => question.asked);
/**
 * Answers the newest request. Older ones are reached through `questions`.
 */
const answer = (items: string[] | undefined | Error) => questions.at(-1)?.answer(items);

// Requests made while a page is loading are dropped: two calls of `more` ask for page 1 once. Its
// empty answer has fewer than two rows, so it ends the list and the last call asks for nothing.
test("loads page by page until a page isn't full", async () => {
  const { result } = renderList();
  const more = () => act(() => result.current.dataRefresh());
  expect(result.current).toMatchObject({ dataArray: undefined, dataLoading: true });
  more();
  await answer(['1', '2']);
  expect(result.current).toMatchObject({ dataArray: ['1', '2'], dataLoading: false });
  more();
  more();
  await answer([]);
  more();
  expect(result.current.dataArray).toEqual(['1', '2']);
  expect(asked()).toEqual(['a all 0', 'a all 1']);
});

// Both `undefined` and a rejected promise count as failures. The next request is for the same page
// number, and rows loaded before it stay.
test('retries a page that failed, and keeps the others', async () => {
  const { result } = renderList();
  await answer(undefined);
  expect(result.current).toMatchObject({ dataArray: undefined, dataLoading: false });
  act(() => result.current.dataRefresh());
  await answer(['1', '2']);
  act(() => result.current.dataRefresh());
  await answer(new Error('offline'));
  act(() => result.current.dataRefresh());
  expect(result.current.dataArray).toEqual(['1', '2']);
  await answer(['3']);
  expect(result.current.dataArray).toEqual(['1', '2', '3']);
  expect(asked()).toEqual(['a all 0', 'a all 0', 'a all 1', 'a all 1']);
});

// A failed reload leaves the old rows in place until a retry brings new ones. The quiet minute at
// the end shows that retries stop after a success.
test('retries a failed page by itself, and reloads the first one', async () => {
  vi.useFakeTimers();
  const { result } = renderList();
  await answer(undefined);
  expect(result.current).toMatchObject({ dataFailed: true, dataLoading: false });
  await act(() => vi.advanceTimersByTimeAsync(5000));
  await answer(['1', '2']);
  expect(result.current).toMatchObject({ dataFailed: false, dataArray: ['1', '2'] });
  act(() => void result.current.dataReload());
  expect(result.current.dataArray).toEqual(['1', '2']);
  await answer(undefined);
  expect(result.current.dataArray).toEqual(['1', '2']);
  await act(() => vi.advanceTimersByTimeAsync(5000));
  await answer(['0', '1']);
  expect(result.current.dataArray).toEqual(['0', '1']);
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(asked()).toEqual(['a all 0', 'a all 0', 'a all 0', 'a all 0']);
});

test('each tab keeps its pages, and changes made to them', async () => {
  const { result, rerender } = renderList();
  await answer(['unread']);
  act(() => result.current.overrideDataArray(['read']));
  rerender({ filter: 'a', selected: 'sent' });
  expect(result.current).toMatchObject({ dataArray: undefined, dataLoading: true });
  await answer(['2']);
  rerender({ filter: 'a', selected: 'all' });
  expect(result.current.dataArray).toEqual(['read']);
  expect(asked()).toEqual(['a all 0', 'a sent 0']);
});

// Returning to filter "a" is a third version of the list, not the first one again. That is why it
// starts empty and asks anew, although an answer for "a" has arrived.
test('an answer to an earlier filter is never shown', async () => {
  const { result, rerender } = renderList();
  rerender({ filter: 'b', selected: 'all' });
  await answer(['b']);
  await questions[0]?.answer(['a']);
  expect(result.current.dataArray).toEqual(['b']);
  rerender({ filter: 'a', selected: 'all' });
  expect(result.current.dataArray).toBeUndefined();
  expect(asked()).toEqual(['a all 0', 'b all 0', 'a all 0']);
});
