import { act } from '@testing-library/react';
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

/** The stack of a screen that others can cover. `show(false)` covers it. */
export function coverableStack() {
  let isFront = true;
  const listeners = new Set<() => void>();
  const navigation: StackNavigation = {
    ...stillStack,
    isFocused: () => isFront,
    addListener: (_, listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
  const show = (on: boolean) =>
    act(() => {
      isFront = on;
      for (const listener of listeners) listener();
    });
  return { navigation, show };
}
