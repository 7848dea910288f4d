import { useState } from 'react';
import { useFocused } from './ScreenNavigation';

/** A value as it was when the screen was last in front: a covered screen works out nothing anew. */
export function useInFront<Value>(value: Value): Value {
  const focused = useFocused();
  const [held, hold] = useState({ value });
  if (focused && held.value !== value) hold({ value });
  return focused ? value : held.value;
}
