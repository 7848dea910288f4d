import { useEffect, useEffectEvent } from 'react';

/** Fewer rows than this don't fill the screen, so the user can't scroll to load more. */
const enough = 8;

/** Loads further pages by itself while a filter leaves too few rows for infinite scrolling. */
export function useFullPage(loaded: readonly unknown[] | undefined, shown: number, loadMore: () => void): void {
  const isScant = loaded !== undefined && shown < enough;
  const load = useEffectEvent(loadMore);
  useEffect(() => {
    if (isScant) load();
  }, [isScant, loaded]);
}
