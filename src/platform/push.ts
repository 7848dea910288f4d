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

/** Asks whether notifications may be shown; phones ask the user only while he has not decided. */
export async function askPushPermission(): Promise<boolean> {
  if (Platform.OS === 'ios') {
    const answer = await requestPermission(getMessaging());
    return answer === AuthorizationStatus.AUTHORIZED || answer === AuthorizationStatus.PROVISIONAL;
  }
  // Android asks since version 13.
  if (Number(Platform.Version) < 33) return true;
  return (await PermissionsAndroid.request('android.permission.POST_NOTIFICATIONS')) === 'granted';
}

export const registerForPush = (): Promise<void> => registerDeviceForRemoteMessages(getMessaging());

export const pushToken = (): Promise<string> => getToken(getMessaging());

/** A message that arrives while the app is in front. Gives the function that ends it. */
export const onPush = (listener: (message: PushMessage) => void): (() => void) =>
  onMessage(getMessaging(), (message) => listener(shown(message)));

/** A notification that the user taps while the app runs in the background. Gives the function that ends it. */
export const onPushOpened = (listener: (message: PushMessage) => void): (() => void) =>
  onNotificationOpenedApp(getMessaging(), (message) => listener(shown(message)));

/** The notification that started the app. */
export async function launchPush(): Promise<PushMessage | null> {
  const message = await getInitialNotification(getMessaging());
  return message && shown(message);
}
