/*
 * Checks the minutes left until another sync, against a fixed current time.
 */
import { expect, test } from 'vitest';
import { getRemainingMinutes } from './cooldown';

const now = 1e12;

test.each([
  [0.5, 5],
  [2, 3],
  [4.5, 1],
  [5, 0],
  [60, 0],
  // The phone's clock is behind the server's.
  [-1, 6],
])('%d minutes after a sync, the next one is possible in %i minutes', (since, minutes) => {
  // After 4.5 minutes, 0.5 remain and round up to 1.
  expect(getRemainingMinutes(now - since * 60_000, now)).toBe(minutes);
});

test('without a sync, the first one can begin', () => expect(getRemainingMinutes(undefined, now)).toBe(0));
