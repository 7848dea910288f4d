import { unlockedPasscode } from '#/foundation/appState';
import { ROOT } from '#/foundation/routes';
import type { SocialType } from '#/foundation/types';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';

/** Ends the onboarding: sets up a passcode or social login first, if there is none, else opens the wallet. */
export function finishStartGuide(navigation: StackNavigation, socialType?: SocialType): void {
  if (unlockedPasscode()) Navigation.goToMain(navigation);
  else if (socialType) Navigation.goToSocialLogin(navigation, { socialType, isNew: true });
  else Navigation.goToPasscodeNew(navigation, { isFrom: ROOT.GET_STARTED });
}
