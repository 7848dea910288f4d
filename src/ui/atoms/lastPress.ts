import { useSyncExternalStore } from 'react';

/** "next": a button of a footer or dialog, for the next step. "other": anything else that takes presses or text. */
type Pressed = 'next' | 'other';

let last: Pressed = 'other';
const listeners = new Set<() => void>();

/** A press on nothing doesn't count: who taps twice may hit an empty screen before the next button is there. */
export function rememberPress(pressed: Pressed): void {
  last = pressed;
  listeners.forEach((tell) => tell());
}

const hear = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};
const ignore = () => () => undefined;
const read = () => last;

/** What the user last pressed. A change renders the component again only if it is `needed`. */
export const useLastPress = (needed: boolean): Pressed => useSyncExternalStore(needed ? hear : ignore, read);
