import { useEffect, useEffectEvent } from 'react';
import { askQuietly } from '#/foundation/api/client';
import { useFocused } from './ScreenNavigation';

const pauseMs = 5000;
const longestMs = 60_000;

/**
 * Automatic retry: after a failure asks again every 5 s while the screen is in front. Attempts never overlap. With
 * `slowsDown`, each pause is twice as long as the one before, up to a minute (backoff).
 */
export function useAskAgain(hasFailed: boolean, ask: () => Promise<unknown>, slowsDown = false): void {
  const focused = useFocused();
  const again = useEffectEvent(ask);
  const isWaiting = hasFailed && focused;
  useEffect(() => {
    if (!isWaiting) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    let isOver = false;
    let pause = pauseMs;
    const wait = (): void => {
      if (isOver) return;
      timer = setTimeout(() => void askQuietly(() => again()).then(wait, wait), pause);
      if (slowsDown) pause = Math.min(pause * 2, longestMs);
    };
    wait();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [isWaiting, slowsDown]);
}
