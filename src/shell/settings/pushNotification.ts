import { zemraAPIFetch } from '#/foundation/api/client';
import type { AuthToken } from '#/foundation/api/request';

/** Toggles push notifications. */
export const pushNotification = (authToken: AuthToken) =>
  zemraAPIFetch<{ userDeviceId?: { pushNotification: boolean } }>({
    url: '/user/toggleNotification',
    method: 'PUT',
    authToken,
    params: { version: 2 },
  });
