import { useState } from 'react';
import { useFocused } from './ScreenNavigation';

/** The value when the screen was last in front, so that a covered screen doesn't render again. */
export function useInFront<Value>(value: Value): Value {
  const focused = useFocused();
  const [held, hold] = useState({ value });
  if (focused && held.value !== value) hold({ value });
  return focused ? value : held.value;
}
