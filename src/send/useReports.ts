import type { OrderKind } from '#/foundation/types';
import { useAskAgain } from '#/ui/navigation/useAskAgain';
import { reportOrders, usePaidOrders } from './paidOrders';

/**
 * For screens that show paid orders of a kind: repeats refused reports while the screen is in front. A server refuses a
 * payment that its own node doesn't know yet.
 */
export function useReports(kind: OrderKind): void {
  const isOwed = usePaidOrders(kind).some(({ state }) => state === 'paid');
  useAskAgain(isOwed, () => reportOrders(kind), true);
}
