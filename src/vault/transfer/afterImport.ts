import { unlockedPasscode } from '#/foundation/appState';
import { ROOT } from '#/foundation/routes';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';

const showWallet = (navigation: StackNavigation) => Navigation.goToMain(navigation, { showPortfolioModal: true });

/** Leaves the import for the wallet; on a first run, to set a passcode first. */
export function leaveImport(navigation: StackNavigation, show = showWallet): void {
  if (unlockedPasscode()) show(navigation);
  else Navigation.goToPasscodeNew(navigation, { isFrom: ROOT.GET_STARTED });
}
