/** Rules of the passcode screen: what it does after the right passcode depends on who opened it. */
import { passcodeOpenFrom, securityOpenFrom } from '#/foundation/constants';
import { createHandOver } from '#/foundation/handOver';
import { ROOT } from '#/foundation/routes';
import { checkAppVersion } from '#/foundation/services/useAppSettings';
import type { PasscodeNavData, ServerSettings } from '#/foundation/types';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';

/**
 * Whether an update is required, and its store page. Until the backend's settings are loaded, the unlock screen assumes
 * one and does not prompt for biometrics by itself; opened by another screen, it does.
 */
export function updateCheck(published: ServerSettings, isFrom?: string): { isRequired: boolean; storeUrl?: string } {
  if (!published.iosStoreUrl) return { isRequired: !isFrom };
  const { update, androidStoreUrl } = checkAppVersion(published);
  return update ? { isRequired: true, storeUrl: androidStoreUrl } : { isRequired: false };
}

/** Hands the old passcode of a social login over to the screen that replaces it with digits. */
export const oldPasscode = createHandOver<string>();

export interface Proved {
  navigation: StackNavigation;
  isFrom?: string;
  passcodeNavData?: PasscodeNavData;
  /** In plain text. */
  passcode: string;
}

/** Goes on to what the opening screen asked for. False when no screen asked: the app has to be unlocked. */
export function returnToOpener({ navigation, isFrom, passcodeNavData, passcode }: Proved): boolean {
  switch (isFrom ?? '') {
    case passcodeOpenFrom.fromSettingToAppLock:
      Navigation.goToAppLock(navigation);
      return true;
    case ROOT.SEND_TOKEN:
      Navigation.goToSendToken(navigation, passcodeNavData);
      return true;
    case securityOpenFrom.socialMediaOff:
      Navigation.goToPasscodeNew(navigation, { isFrom, oldPasscode: oldPasscode.put(passcode) });
      return true;
    case passcodeOpenFrom.fromWalletSettingsToBackUpWallet:
      Navigation.goToSecurityKeyPhrase(navigation);
      return true;
    default:
      return false;
  }
}
