import { useSyncExternalStore } from 'react';
import { useIsLong } from '#/foundation/timing/useIsLong';
import { isLoading, onLoading } from './shareNext';

/** Whether balances are on their way, whoever asked for them. Quick loads are no news. */
export const useBalancesLoading = (): boolean => useIsLong(useSyncExternalStore(onLoading, isLoading, isLoading));
