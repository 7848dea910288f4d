import { useEffect, useEffectEvent } from 'react';
import { onOutcome } from '#/chains/outcomes';
import { useFocused } from '#/ui/navigation/ScreenNavigation';

/**
 * Keeps what a screen shows up to date with the payments of this phone, however long they take: give it what loads the
 * balances. It runs whenever a chain has decided on a payment, while the screen is in front.
 *
 *     useOutcomes(() => void loadBalances());
 */
export function useOutcomes(load: () => void): void {
  const focused = useFocused();
  const run = useEffectEvent(load);
  useEffect(() => (focused ? onOutcome(() => run()) : undefined), [focused]);
}
