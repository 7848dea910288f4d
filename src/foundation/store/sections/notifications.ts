import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from '../section';

export interface NotificationsState {
  /** Whether there are unread notifications, and when (ms) that was last checked. */
  notificationUnread: { status?: boolean; time?: number };
}

const initialState: NotificationsState = {
  notificationUnread: {},
};

const set = setterOf<NotificationsState>();

const slice = createSlice({
  name: 'userNotificationReducer',
  initialState,
  reducers: {
    setNotificationUnreadRedux: set('notificationUnread'),
  },
});

export const { setNotificationUnreadRedux } = slice.actions;
export const notifications = slice.reducer;
