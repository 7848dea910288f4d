/*
 * Runs the real toast queue together with the rendered pill, on fake timers. The queue lives in
 * its module and outlasts each test, so it has to be emptied between them. Showing is checked
 * through the page, announcing through the recorded calls of the speech function.
 */
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { showToast, withdrawToasts } from '#/foundation/toast';
import { say } from '#/platform/say';
import { change } from '../atoms/motion';
import { ToastPill } from './ToastPill';

// Keeps the real function and only records its calls.
vi.mock('#/platform/say', { spy: true });

afterEach(() => {
  cleanup();
  // No message waits for the next test.
  vi.runAllTimers();
  // Comes last, as the queue can only be run empty while the fake timers are in place.
  vi.useRealTimers();
});

test('withdrawn messages disappear or never show, and the next one follows', () => {
  vi.useFakeTimers();
  render(<ToastPill />);
  const shown = () => screen.queryByTestId('toast')?.textContent;
  act(() => {
    showToast('Not enough funds');
    showToast('Transaction Failed');
  });
  expect(shown()).toBe('Not enough funds');
  act(() => {
    withdrawToasts();
    showToast('Copied');
  });
  // The withdrawal dropped the waiting second message and started the first one's fade. The new
  // message queues behind it and appears when the fade is over.
  act(() => void vi.advanceTimersByTime(change));
  expect(shown()).toBe('Copied');
});

test.each([
  ['just before its end', 1950],
  ['while it fades out', 2050],
])('a message that comes again %s is shown for its whole time, but once', (_, ms) => {
  vi.useFakeTimers();
  render(<ToastPill />);
  const tell = () => act(() => showToast('Price has changed'));
  const isShownAfter = (pause: number) => {
    act(() => void vi.advanceTimersByTime(pause));
    return screen.queryByTestId('toast') !== null;
  };
  tell();
  expect(isShownAfter(ms)).toBe(true);
  // At 1950 ms, the first repeat restarts the message's time. At 2050 it is already fading, so the
  // repeat is queued to follow it. The second repeat is dropped in both cases.
  tell();
  tell();
  expect([isShownAfter(1950), isShownAfter(500)]).toEqual([true, false]);
});

test('a message is announced once, wherever it is rendered, and again when it comes again later', () => {
  vi.useFakeTimers();
  vi.mocked(say).mockClear();
  render(<ToastPill />);
  const tell = () => act(() => showToast('Invalid Passcode', 'long'));
  tell();
  tell();
  // A window opens above, and renders the message, too.
  const { unmount } = render(<ToastPill />);
  unmount();
  expect(say).toHaveBeenCalledTimes(1);
  // From 1000 ms after the last announcement, the same text counts as news. The repeat right after
  // the first one didn't.
  act(() => void vi.advanceTimersByTime(1000));
  tell();
  expect(vi.mocked(say).mock.calls).toEqual([['Invalid Passcode'], ['Invalid Passcode']]);
});
