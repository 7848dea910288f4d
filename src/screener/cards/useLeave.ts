import { ROOT } from '#/foundation/routes';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';

/** Leaves the mini-app for the screen that opened it, also by the phone's back key. */
export function useLeave(navigation: StackNavigation, isFrom: string | undefined): () => void {
  const { onBackPress } = useBackControl({
    customBackNav: () =>
      isFrom === ROOT.APPS_DASHBOARD ? Navigation.goToAppsDashboard(navigation) : Navigation.goToAppScreen(navigation),
  });
  return onBackPress;
}
