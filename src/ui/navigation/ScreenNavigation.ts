import { createContext, use, useCallback, useSyncExternalStore } from 'react';
import type { StackNavigation } from './screens';

/** The navigation stack of the screen around a component. Undefined outside a screen, as on the crash page. */
export const ScreenNavigation = createContext<StackNavigation | undefined>(undefined);

export const useScreenNavigation = (): StackNavigation | undefined => use(ScreenNavigation);

/** Whether the screen around a component is the one in front. Covered screens stay mounted. */
export function useFocused(): boolean {
  const navigation = useScreenNavigation();
  const listen = useCallback(
    (changed: () => void) => {
      const ends = (['focus', 'blur'] as const).map((event) => navigation?.addListener(event, changed));
      return () => ends.forEach((end) => end?.());
    },
    [navigation],
  );
  return useSyncExternalStore(listen, () => navigation?.isFocused() ?? true);
}
