/*
 * Checks which lines stand in the live region as time passes, on a faked clock.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { say } from './say';

afterEach(() => vi.useRealTimers());

test('no announcement replaces one that was hardly there, and the same text is a new one', () => {
  vi.useFakeTimers();
  document.body.innerHTML = '<div id="spoken"></div>';
  const lines = () => Array.from(document.querySelectorAll('#spoken > *'));
  const texts = () => lines().map(({ textContent }) => textContent);
  say('Low ETH Balance');
  const takeBack = say('Invalid Amount');
  // A toast and a red text may say the same.
  say('Invalid Amount');
  // Three calls leave two lines, as the repeated text came within the same moment.
  expect(texts()).toEqual(['Low ETH Balance', 'Invalid Amount']);
  takeBack();
  expect(texts()).toEqual(['Low ETH Balance']);

  // Past the 500 ms in which texts stand together, but before the 7000 ms that remove a line.
  vi.advanceTimersByTime(1000);
  const [former] = lines();
  say('Low ETH Balance');
  expect(texts()).toEqual(['Low ETH Balance']);
  expect(lines()).not.toContain(former);
  vi.advanceTimersByTime(10_000);
  expect(texts()).toEqual([]);
});
