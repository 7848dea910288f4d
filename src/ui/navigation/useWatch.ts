import { useEffect, useEffectEvent } from 'react';
import { useFocused } from './ScreenNavigation';

const pauseMs = 5000;

/**
 * Polling: while the screen is in front and something is changing, calls `look` after 5 s. `isChanging` has to be false
 * while that loads: its end starts the next wait.
 */
export function useWatch(isChanging: boolean, look: () => void): void {
  const focused = useFocused();
  const lookAgain = useEffectEvent(look);
  useEffect(() => {
    if (!focused || !isChanging) return undefined;
    const timer = setTimeout(() => lookAgain(), pauseMs);
    return () => clearTimeout(timer);
  }, [focused, isChanging]);
}
