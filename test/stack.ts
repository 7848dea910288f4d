import type { StackNavigation } from '../src/ui/navigation/screens';

const nothing = () => undefined;

/** A stack that goes nowhere. Tests spread it, and add what they want to see. */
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
