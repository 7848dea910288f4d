/*
 * Tests deep links from the link text to the resulting screen stack, through the service that
 * `watchLinks` installs. A fake navigation records the screens, while the store and the cache show
 * what is left of the link afterwards.
 */
import { beforeEach, expect, test } from 'vitest';
import { clearData, readData } from '#/foundation/storage/cache';
import { setDeepLinkRedux } from '#/foundation/store/sections/links';
import { stateStore } from '#/foundation/store/stateStore';
import type { StackNavigation } from '#/ui/navigation/screens';
import { linkService } from '#/vault/linkService';
import { setDeepLinkCache, watchLinks } from './deepLinks';

// Installs `processDeepLink` and `retrieveDeepLink`, which `deepLinks` doesn't export, so that the
// tests can reach them through `linkService()`.
watchLinks();

const pending = () => stateStore.getState().links.deepLink;

beforeEach(async () => {
  await clearData();
  stateStore.dispatch(setDeepLinkRedux(null));
});

/** Opens a link. Returns the stack it leads to, the front screen last, and whether it was reported as opened. */
async function open(deepLinkRef: string, isAutoNav = false) {
  const stack: object[] = [];
  // Both methods append to one stack: `navigate` adds a single screen, and `reset` adds its routes
  // in order, so the front screen ends up last.
  const navigation = {
    navigate: (name: string, params?: object) => stack.push(params ? { name, params } : { name }),
    reset: ({ routes }: Parameters<StackNavigation['reset']>[0]) => stack.push(...routes),
  } as Partial<StackNavigation> as StackNavigation;
  const isOpened = await linkService().processDeepLink({ navigation, deepLinkRef, isAutoNav });
  return { isOpened, stack };
}

const gate = (isFrom: string) => ({ name: 'passcode', params: { isFrom } });

// The scheme matches in any case, but the host must match a route exactly, and path, query and
// fragment are dropped. "abwc12" contains "wc", yet its known host keeps it from being taken for a
// WalletConnect link. "toString" makes sure that names which every object inherits don't pass as
// screens.
test.each([
  ['zemrawallet://wallet', { name: 'wallet' }],
  ['zemra://swap?x=1#y', { name: 'swap' }],
  ['ZEMRA://halalScreener/deeper', { name: 'halalScreener' }],
  ['zemrawallet://keyPhrase', gate('fromWalletSettingsToBackUpWallet')],
  ['zemrawallet://applock', gate('fromSettingToAppLock')],
  ['zemrawallet://securitybackup', undefined],
  ['zemrawallet://confirmKeyPhrase', undefined],
  ['zemra://getstarted?referrer=ABC123', undefined],
  ['zemrawallet://fendoxboard', undefined],
  ['zemra://getstarted?referrer=abwc12', undefined],
  ['zemrawallet://toString', undefined],
  ['https://swap', undefined],
  ['swap', undefined],
])('from the dashboard %s opens %j', async (link, target) => {
  expect(await open(link, true)).toEqual({ isOpened: target !== undefined, stack: target ? [target] : [] });
  // The pending link is cleared even when it opens nothing, so a refused link isn't tried again
  // later.
  expect(pending()).toBe('');
});

test('after the unlock a link opens over the dashboard', async () => {
  // Without `isAutoNav` the stack is reset, with the dashboard at the bottom. A link to the
  // dashboard itself must not put it there twice.
  expect((await open('zemra://swap')).stack).toEqual([{ name: 'appsDashboard' }, { name: 'swap' }]);
  expect((await open('zemra://appsDashboard')).stack).toEqual([{ name: 'appsDashboard' }]);
});

test('on the dashboard a link opens only once, except for WalletConnect', async () => {
  expect((await open('zemra://swap', true)).isOpened).toBe(true);
  expect((await open('zemra://swap', true)).isOpened).toBe(false);
  // Without `isAutoNav` the last opened link is not compared, so the same link opens again.
  expect((await open('zemra://swap')).isOpened).toBe(true);
  for (const _ of [1, 2]) {
    expect((await open('zemrawallet://wc', true)).stack).toEqual([{ name: 'walletConnect' }]);
    // Kept for the WalletConnect screen to read.
    expect(pending()).toBe('zemrawallet://wc');
  }
});

test('a stored link is returned once', async () => {
  await setDeepLinkCache('zemra://swap');
  expect(await linkService().retrieveDeepLink()).toBe('zemra://swap');
  expect(await linkService().retrieveDeepLink()).toBeUndefined();
  // The record stays in the cache with an empty link, which `retrieveDeepLink` treats as none.
  expect(await readData('deepLinkRequest')).toEqual({ link: '' });
});
