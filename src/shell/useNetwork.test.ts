/*
 * Checks how a phone's report becomes online, offline or unknown: `internetReachable` counts only
 * while `connected` is true, so a null `connected` gives undefined.
 */
import { expect, test } from 'vitest';
import { networkState } from './useNetwork';

test.each([
  [{ connected: true, internetReachable: true }, true],
  [{ connected: true, internetReachable: false }, false],
  [{ connected: true, internetReachable: null }, undefined],
  [{ connected: false, internetReachable: true }, false],
  [{ connected: null, internetReachable: false }, undefined],
])('%j means %s', (report, state) => expect(networkState(report)).toBe(state));
