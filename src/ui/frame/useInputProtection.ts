import { useLayoutEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { fade } from '../atoms/motion';
import { useFocused } from '../navigation/ScreenNavigation';

/**
 * Counted in steps, not by the clock: a phone that was busy for a second would render the button and accept a press at
 * once.
 */
const steps = 7;
const stepMs = 100;

/**
 * Protects from presses that were meant for something else. A button that has just appeared, changed its caption or
 * become enabled ignores presses for 0.7 s, and each press in that time restarts the delay. Browsers protect their own
 * dialogs like this.
 *
 * `word` is undefined while the button is disabled anyway. `place` has the props of the `Animated.View` around the
 * button, `whenReady` wraps its action.
 */
export function useInputProtection(word: string | undefined, isCovered = false) {
  const isInFront = useFocused() && !isCovered;
  const [readyWord, setReadyWord] = useState<string>();
  if (readyWord !== undefined && (readyWord !== word || !isInFront)) setReadyWord(undefined);
  const [opacity] = useState(() => new Animated.Value(0.3));
  const quietSteps = useRef(0);
  const [begin] = useState(() => () => {
    quietSteps.current = 0;
    opacity.setValue(0.3);
    fade(opacity, 1, steps * stepMs).start();
  });

  useLayoutEffect(() => {
    if (!isInFront) return undefined;
    if (word === undefined) {
      opacity.setValue(1);
      return undefined;
    }
    begin();
    const timer = setInterval(() => {
      quietSteps.current += 1;
      if (quietSteps.current < steps) return;
      clearInterval(timer);
      setReadyWord(word);
    }, stepMs);
    return () => clearInterval(timer);
  }, [isInFront, word, opacity, begin]);

  const isWaiting = word !== undefined && readyWord !== word;
  return {
    place: {
      // The button stays focusable: a browser would take the focus from a disabled one.
      'aria-disabled': isWaiting,
      onStartShouldSetResponderCapture: () => {
        if (isWaiting) begin();
        return isWaiting;
      },
      style: { opacity },
    },
    /** Keys and screen readers press without a touch. */
    whenReady: (action: () => void) => () => (isWaiting ? begin() : action()),
  };
}
