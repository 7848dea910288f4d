import { useState } from 'react';

/** Whether a field has the focus. Its box has a thicker border then. */
export function useFocus() {
  const [isFocused, setFocused] = useState(false);
  return { isFocused, onFocus: () => setFocused(true), onBlur: () => setFocused(false) };
}
