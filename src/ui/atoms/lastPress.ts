import { useSyncExternalStore } from 'react';
import type { GestureResponderEvent } from 'react-native';

/**
 * "next": a button of a footer or dialog, for the next step. "early": such a button, named by its caption, while it was
 * disabled. "other": anything else that takes presses or text.
 */
type Pressed = 'next' | `early ${string}` | 'other';

let last: Pressed = 'other';
/** Where and when something else than a next step was tapped. */
let tapped: { x: number; y: number; at: number } | undefined;
const listeners = new Set<() => void>();

/** A press on nothing doesn't count: who taps twice may hit an empty screen before the next button is there. */
export function rememberPress(pressed: Pressed, event?: GestureResponderEvent): void {
  last = pressed;
  const { pageX: x = 0, pageY: y = 0 } = event?.nativeEvent ?? {};
  // Keys press at no place.
  tapped = y > 0 ? { x, y, at: Date.now() } : undefined;
  listeners.forEach((tell) => tell());
}

/** In ms and points. Two parts of one screen are further apart. */
const doubleTap = { time: 700, distance: 16 };

/** Whether a touch is the second of a double tap, such as on a list's row that has opened a screen. */
export function isSecondTap({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): boolean {
  if (!tapped || Date.now() - tapped.at > doubleTap.time) return false;
  return Math.hypot(pageX - tapped.x, pageY - tapped.y) < doubleTap.distance;
}

/** Who presses a disabled button means that button, unless it is the second tap of a double tap on the one before. */
export function rememberEarlyPress(caption: string): void {
  if (last !== 'next') rememberPress(`early ${caption}`);
}

const hear = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};
const ignore = () => () => undefined;
const read = () => last;

/** What the user last pressed. A change renders the component again only if it is `needed`. */
export const useLastPress = (needed: boolean): Pressed => useSyncExternalStore(needed ? hear : ignore, read);
