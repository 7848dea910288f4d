import { unlockedPasscode } from '#/foundation/appState';
import { ROOT } from '#/foundation/routes';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';

const showWallet = (navigation: StackNavigation) => Navigation.goToMain(navigation, { showPortfolioModal: true });

/** Shows what came in. On a first run the wallets still wait for a passcode. */
export function leaveImport(navigation: StackNavigation, show = showWallet): void {
  if (unlockedPasscode()) show(navigation);
  else Navigation.goToPasscodeNew(navigation, { isFrom: ROOT.GET_STARTED });
}
