/*
 * Checks that screens before the unlock, a missing route and an unknown name aren't secure.
 */
import { expect, test } from 'vitest';
import { isScreenSecure } from './secureScreens';

test('a link waits until a screen behind the lock is in front', () => {
  expect(['passcode', 'applock', 'getstarted', undefined, 'nowhere'].map(isScreenSecure)).not.toContain(true);
  expect(isScreenSecure('wallet')).toBe(true);
});
