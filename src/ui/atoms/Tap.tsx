import type { Ref } from 'react';
import { TouchableOpacity, type TouchableOpacityProps, type View } from 'react-native';

interface TapProps extends TouchableOpacityProps {
  testID: string | undefined;
  /** The drawn edge in points; a smaller one than a finger needs reaches further. */
  edge?: number;
  ref?: Ref<View>;
}

const finger = 44;

/** Whatever can be pressed and dims while it is. */
export const Tap = ({ edge = finger, activeOpacity = 0.7, ...props }: TapProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    activeOpacity={activeOpacity}
    hitSlop={edge < finger ? (finger - edge) / 2 : undefined}
    {...props}
  />
);
