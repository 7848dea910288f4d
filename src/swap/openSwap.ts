import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { setPair } from './form/usePair';

/** Opens the swap form for the coin that the user is looking at. One that he has left open begins anew. */
export function openSwap(navigation: StackNavigation | undefined): void {
  setPair({ fromToken: undefined, toToken: undefined });
  Navigation.goToSwap(navigation);
}
