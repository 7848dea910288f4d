/*
 * Checks `updateUnread` against a local server and the real state store. `newest` sets what the
 * server answers for each scope, and `server.asked` collects the requests. Each check sends two of
 * them, one per scope, so the counts below go up in twos.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { startTestServer } from '../api/testServer';
import { setNotificationUnreadRedux } from '../store/sections/notifications';
import { setAuthTokenRedux } from '../store/sections/userWallet';
import { stateStore } from '../store/stateStore';
import { updateUnread } from './useNotification';

const server = await startTestServer();
afterAll(server.close);

const unread = () => stateStore.getState().notifications.notificationUnread.status;
const login = (token: string | null) => stateStore.dispatch(setAuthTokenRedux(token));
const newest = (isRead: Readonly<Record<string, boolean | undefined>>, after?: Promise<unknown>) =>
  server.answer(({ query: { scope = '' } }) => {
    // A scope missing from `isRead` gets an empty list.
    const notifications = scope in isRead ? [{ id: 1, isRead: isRead[scope] }] : [];
    return { body: { status: 200, data: { notifications } }, after };
  });

beforeEach(() => {
  vi.spyOn(console, 'debug').mockReturnValue();
  server.asked.length = 0;
  // Without a noted time, the next check isn't throttled.
  stateStore.dispatch(setNotificationUnreadRedux({}));
  login('abcdefghijkl');
});

// The last case has no Individual entry at all, and that counts as unread.
test.each([
  { isRead: { Individual: true, Global: true }, expected: false },
  { isRead: { Individual: true, Global: false }, expected: true },
  { isRead: { Global: true }, expected: true },
])('$isRead', async ({ isRead, expected }) => {
  newest(isRead);
  await updateUnread();
  expect(unread()).toBe(expected);
});

test('asks at most every two minutes unless forced, and never without a login', async () => {
  newest({ Individual: true, Global: true });
  // The first call notes the time before it waits for anything, so the second one already returns
  // early.
  await Promise.all([updateUnread(), updateUnread()]);
  await updateUnread();
  expect(server.asked).toHaveLength(2);
  await updateUnread(true);
  expect(server.asked).toHaveLength(4);
  // Exactly two minutes is old enough, as the throttle only holds below 120,000 ms.
  stateStore.dispatch(setNotificationUnreadRedux({ status: true, time: Date.now() - 120_000 }));
  await updateUnread();
  expect(server.asked).toHaveLength(6);
  login(null);
  await updateUnread(true);
  expect(server.asked).toHaveLength(6);
});

test('a late answer for another user is dropped', async () => {
  let answer = () => {};
  newest({ Individual: false }, new Promise<void>((resolve) => (answer = resolve)));
  const update = updateUnread();
  login('mnopqrstuvwx');
  answer();
  await update;
  // The answer had an unread entry and would have given true. The false is the status noted before
  // the request.
  expect(unread()).toBe(false);
});
