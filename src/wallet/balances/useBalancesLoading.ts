import { useSyncExternalStore } from 'react';
import { useIsLong } from '#/foundation/timing/useIsLong';
import { isLoading, onLoading } from './shareNext';

/** Whether any balances are loading. Quick loads don't count, to avoid flicker. */
export const useBalancesLoading = (): boolean => useIsLong(useSyncExternalStore(onLoading, isLoading, isLoading));
