import { useEffect } from 'react';
import type { HandOver } from '#/foundation/handOver';

/** What a screen was handed in memory. It is forgotten when the screen closes, or gets something else. */
export function useHandedOver<Secret>(handOver: HandOver<Secret>, ticket: string | undefined): Secret | undefined {
  useEffect(() => () => handOver.drop(ticket), [handOver, ticket]);
  return handOver.get(ticket);
}
