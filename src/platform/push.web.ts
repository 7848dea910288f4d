import type { PushMessage } from './push';
import { isDeveloper, onDeveloperEvent } from './web/developer';

// Push notifications need the phone vendors' services. In a browser only tests send some, see `web/developer`.

export const askPushPermission = async (): Promise<boolean> => false;

export const registerForPush = async (): Promise<void> => {};

export const pushToken = async (): Promise<string> => 'unknown';

export const onPush = (listener: (message: PushMessage) => void): (() => void) => onDeveloperEvent('push', listener);

export const onPushOpened = (listener: (message: PushMessage) => void): (() => void) =>
  onDeveloperEvent('pushOpened', listener);

/** In developer builds `?push=TITLE` in the page's URL simulates a tapped notification. */
export async function launchPush(): Promise<PushMessage | null> {
  const title = isDeveloper() ? new URLSearchParams(globalThis.location?.search).get('push') : null;
  return title === null ? null : { title, body: '' };
}
