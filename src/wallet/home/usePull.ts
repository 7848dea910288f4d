import { useState } from 'react';
import type { MainContainerParm } from '#/ui/frame/MainContainer';

/** A pull turns the wheel at the top. Loads that come by themselves don't: it would lie over the buttons there. */
export function usePull(refresh: () => Promise<unknown>): Pick<MainContainerParm, 'pullRefresh' | 'loadingTop'> {
  const [loadingTop, setLoadingTop] = useState(false);
  const pullRefresh = async (): Promise<void> => {
    setLoadingTop(true);
    await refresh();
    setLoadingTop(false);
  };
  return { pullRefresh, loadingTop };
}
