import { useEffect, useEffectEvent } from 'react';
import { useFocused } from './ScreenNavigation';

/**
 * Polling: while the screen is in front and something is changing, calls `look` every 5 s, or after another pause.
 * Set `isChanging` to false while that loads: the next wait starts after it.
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
