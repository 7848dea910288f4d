import { useSyncExternalStore } from 'react';
import { useIsLong } from '#/foundation/services/useIsLong';
import { isLoading, onLoading } from '../balances/shareNext';

/** Whether balances are on their way, whoever asked for them. Quick loads are no news. */
export const useBalancesLoading = (): boolean => useIsLong(useSyncExternalStore(onLoading, isLoading, isLoading));
