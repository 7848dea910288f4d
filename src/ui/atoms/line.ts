import { hexToRgbaColor } from '#/foundation/display';
import { isDark, type ThemeColors } from './themes';

/** The colour of lines inside a box. Dark themes have faint ones, so that only the box itself has a bright border. */
export const innerLine = (colors: ThemeColors): string =>
  isDark(colors) ? hexToRgbaColor(colors.listBorder, 0.25) : colors.listBorder;
