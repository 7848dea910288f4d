import { useSyncExternalStore } from 'react';

/**
 * "next": a button of a footer or dialog, for the next step. "early": such a button, named by its caption, while it was
 * disabled. "other": anything else that takes presses or text.
 */
type Pressed = 'next' | `early ${string}` | 'other';

let last: Pressed = 'other';
const listeners = new Set<() => void>();

/** A press on nothing doesn't count: who taps twice may hit an empty screen before the next button is there. */
export function rememberPress(pressed: Pressed): void {
  last = pressed;
  listeners.forEach((tell) => tell());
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
