import type { StackNavigation } from '../src/ui/navigation/screens';

const nothing = () => undefined;

/** A navigation stack that does nothing. Tests spread it and override what they check. */
export const stillStack: StackNavigation = {
  navigate: nothing,
  push: nothing,
  pop: nothing,
  reset: nothing,
  goBack: nothing,
  canGoBack: () => true,
  isFocused: () => true,
  addListener: () => nothing,
};
