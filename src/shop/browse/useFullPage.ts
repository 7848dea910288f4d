import { useEffect, useEffectEvent } from 'react';

/** With fewer of them there is nothing to drag. */
const enough = 8;

/** Loads on by itself while a filter leaves too little of what has come for a drag, which would load more. */
export function useFullPage(loaded: readonly unknown[] | undefined, shown: number, loadMore: () => void): void {
  const isScant = loaded !== undefined && shown < enough;
  const load = useEffectEvent(loadMore);
  useEffect(() => {
    if (isScant) load();
  }, [isScant, loaded]);
}
