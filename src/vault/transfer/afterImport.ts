import { ROOT } from '#/foundation/routes';
import { stateStore } from '#/foundation/store/stateStore';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';

const showWallet = (navigation: StackNavigation) => Navigation.goToMain(navigation, { showPortfolioModal: true });

/** Shows what came in. On a first run the wallets still wait for a passcode. */
export function leaveImport(navigation: StackNavigation, show = showWallet): void {
  if (stateStore.getState().passcode.passCodeDetail.password) show(navigation);
  else Navigation.goToPasscodeNew(navigation, { isFrom: ROOT.GET_STARTED });
}
