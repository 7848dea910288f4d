/*
 * Checks the analytics calls from the app's functions down to the platform module, whose functions
 * are spied on. Settings are put straight into the shared state store, because the referrer and
 * the consent are read from there at each call.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { crashReporter, logEvent } from '#/platform/analytics';
import { setLocalSettingRedux } from '../store/sections/setting';
import { stateStore } from '../store/stateStore';
import { analyticsLog } from './reporting';
import { eventName, eventSend, logError, screenName, toggleLogging } from './useAnalytics';

vi.mock('#/platform/analytics', { spy: true });
vi.spyOn(console, 'debug').mockReturnValue();
// Clears the recorded calls but leaves the spies in place.
afterEach(() => void vi.clearAllMocks());

test('names are converted for the analytics service', () => {
  screenName({ name: '_Wallet', type: 'MainContainer' });
  // An empty name logs nothing, which is why only three calls are expected below.
  screenName({ name: '', type: 'MainContainer' });
  // Set after the first screen was logged, so only the two events carry the referrer.
  stateStore.dispatch(setLocalSettingRedux({ initiated: true, referrer_url: 'https://x' }));
  eventSend({ type: 'SWAP' });
  eventName('Send 50%', { screen: 1 });
  expect(vi.mocked(logEvent).mock.calls).toEqual([
    ['SCREEN__ANDROID____WALLET', { screen_class: 'VIEW_MAINCONTAINER' }],
    ['EVENT__ANDROID__SEND__SWAP', { referrer_url: 'https://x' }],
    ['EVENT__ANDROID__SEND_50x', { screen: 1, referrer_url: 'https://x' }],
  ]);
  expect(analyticsLog.convertText('EVENT_IOS_FOOTER_CTA_CLICK__Wallet_Send')).toBe(
    'EVENT__IOS__FOOTER__CTA__CLICK____WALLE',
  );
});

test('errors are reported only with consent, under a new id after each consent', async () => {
  // Replaces the local settings, so there is no device id and therefore no consent yet.
  stateStore.dispatch(setLocalSettingRedux({ initiated: true }));
  const id = () => stateStore.getState().setting.localSettings.analyticsDeviceId;
  const report = { screenIdentifier: 'update_encryption', error: new Error('') };
  logError(report);
  expect(crashReporter.record).not.toHaveBeenCalled();
  toggleLogging();
  const first = id();
  expect(first).toMatch(/^[\da-f]{10}$/);
  expect(crashReporter.setUser).toHaveBeenCalledWith(first);
  logError(report);
  // The report runs in the background and sets its attributes last, so the test has to wait for
  // them.
  await vi.waitFor(() =>
    expect(crashReporter.setAttributes).toHaveBeenCalledWith(
      expect.objectContaining({ screenIdentifier: 'UPDATE__ENCRYPTION', reason: 'UNKNOWN_REASON' }),
    ),
  );
  toggleLogging();
  expect([id(), vi.mocked(crashReporter.enable).mock.lastCall]).toEqual(['', [false]]);
  toggleLogging();
  // A new consent must not continue under the id of the withdrawn one.
  expect(id()).not.toBe(first);
});
