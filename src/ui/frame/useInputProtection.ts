import { useLayoutEffect, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent } from 'react-native';
import { isSecondTap, rememberEarlyPress, rememberPress, useLastPress } from '../atoms/lastPress';
import { fade } from '../atoms/motion';
import { useFocused } from '../navigation/ScreenNavigation';

/**
 * Counted in steps, not by the clock: a phone that was busy for a second would render the button and accept a press at
 * once.
 */
const steps = 7;
const stepMs = 100;

interface Protection {
  isDisabled?: boolean;
  isCovered?: boolean;
  /** For dialogs and sheets: a dApp or web page can open them at any moment, under any press. */
  isStrict?: boolean;
  /** Nothing can be paid or signed there, so presses don't restart the delay. Who taps fast would never get past it. */
  isGuide?: boolean;
}

/**
 * Protects from presses that were meant for something else. A button that has just appeared, changed its caption or
 * become enabled ignores presses for 0.7 s, and each press in that time restarts the delay. Browsers protect their own
 * dialogs like this.
 *
 * In a screen, only a double tap can hit the wrong button. So there is no delay if the user has last typed, or pressed
 * anything but such a button, or this one while it was still disabled.
 *
 * `place` has the props of the `Animated.View` around the button, `whenReady` wraps its action.
 */
export function useInputProtection(
  caption: string | undefined,
  { isDisabled = false, isCovered = false, isStrict = false, isGuide = false }: Protection = {},
) {
  const word = isDisabled ? undefined : caption;
  const isInFront = useFocused() && !isCovered;
  const [readyWord, setReadyWord] = useState<string>();
  const isNew = isInFront && word !== undefined && readyWord !== word;
  const lastPress = useLastPress(isNew && !isStrict);
  const isMeant = lastPress === 'other' || lastPress === `early ${caption}`;
  if (isNew && !isStrict && isMeant) setReadyWord(word);
  else if (readyWord !== undefined && (readyWord !== word || !isInFront)) setReadyWord(undefined);
  const isWaiting = word !== undefined && readyWord !== word;
  const [opacity] = useState(() => new Animated.Value(0.3));
  const quietSteps = useRef(0);
  const [begin] = useState(() => () => {
    quietSteps.current = 0;
    opacity.setValue(0.3);
    fade(opacity, 1, steps * stepMs).start();
  });

  useLayoutEffect(() => {
    if (!isInFront || !isWaiting) return undefined;
    begin();
    const timer = setInterval(() => {
      quietSteps.current += 1;
      if (quietSteps.current < steps) return;
      clearInterval(timer);
      setReadyWord(word);
    }, stepMs);
    return () => clearInterval(timer);
  }, [isInFront, isWaiting, word, begin]);

  return {
    place: {
      // The button stays focusable: a browser would take the focus from a disabled one.
      'aria-disabled': isWaiting,
      onStartShouldSetResponderCapture: (event: GestureResponderEvent) => {
        const isSecond = isSecondTap(event);
        if (isDisabled && !isSecond) rememberEarlyPress(`${caption}`);
        else rememberPress('next');
        // From now on, the button waits.
        if (isSecond) setReadyWord(undefined);
        if (isWaiting && !isGuide) begin();
        return isWaiting || isSecond;
      },
      // A ready button takes no animated value: setting one would draw a new screen twice before it shows.
      style: { opacity: isInFront && isWaiting ? opacity : 1 },
    },
    /** Keys and screen readers press without a touch. */
    whenReady: (action: () => void) => () => {
      rememberPress('next');
      if (!isWaiting) action();
      else if (!isGuide) begin();
    },
  };
}
