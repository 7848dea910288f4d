import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import type { ThemeColors } from './themes';

/** Fills the box around it: a surface that shines in the accent at its middle. */
export const AccentGround = ({ colors: { shadedBG, newThemeColor } }: { colors: ThemeColors }) => (
  <LinearGradient
    colors={[shadedBG, newThemeColor, shadedBG]}
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 0 }}
    style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}
  />
);
