import { useEffect } from 'react';
import type { HandOver } from '#/foundation/handOver';

/**
 * Reads a secret that another screen handed over in memory. It is dropped when the screen closes or gets another
 * ticket.
 */
export function useHandedOver<Secret>(handOver: HandOver<Secret>, ticket: string | undefined): Secret | undefined {
  useEffect(() => () => handOver.drop(ticket), [handOver, ticket]);
  return handOver.get(ticket);
}
