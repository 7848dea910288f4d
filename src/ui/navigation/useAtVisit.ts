import { useState } from 'react';
import { useVisits } from './useVisits';

/**
 * The value when the screen came to the front. For parts that may load late: they would push others away from
 * under the user's finger, so they wait for the next visit.
 */
export function useAtVisit<Value>(value: Value): Value {
  const visits = useVisits();
  const [held, hold] = useState({ visits, value });
  if (held.visits === visits) return held.value;
  hold({ visits, value });
  return value;
}
