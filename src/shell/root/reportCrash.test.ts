/*
 * Checks which crash reporter calls each kind of crash leads to, with and without consent.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { setLocalSettingRedux } from '#/foundation/store/sections/setting';
import { stateStore } from '#/foundation/store/stateStore';
import { crashReporter } from '#/platform/analytics';
import { reportCrash, reportScreenCrash } from './reportCrash';

// `spy: true` keeps the real functions and records their calls.
vi.mock('#/platform/analytics', { spy: true });
vi.spyOn(console, 'debug').mockReturnValue();
// Otherwise the calls of one case would count in the next.
afterEach(() => void vi.clearAllMocks());

test.each([
  ['a single screen', 'without', reportScreenCrash, '', []],
  ['a single screen', 'with', reportScreenCrash, 'a1b2c3d4e5', ['log']],
  ['the whole app', 'without', reportCrash, '', ['forget', 'enable', 'log']],
])('a crash of %s, %s consent', async (_part, _consent, report, analyticsDeviceId, expected) => {
  stateStore.dispatch(setLocalSettingRedux({ initiated: true, analyticsDeviceId }));
  await report(new Error('No such field'), 'at Screen');
  const { forget, enable, log } = crashReporter;
  // The names come out in the order of this object, so the test shows which functions were called,
  // not in which order.
  const called = Object.entries({ forget, enable, log }).filter(([, spy]) => vi.mocked(spy).mock.calls.length > 0);
  expect(called.map(([name]) => name)).toEqual(expected);
});
