import { useEffect, useEffectEvent } from 'react';
import { useFocused } from './ScreenNavigation';

const pauseMs = 5000;

/** Looks again after a while at what is still changing, as long as the screen is in front. Not changing: while it loads. */
export function useWatch(isChanging: boolean, look: () => void): void {
  const focused = useFocused();
  const lookAgain = useEffectEvent(look);
  useEffect(() => {
    if (!focused || !isChanging) return undefined;
    const timer = setTimeout(() => lookAgain(), pauseMs);
    return () => clearTimeout(timer);
  }, [focused, isChanging]);
}
