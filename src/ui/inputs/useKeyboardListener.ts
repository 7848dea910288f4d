/*
 * Turns the platform's keyboard events into state for a component, starting as hidden, and passes
 * on the function that hides it.
 */
import { useEffect, useState } from 'react';
import { hideKeyboard, onKeyboard } from '#/platform/keyboard';

/** Whether the on-screen keyboard is open. */
export function useKeyboardListener(): { isKeyboardVisible: boolean; hideKeyboard: () => void } {
  const [isKeyboardVisible, setVisible] = useState(false);
  useEffect(() => onKeyboard(setVisible), []);
  return { isKeyboardVisible, hideKeyboard };
}
