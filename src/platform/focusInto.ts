import { AccessibilityInfo, type GestureResponderEvent, type HostInstance } from 'react-native';

let pressed: HostInstance | undefined;

/** Phones don't tell where a screen reader stands: on what was pressed last. */
export const notePress = ({ currentTarget }: GestureResponderEvent): void => void (pressed = currentTarget);

/** On phones the button's own accessibility state says it. */
export const markDisabled = (_part: HostInstance | null, _isDisabled: boolean): void => undefined;

/** What comes up must have come to rest. */
const restMs = 500;

const lead = (part: HostInstance): void => AccessibilityInfo.sendAccessibilityEvent(part, 'focus');

/** Leads a screen reader to the heading of what has come up. Gives the function that leads it back. */
export function focusInto(part: HostInstance | null, heading: HostInstance | null): (() => void) | undefined {
  const before = pressed;
  const goal = heading ?? part;
  const timer = setTimeout(() => goal && lead(goal), restMs);
  return () => {
    clearTimeout(timer);
    if (before) lead(before);
  };
}

/** Tells what is in front now, after what the phone itself says of it. False: it is to be told again. */
export function enter(_part: HostInstance | null, name: string, _last: HostInstance | undefined): boolean {
  AccessibilityInfo.announceForAccessibilityWithOptions(name, { queue: true });
  return true;
}

/** Phones shut off what a window covers by themselves. */
export const coverApp = (): (() => void) => () => undefined;
