import { useState } from 'react';
import { useFocused } from './ScreenNavigation';

/** Counts how often the screen has come to the front. As a dependency, it makes each visit load again. */
export function useVisits(): number {
  const focused = useFocused();
  const [seen, see] = useState({ focused, visits: 0 });
  if (focused !== seen.focused) see({ focused, visits: seen.visits + Number(focused) });
  return seen.visits;
}
