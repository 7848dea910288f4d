import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import type { ThemeColors } from './themes';

/** A background that fills its box, with a glow in the accent colour at its middle. */
export const AccentGround = ({ colors: { shadedBG, newThemeColor } }: { colors: ThemeColors }) => (
  <LinearGradient
    colors={[shadedBG, newThemeColor, shadedBG]}
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 0 }}
    style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}
  />
);
