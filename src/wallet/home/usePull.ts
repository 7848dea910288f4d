import { useState } from 'react';
import type { MainContainerParm } from '#/ui/frame/MainContainer';

/** Pull to refresh. The spinner at the top shows only for a pull, as it would cover the buttons there. */
export function usePull(refresh: () => Promise<unknown>): Pick<MainContainerParm, 'pullRefresh' | 'loadingTop'> {
  const [loadingTop, setLoadingTop] = useState(false);
  const pullRefresh = async (): Promise<void> => {
    setLoadingTop(true);
    await refresh();
    setLoadingTop(false);
  };
  return { pullRefresh, loadingTop };
}
