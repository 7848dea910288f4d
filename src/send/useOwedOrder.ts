import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { OrderKind } from '#/foundation/types';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { isHeld, owedAmong, usePaidOrders, type KeptOrder } from './paidOrders';
import { useReports } from './useReports';

interface OwedOrder {
  /** Paid, but its server doesn't know yet: nothing else can be paid for the same thing now. */
  held?: KeptOrder;
  /** The server has not accepted it within a day. It is still reported, but the user may pay again. */
  overdue?: KeptOrder;
}

/**
 * For a screen that sells something: finds an order that was paid for the same thing, maybe in an earlier run.
 * `onReported` is called once the server has accepted the report and the screen is in front.
 */
export function useOwedOrder(kind: OrderKind, madeFor: string, onReported: () => void): OwedOrder {
  const focused = useFocused();
  const orders = usePaidOrders(kind);
  useReports(kind);
  const owed = owedAmong(orders, madeFor);
  const held = isHeld(owed) ? owed : undefined;
  const [followed, follow] = useState({ madeFor, key: held?.key });
  if (followed.madeFor !== madeFor || (held && held.key !== followed.key)) follow({ madeFor, key: held?.key });
  const isReported = orders.some(({ key, state }) => key === followed.key && state === 'reported');
  const told = useRef<string>(undefined);
  const tell = useEffectEvent(() => {
    // Only once: the screen may stay mounted below the next one, and come back.
    if (told.current === followed.key) return;
    told.current = followed.key;
    onReported();
  });
  useEffect(() => {
    if (focused && isReported) tell();
  }, [focused, isReported]);
  return held ? { held } : { overdue: owed };
}
