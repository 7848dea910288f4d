import type { KeyboardEvent, Ref } from 'react';
import {
  TouchableOpacity,
  type AccessibilityRole,
  type AccessibilityState,
  type GestureResponderEvent,
  type TouchableOpacityProps,
  type View,
} from 'react-native';
import { platformOS } from '#/platform/device';
import { notePress } from '#/platform/focusInto';
import { rememberPress } from './lastPress';

interface TapProps extends Omit<TouchableOpacityProps, 'onPress'> {
  testID: string | undefined;
  /** Size on the screen, in points. If it is too small for a finger, the touch area is extended. */
  edge?: number;
  ref?: Ref<View>;
  onPress?: () => unknown;
}

const finger = 44;

/** Browsers need the ARIA attribute that fits the role. Phones take the state as it is. */
function stateFor(role: AccessibilityRole, state: AccessibilityState | undefined): object {
  if (platformOS !== 'web' || !state) return { accessibilityState: state };
  const { selected, checked = selected, expanded } = state;
  if (role === 'tab') return { 'aria-selected': selected };
  if (role === 'radio' || role === 'checkbox' || role === 'switch') return { 'aria-checked': checked };
  if (role === 'menuitem') return selected === undefined ? {} : { role: 'menuitemradio', 'aria-checked': selected };
  return { 'aria-pressed': selected, 'aria-expanded': expanded };
}

/**
 * When a modal closes, React Native Web returns the focus to the button that opened it. Without a `tabIndex` of its
 * own, that button would leave the Tab order.
 */
const tabPlace = ({ disabled, focusable, accessible }: TapProps): object =>
  platformOS === 'web' && !disabled && focusable !== false && accessible !== false ? { tabIndex: 0 } : {};

const spaceRoles = new Set<AccessibilityRole>(['checkbox', 'switch', 'radio', 'tab', 'menuitem']);

/**
 * React Native Web lets Space press buttons only, but screen readers announce it for check boxes and the like, too.
 * TouchableOpacity replaces `onKeyDown`, so this one listens in the capture phase.
 */
const pressBySpace = (press: () => void) => ({
  onKeyDownCapture: (event: KeyboardEvent) => {
    // A text field or button inside has its own use for the key.
    if (event.key !== ' ' || event.target !== event.currentTarget) return;
    // The browser would scroll.
    event.preventDefault();
    if (!event.repeat) press();
  },
});

/** The base of everything pressable. It dims while pressed. */
export function Tap({
  edge = finger,
  activeOpacity = 0.7,
  accessibilityRole = 'button',
  accessibilityState,
  onPress,
  ...props
}: TapProps) {
  const press = (event?: GestureResponderEvent) => {
    rememberPress('other', event);
    onPress?.();
  };
  const takesSpace = platformOS === 'web' && onPress && !props.disabled && spaceRoles.has(accessibilityRole);
  return (
    <TouchableOpacity
      accessibilityRole={accessibilityRole}
      activeOpacity={activeOpacity}
      hitSlop={edge < finger ? (finger - edge) / 2 : undefined}
      {...stateFor(accessibilityRole, accessibilityState)}
      {...(takesSpace && pressBySpace(press))}
      {...props}
      {...tabPlace(props)}
      onPress={
        onPress &&
        ((event) => {
          notePress(event);
          press(event);
        })
      }
    />
  );
}
