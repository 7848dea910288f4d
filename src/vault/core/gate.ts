/** The passcode screen's rules: who opened it tells what it does once the user has proved himself. */
import { passcodeOpenFrom, securityOpenFrom } from '#/foundation/constants';
import { createHandOver } from '#/foundation/handOver';
import { ROOT } from '#/foundation/routes';
import { checkAppVersion } from '#/foundation/services/useAppSettings';
import type { PasscodeNavData, ServerSettings } from '#/foundation/types';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';

/**
 * Whether a newer version has to be installed, and where. Until the backend has told, the unlock screen takes it for so and
 * does not ask for biometrics by itself; a screen that somebody opened does.
 */
export function updateCheck(published: ServerSettings, isFrom?: string): { isRequired: boolean; storeUrl?: string } {
  if (!published.iosStoreUrl) return { isRequired: !isFrom };
  const { update, androidStoreUrl } = checkAppVersion(published);
  return update ? { isRequired: true, storeUrl: androidStoreUrl } : { isRequired: false };
}

/** The passcode that a social user leaves behind, on its way to the screen where he makes one of digits. */
export const oldPasscode = createHandOver<string>();

export interface Proved {
  navigation: StackNavigation;
  isFrom?: string;
  passcodeNavData?: PasscodeNavData;
  /** In plain. */
  passcode: string;
}

/** Returns to whoever asked. False when nobody did: then the app is to be unlocked. */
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
