import { useEffect, useEffectEvent } from 'react';
import { useFocused } from './ScreenNavigation';

/**
 * Polling: while the screen is in front and something is changing, calls `look` every 5 s, or after another pause.
 * `isChanging` has to be false while that loads: its end starts the next wait.
 */
export function useWatch(isChanging: boolean, look: () => void, pauseMs = 5000): void {
  const focused = useFocused();
  const lookAgain = useEffectEvent(look);
  useEffect(() => {
    if (!focused || !isChanging) return undefined;
    const timer = setInterval(() => lookAgain(), pauseMs);
    return () => clearInterval(timer);
  }, [focused, isChanging, pauseMs]);
}
