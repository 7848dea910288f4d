import { useEffect, useEffectEvent } from 'react';
import { onOutcome } from '#/chains/outcomes';
import { useFocused } from '#/ui/navigation/ScreenNavigation';

/**
 * Calls a function whenever a payment of this phone is confirmed or has failed, while the screen is in front. For
 * balances and lists that have to be loaded again then:
 *
 *     useOutcomes(() => void loadBalances());
 */
export function useOutcomes(load: () => void): void {
  const focused = useFocused();
  const run = useEffectEvent(load);
  useEffect(() => (focused ? onOutcome(() => run()) : undefined), [focused]);
}
