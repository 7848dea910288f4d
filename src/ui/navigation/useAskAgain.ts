import { useEffect, useEffectEvent } from 'react';
import { askQuietly } from '#/foundation/api/client';
import { useFocused } from './ScreenNavigation';

const pauseMs = 5000;

/** Automatic retry: after a failure asks again every 5 s while the screen is in front. Attempts never overlap. */
export function useAskAgain(hasFailed: boolean, ask: () => Promise<unknown>): void {
  const focused = useFocused();
  const again = useEffectEvent(ask);
  const isWaiting = hasFailed && focused;
  useEffect(() => {
    if (!isWaiting) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    let isOver = false;
    const wait = (): void => {
      if (!isOver) timer = setTimeout(() => void askQuietly(() => again()).then(wait, wait), pauseMs);
    };
    wait();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [isWaiting]);
}
