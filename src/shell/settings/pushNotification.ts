import { zemraAPIFetch } from '#/foundation/api/client';
import type { AuthToken } from '#/foundation/api/request';

/** Turns push messages on or off, whichever they are not. */
export const pushNotification = (authToken: AuthToken) =>
  zemraAPIFetch<{ userDeviceId?: { pushNotification: boolean } }>({
    url: '/user/toggleNotification',
    method: 'PUT',
    authToken,
    params: { version: 2 },
  });
