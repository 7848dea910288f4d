/*
 * Checks where openApp leads, with a test stack and a link service that knows a single route. The
 * service reports whether it handled a link, and an unhandled one falls through to the next
 * choice.
 */
import { beforeEach, expect, test } from 'vitest';
import { setCurrentRoute } from '#/foundation/currentRoute';
import { setDeepLinkRedux, setTransactionNotificationRedux } from '#/foundation/store/sections/links';
import { stateStore } from '#/foundation/store/stateStore';
import { createStack } from './core/testVault';
import { setLinkService } from './linkService';
import { openApp } from './useProcessLinks';

/**
 * The link that the service returns as stored, apart from the one that setDeepLinkRedux puts into
 * the store.
 */
let stored: string | undefined;
setLinkService({
  retrieveDeepLink: async () => stored,
  processDeepLink: async ({ navigation, deepLinkRef }) => {
    const isRoute = deepLinkRef === 'zemra://swap';
    if (isRoute) navigation.navigate('swap');
    return isRoute;
  },
});

beforeEach(() => {
  stored = undefined;
  stateStore.dispatch(setDeepLinkRedux(null));
  stateStore.dispatch(setTransactionNotificationRedux(false));
});

const open = async (isAutoNav?: boolean) => {
  const { navigation, routes } = createStack();
  await openApp(navigation, isAutoNav);
  return routes;
};

test('the unlock opens a pending link, else the history after a tapped notification, else the dashboard', async () => {
  expect(await open()).toEqual(['appsDashboard']);
  stored = 'zemra://swap';
  expect(await open()).toEqual(['swap']);
  stored = 'https://example.com';
  expect(await open()).toEqual(['appsDashboard']);
  // The link that nobody handles is still stored here, so it must not keep the notification from
  // being followed.
  stateStore.dispatch(setTransactionNotificationRedux(true));
  expect(await open()).toEqual(['transactionsHistory']);
  // The first opening used up the notification, so the second one ends on the dashboard.
  expect(await open()).toEqual(['appsDashboard']);
});

test('the dashboard stays unless a link waits, and links wait for the unlock', async () => {
  setCurrentRoute('appsDashboard');
  // An empty list means that openApp didn't navigate at all.
  expect(await open(true)).toEqual([]);
  stateStore.dispatch(setDeepLinkRedux('zemra://swap'));
  expect(await open(true)).toEqual(['swap']);
  setCurrentRoute('passcode');
  expect(await open(true)).toEqual([]);
});
