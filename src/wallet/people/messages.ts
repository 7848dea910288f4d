/** Notifications (messages) from the backend, to one user or to everyone. */
import { getNotifications, type AppNotification } from '#/foundation/api/endpoints';
import { authToken } from '#/foundation/appState';
import { shortenText } from '#/foundation/display';
import { timeAdj } from '#/foundation/format/time';
import type { PageQuery } from '#/foundation/pagedLists';
import { updateUnread } from '#/foundation/services/useNotification';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { readNotifications } from './endpoints';

export type MessageScope = 'Individual' | 'Global';

/** Undefined when they could not be loaded. */
export const loadMessages = (scope: MessageScope, { pageNumber, pageSize }: PageQuery) =>
  getNotifications({ authToken: authToken(), params: { pageNum: pageNumber, pageSize, scope } });

/** Marks messages as read, then asks the backend whether others are unread. */
export async function markRead(ids: readonly number[]): Promise<void> {
  await readNotifications({ authToken: authToken(), ids });
  await updateUnread(true);
}

/** Marks one message as read, or all without an id. */
export const withRead = (messages: readonly AppNotification[], id?: number): AppNotification[] =>
  messages.map((message) => (id === undefined || message.id === id ? { ...message, isRead: true } : message));

const dayOf = (time: string): string => timeAdj.dayMonthYear(time).replaceAll('-', '/');
export const timeOf = (time: string): string => `${dayOf(time)} ${timeAdj.time24(time)}`;

export const messageRow = (message: AppNotification, open: (message: AppNotification) => void): listButtonObj => {
  const { id, title, content, createdAt, isRead } = message;
  return {
    t1: title,
    t2: shortenText(content, 14),
    t3: timeAdj.time24(createdAt),
    t4: dayOf(createdAt),
    style: isRead && { opacity: 0.5 },
    action: () => open(message),
    testId: `message_${id}`,
  };
};
