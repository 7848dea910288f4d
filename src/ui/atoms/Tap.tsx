import type { Ref } from 'react';
import {
  TouchableOpacity,
  type AccessibilityRole,
  type AccessibilityState,
  type TouchableOpacityProps,
  type View,
} from 'react-native';
import { platformOS } from '#/platform/device';
import { notePress } from '#/platform/focusInto';

interface TapProps extends TouchableOpacityProps {
  testID: string | undefined;
  /** The drawn edge in points; a smaller one than a finger needs reaches further. */
  edge?: number;
  ref?: Ref<View>;
}

const finger = 44;

/** Browsers know a state only by the name that its role gives it; phones take it as it is. */
function stateFor(role: AccessibilityRole, state: AccessibilityState | undefined): object {
  if (platformOS !== 'web' || !state) return { accessibilityState: state };
  const { selected, checked = selected, expanded } = state;
  if (role === 'tab') return { 'aria-selected': selected };
  if (role === 'radio' || role === 'checkbox' || role === 'switch') return { 'aria-checked': checked };
  if (role === 'menuitem') return selected === undefined ? {} : { role: 'menuitemradio', 'aria-checked': selected };
  return { 'aria-pressed': selected, 'aria-expanded': expanded };
}

/**
 * When a modal closes, React Native Web gives the focus back to the button that has opened it. Without a `tabIndex` of its own,
 * that button would leave the Tab order.
 */
const tabPlace = ({ disabled, focusable, accessible }: TouchableOpacityProps): object =>
  platformOS === 'web' && !disabled && focusable !== false && accessible !== false ? { tabIndex: 0 } : {};

type Press = NonNullable<TouchableOpacityProps['onPress']>;

const pressed =
  (onPress: Press): Press =>
  (event) => {
    notePress(event);
    onPress(event);
  };

/** Whatever can be pressed and dims while it is. */
export const Tap = ({
  edge = finger,
  activeOpacity = 0.7,
  accessibilityRole = 'button',
  accessibilityState,
  onPress,
  ...props
}: TapProps) => (
  <TouchableOpacity
    accessibilityRole={accessibilityRole}
    activeOpacity={activeOpacity}
    hitSlop={edge < finger ? (finger - edge) / 2 : undefined}
    {...stateFor(accessibilityRole, accessibilityState)}
    {...props}
    {...tabPlace(props)}
    onPress={onPress && pressed(onPress)}
  />
);
