import type { StackNavigation } from '#/ui/navigation/screens';

/** Replaces the current screen, so that going back skips it. */
export const instead = (open: (navigation: StackNavigation) => void) => (navigation: StackNavigation) => {
  navigation.pop();
  open(navigation);
};
