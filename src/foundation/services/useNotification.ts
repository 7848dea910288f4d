/*
 * Keeps the mark for unread notifications in the state store, together with the time of the last
 * check. `updateUnread` notes the time, asks for the newest entry of both scopes, and stores the
 * result if the login is still the same. The hook starts a check for each new login and returns
 * the mark.
 */
import { useEffect } from 'react';
import { getNotifications } from '../api/endpoints';
import { useAppSelector } from '../store/hooks';
import { setNotificationUnreadRedux } from '../store/sections/notifications';
import { stateStore } from '../store/stateStore';
import { createLatest } from '../timing/latest';

const freshMs = 120_000;
const ask = createLatest();

const setUnread = (status: boolean): void =>
  void stateStore.dispatch(setNotificationUnreadRedux({ status, time: Date.now() }));

/** Throttled: checks for unread notifications at most every two minutes, unless forced. */
export async function updateUnread(force = false): Promise<void> {
  const { notifications, userWallet } = stateStore.getState();
  const { status = false, time } = notifications.notificationUnread;
  if (!force && time && Date.now() - time < freshMs) return;
  // Notes the time first, so that nobody else asks while the request is running.
  setUnread(status);
  const { authToken } = userWallet;
  if (!authToken) return;
  const isWanted = ask(() => stateStore.getState().userWallet.authToken);
  const newest = await Promise.all(
    (['Individual', 'Global'] as const).map((scope) =>
      getNotifications({ authToken, params: { pageNum: 0, pageSize: 1, scope } }),
    ),
  );
  // A missing or empty list counts as unread: a read Individual entry and no Global one give true.
  if (isWanted()) setUnread(!newest.every((list) => list?.[0]?.isRead === true));
}

export function useNotification() {
  const authToken = useAppSelector(({ userWallet }) => userWallet.authToken);
  useEffect(() => {
    // Several components can use the hook at once: they share the noted time, so only the first
    // asks.
    if (authToken) void updateUnread();
  }, [authToken]);
  return {
    notificationUnread: useAppSelector(({ notifications }) => notifications.notificationUnread.status ?? false),
    updateUnread,
  };
}
