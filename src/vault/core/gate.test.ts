/*
 * Checks the rules that follow a right passcode: which screen each opener leads to, how the old
 * passcode travels to the next screen, and when an update counts as required. A stack from
 * `createStack` records the routes, so no screen is rendered.
 */
import { expect, test } from 'vitest';
import { oldPasscode, returnToOpener, updateCheck } from './gate';
import { createStack } from './testVault';

test.each([
  ['fromSettingToAppLock', 'applock'],
  ['sendtoken', 'sendtoken'],
  ['fromWalletSettingsToBackUpWallet', 'keyPhrase'],
  ['socialMediaOff', 'security'],
  // These unlock the app.
  [undefined, undefined],
  ['socialLogin', undefined],
])('opened by %s, the passcode leads to %s', (isFrom, route) => {
  const { navigation, routes } = createStack();
  // False tells the caller that no screen asked, and then nothing may be navigated to either.
  expect(returnToOpener({ navigation, isFrom, passcode: '135790' })).toBe(route !== undefined);
  expect(routes).toEqual(route ? [route] : []);
});

test('the old passcode is handed over in memory, never in a route parameter', () => {
  const { navigation } = createStack();
  const parameters: { oldPasscode?: string } = {};
  // Collects the route parameters instead of navigating, to show that they carry a key and not the
  // passcode.
  navigation.navigate = (_name, params) => void Object.assign(parameters, params);
  returnToOpener({ navigation, isFrom: 'socialMediaOff', passcode: 'abc123secret' });
  expect(JSON.stringify(parameters)).not.toContain('secret');
  expect(oldPasscode.get(parameters.oldPasscode)).toBe('abc123secret');
  oldPasscode.drop(parameters.oldPasscode);
  expect(oldPasscode.get(parameters.oldPasscode)).toBeUndefined();
});

test('a published update is required everywhere; until versions are loaded, only the unlock assumes one', () => {
  const published = { iosStoreUrl: 'https://ios', androidStoreUrl: 'https://android' };
  expect(updateCheck({ ...published, androidVersion: '99.0.0' }, 'sendtoken')).toEqual({
    isRequired: true,
    storeUrl: 'https://android',
  });
  expect(updateCheck({ ...published, androidVersion: '0.0.1' })).toEqual({ isRequired: false });
  // Without a store address the settings count as not loaded, so the result depends on the opener
  // alone.
  expect([updateCheck({}), updateCheck({}, 'sendtoken')]).toEqual([{ isRequired: true }, { isRequired: false }]);
});
