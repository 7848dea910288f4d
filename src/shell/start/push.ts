/** Push notifications: the permission, the device's registration, and handling of messages. */
import { readData, saveData } from '#/foundation/storage/cache';
import { setTransactionNotificationRedux } from '#/foundation/store/sections/links';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import {
  askPushPermission,
  launchPush,
  onPush,
  onPushOpened,
  registerForPush,
  type PushMessage,
} from '#/platform/push';
import { loadRemoteConfig } from '#/platform/remoteConfig';

const configDefaults = { referral_feature_staging: false };
const configMaxAge = 120;

/** Asks for permission. The answer doesn't matter here: without it the phone just shows no notifications. */
async function askPermission(): Promise<void> {
  try {
    await askPushPermission();
    await saveData('notificationChecked', true);
  } catch (error) {
    console.log('error requesting notification permission', error);
  }
}

/**
 * Registers the device for push notifications, and asks for permission if that was never done. True when all of it
 * worked. A failure doesn't mean that the app is offline: the push service is not the backend.
 */
async function enableFirebaseMsg(): Promise<boolean> {
  try {
    if (!(await readData('notificationChecked'))) await askPermission();
    await registerForPush();
    await loadRemoteConfig(configDefaults, configMaxAge);
    return true;
  } catch (error) {
    console.log('enableFirebaseMsg failed', error);
    return false;
  }
}

/** Resolves once the user has answered. The registration goes on in the background. */
export async function activateNotifications(): Promise<void> {
  await askPermission();
  listen();
  void enableFirebaseMsg();
}

let isListening = false;

function listen(): void {
  if (isListening) return;
  try {
    onPush(({ title, body }) => showToast([title, body].filter(Boolean).join('\n')));
    onPushOpened(noteOpened);
    isListening = true;
    launchPush().then(
      (message) => message && noteOpened(message),
      (error: unknown) => console.log('No launch notification', error),
    );
  } catch (error) {
    console.log('firebase message error', error);
  }
}

/** Remembers to open the history, after the unlock or from the dashboard. */
function noteOpened({ title }: PushMessage): void {
  if (title.includes('Transaction')) stateStore.dispatch(setTransactionNotificationRedux(true));
}
