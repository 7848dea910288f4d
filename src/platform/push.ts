import {
  AuthorizationStatus,
  getInitialNotification,
  getMessaging,
  getToken,
  onMessage,
  onNotificationOpenedApp,
  registerDeviceForRemoteMessages,
  type RemoteMessage,
  requestPermission,
} from '@react-native-firebase/messaging';
import { PermissionsAndroid, Platform } from 'react-native';

export interface PushMessage {
  title: string;
  body: string;
}

const shown = ({ notification }: RemoteMessage): PushMessage => ({
  title: notification?.title ?? '',
  body: notification?.body ?? '',
});

/** Asks for permission to show notifications. Phones ask the user only until there is a decision. */
export async function askPushPermission(): Promise<boolean> {
  if (Platform.OS === 'ios') {
    const answer = await requestPermission(getMessaging());
    return answer === AuthorizationStatus.AUTHORIZED || answer === AuthorizationStatus.PROVISIONAL;
  }
  // Android needs no permission before version 13.
  if (Number(Platform.Version) < 33) return true;
  return (await PermissionsAndroid.request('android.permission.POST_NOTIFICATIONS')) === 'granted';
}

export const registerForPush = (): Promise<void> => registerDeviceForRemoteMessages(getMessaging());

export const pushToken = (): Promise<string> => getToken(getMessaging());

/** Listens to messages that arrive while the app is in front. Returns a function that stops listening. */
export const onPush = (listener: (message: PushMessage) => void): (() => void) =>
  onMessage(getMessaging(), (message) => listener(shown(message)));

/** Listens to taps on notifications while the app runs in the background. Returns a function that stops listening. */
export const onPushOpened = (listener: (message: PushMessage) => void): (() => void) =>
  onNotificationOpenedApp(getMessaging(), (message) => listener(shown(message)));

/** The notification that started the app. */
export async function launchPush(): Promise<PushMessage | null> {
  const message = await getInitialNotification(getMessaging());
  return message && shown(message);
}
