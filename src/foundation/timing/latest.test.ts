/*
 * Checks which answers still count, with a plain variable as their subject.
 */
import { expect, test } from 'vitest';
import { createLatest } from './latest';

test('an answer is wanted until the next question, and while its subject is the same', () => {
  let wallet = 1;
  const ask = createLatest();
  const first = ask();
  expect(first()).toBe(true);
  const second = ask(() => wallet);
  expect([first(), second()]).toEqual([false, true]);
  wallet = 2;
  expect(second()).toBe(false);
  // Only values are compared, so returning to 1 revives the answer.
  wallet = 1;
  expect(second()).toBe(true);
});
