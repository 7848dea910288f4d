/*
 * Builds the app's font table once, when the module first loads. A later rotation or resize of the
 * window leaves the numbers as they are.
 */
import { Dimensions, StatusBar } from 'react-native';
import { scaledFont } from './scaledFont';

const { width, height } = Dimensions.get('window');
/**
 * StatusBar.currentHeight has a value only on Android; elsewhere 0 is used, so nothing is taken
 * off.
 */
const size = (nominal: number): number =>
  scaledFont(nominal, { width, height, statusBar: StatusBar.currentHeight ?? 0 });

export const CustomFont = {
  FONT_FAMILIES: {
    FONT_LIGHT_300: 'Lato-Light',
    FONT_REGULAR_400: 'Lato-Regular',
    FONT_BOLD_700: 'Lato-Bold',
  },
  /** Sizes of headings and body text, scaled to the window at start. */
  FONT_SIZE: {
    h_32: size(32),
    h_28: size(28),
    h_26: size(26),
    h_24: size(24),
    h_22: size(22),
    h_20: size(20),
    h_18: size(18),
    h_16: size(16),
    b_14: size(14),
    b_13: size(13),
    b_12: size(12),
    b_11: size(11),
    b_10: size(10),
    b_9: size(9),
    b_8: size(8),
  },
} as const;
