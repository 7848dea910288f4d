import { Pressable, StyleSheet } from 'react-native';
import { hexToRgbaColor } from '#/foundation/display';
import type { ThemeColors } from '../atoms/themes';

interface OverlayProps {
  colors: ThemeColors;
  onPress: () => void;
  testID: string;
  zIndex: number;
  borderRadius?: number;
}

/** The overlay around an open menu. A tap on it closes the menu. */
export const Overlay = ({ colors, onPress, testID, zIndex, borderRadius }: OverlayProps) => (
  <Pressable
    testID={testID}
    // For fingers only. Keys and screen readers have the back key and the menu's own button.
    accessible={false}
    tabIndex={-1}
    onPress={onPress}
    style={[StyleSheet.absoluteFill, { zIndex, borderRadius, backgroundColor: hexToRgbaColor(colors.newThemeBG, 0.8) }]}
  />
);
