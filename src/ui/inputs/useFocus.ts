import { useState } from 'react';

/** Whether a field is being typed in: its box has a stronger edge then. */
export function useFocus() {
  const [isFocused, setFocused] = useState(false);
  return { isFocused, onFocus: () => setFocused(true), onBlur: () => setFocused(false) };
}
