import { useEffect, useEffectEvent, useRef } from 'react';

/** In ms. */
const rest = 500;

/**
 * Shows one dialog after the other, with a short pause in between, so that a double tap doesn't answer the next one,
 * too. `key` identifies the dialog whose turn it is.
 */
export function useRest(key: string | undefined, show: (key: string | undefined) => void): void {
  const restedAt = useRef(0);
  const tell = useEffectEvent(show);
  useEffect(() => {
    const timer = setTimeout(() => tell(key), Math.max(0, restedAt.current - Date.now()));
    return () => {
      clearTimeout(timer);
      if (key) restedAt.current = Date.now() + rest;
    };
  }, [key]);
}
