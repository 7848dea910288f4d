import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { setPair } from './form/usePair';

/** Opens the swap form with the selected coin. An earlier choice is cleared. */
export function openSwap(navigation: StackNavigation | undefined): void {
  setPair({ fromToken: undefined, toToken: undefined });
  Navigation.goToSwap(navigation);
}
