/** The backend's endpoint for notifications. */
import { zemraAPIFetch } from '#/foundation/api/client';
import type { AppNotification } from '#/foundation/api/endpoints';
import type { AuthToken, Reply } from '#/foundation/api/request';

/** Marks messages as read. */
export async function readNotifications({
  authToken,
  ids,
}: {
  authToken: AuthToken;
  ids: readonly number[];
}): Reply<readonly AppNotification[]> {
  // With `raw` the result is read as an envelope, with the notifications under `data`.
  const envelope = await zemraAPIFetch<{ notifications?: readonly AppNotification[] }>({
    url: '/notifications',
    method: 'PUT',
    authToken,
    raw: true,
    params: { ids, version: 2 },
  });
  // Undefined if the envelope, its data or the list is missing, so callers must not count on a
  // list.
  return envelope?.data?.notifications;
}
