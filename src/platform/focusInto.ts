import { AccessibilityInfo, type GestureResponderEvent, type HostInstance } from 'react-native';

let pressed: HostInstance | undefined;

/** Remembers the last pressed element, as phones don't report the screen reader's focus. */
export const notePress = ({ currentTarget }: GestureResponderEvent): void => void (pressed = currentTarget);

/** Not needed on phones: the button's accessibility state is enough. */
export const markDisabled = (_part: HostInstance | null, _isDisabled: boolean): void => undefined;

/** Waits for the opening animation to end. */
const restMs = 500;

const lead = (part: HostInstance): void => AccessibilityInfo.sendAccessibilityEvent(part, 'focus');

/**
 * Moves the screen reader's focus to the heading of a dialog or sheet that has opened. Returns a function that moves it
 * back.
 */
export function focusInto(part: HostInstance | null, heading: HostInstance | null): (() => void) | undefined {
  const before = pressed;
  const goal = heading ?? part;
  const timer = setTimeout(() => goal && lead(goal), restMs);
  return () => {
    clearTimeout(timer);
    if (before) lead(before);
  };
}

/** Announces the current screen, after the phone's own announcement. False when it has to be called again. */
export function enter(_part: HostInstance | null, name: string, _last: HostInstance | undefined): boolean {
  AccessibilityInfo.announceForAccessibilityWithOptions(name, { queue: true });
  return true;
}

/** Phones disable what a modal covers themselves. */
export const coverApp = (): (() => void) => () => undefined;
