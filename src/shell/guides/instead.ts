import type { StackNavigation } from '#/ui/navigation/screens';

/** Opens a screen in place of the one in front, so that the way back does not lead there again. */
export const instead = (open: (navigation: StackNavigation) => void) => (navigation: StackNavigation) => {
  navigation.pop();
  open(navigation);
};
