/** Push messages: the user's permission, the device's registration, and what a message does here. */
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

/** His answer changes nothing here: without permission the phone just shows no notifications. */
async function askPermission(): Promise<void> {
  try {
    await askPushPermission();
    await saveData('notificationChecked', true);
  } catch (error) {
    console.log('error requesting notification permission', error);
  }
}

/**
 * Makes the device reachable for messages; asks for permission where that was never done. True when all of it worked.
 * Whether the app counts as online is not decided here: the push service is not the backend.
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

/** Ends with the user's answer; the network's part goes on behind the next screen. */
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

/** The history waits to be shown, after the unlock or on the dashboard. */
function noteOpened({ title }: PushMessage): void {
  if (title.includes('Transaction')) stateStore.dispatch(setTransactionNotificationRedux(true));
}
