/** Functions of the phone that never throw. */
import { copyText } from '#/platform/clipboard';
import { appVersion, buildNumber, colorScheme, deviceId } from '#/platform/device';
import { pickPhoto } from '#/platform/photos';
import { pushToken } from '#/platform/push';
import { restartProcess } from '#/platform/restart';
import { showToast } from './toast';

export const getDeviceId = async (): Promise<string> => {
  try {
    return await deviceId();
  } catch (error) {
    console.debug('The device has no id', error);
    return '';
  }
};

export const getAppVersion = () => ({ appVersion, buildVersion: buildNumber });
export const darkModeCheck = (): 'dark' | 'light' => colorScheme();

/** These two run a moment later, so that the pressed button is drawn first. */
export const copyToClipboard = (text: string): void => later('copy', () => copyText(text));
export const restartApp = (): void => later('restart', restartProcess, () => showToast('Restart Failed', 'long'));

/** Leaves the user time to read the message. */
export const restartSoon = (): void => void setTimeout(restartApp, 2000);

function later(name: string, act: () => Promise<void>, onFailure?: () => void): void {
  setTimeout(() => {
    act().catch((error: unknown) => {
      console.debug(`Could not ${name}`, error);
      onFailure?.();
    });
  }, 0);
}

/** Lets the user pick a photo, and calls `onPicked` with its address. */
export function getImageURI(onPicked: (uri: string) => void): void {
  pickPhoto().then(
    (uri) => uri && onPicked(uri),
    (error: unknown) => console.debug('No photo', error),
  );
}

/** The token for push notifications, requested after the permission. */
export async function getFcmToken(askPermission: () => Promise<unknown>): Promise<string> {
  try {
    await askPermission();
    return (await pushToken()) || 'unknown';
  } catch (error) {
    console.debug('No push token', error);
    return 'unknown';
  }
}
