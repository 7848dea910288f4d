/*
 * Checks what screen readers hear from a form with an amount, an error text and a footer button.
 * The replaced say logs each text, and the function it returns logs the same text with "not"
 * before it, so announcements and withdrawals share one list. Each check empties that list, and
 * fake timers decide how long a pause in typing lasts.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { stateStore } from '#/foundation/store/stateStore';
import { say } from '#/platform/say';
import { FooterButtons } from '../frame/FooterButtons';
import { ErrorText } from './ErrorText';
import { TextField } from './TextField';

vi.mock('#/platform/say');

/** What screen readers have announced and what was not taken back. */
let heard: string[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  heard = [];
  vi.mocked(say).mockImplementation((text) => {
    heard.push(text);
    return () => void heard.push(`not ${text}`);
  });
});
// Unmounts while the fake timers are still in place, then restores the real ones.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const form = (caption: string, disabled: boolean, error?: string) => (
  <Provider store={stateStore}>
    <TextField testID="amount" />
    <ErrorText text={error} testId="error" />
    <FooterButtons buttons={{ main: { text: caption, disabled } }} />
  </Provider>
);

// The error text and the disabled button carry the same words, yet they may be heard only once.
test('what is wrong with an amount is announced once, after a pause in typing, and taken back', () => {
  const { rerender } = render(form('Next', true));
  // Types a value, shows the form that belongs to it (below 10 is wrong), lets the pause pass and
  // returns what was heard meanwhile.
  const type = (text: string, pause: number) => {
    fireEvent.change(screen.getByTestId('amount'), { target: { value: text } });
    const isWrong = Number(text) < 10;
    rerender(isWrong ? form('Invalid Amount', true, 'Invalid Amount') : form('Next', false));
    act(() => void vi.advanceTimersByTime(pause));
    return heard.splice(0);
  };
  expect(type('1', 900)).toEqual([]);
  expect(type('12', 3000)).toEqual([]);
  // Pauses of 900 ms stay silent even twice in a row, while 3000 ms is enough.
  expect(type('1', 900)).toEqual([]);
  expect(type('1.5', 900)).toEqual([]);
  expect(type('1', 3000)).toEqual(['Invalid Amount']);
  expect(type('12', 3000)).toEqual(['not Invalid Amount']);
});

test('a disabled button announces a reason at once, but not that it loads or what it will do', () => {
  const { rerender } = render(form('Buy Now', false));
  // No time passes between the captions, so whatever is heard comes at once. "Buy Now" was the
  // enabled caption before, so it gives no reason.
  const announced = ['Loading...', 'Loading', 'Confirm', 'Low ETH Balance', 'In Progress...', 'Buy Now'].flatMap(
    (caption) => {
      rerender(form(caption, true));
      return heard.splice(0).filter((text) => !text.startsWith('not'));
    },
  );
  expect(announced).toEqual(['Low ETH Balance', 'In Progress...']);
});
