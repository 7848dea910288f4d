import { hexToRgbaColor } from '#/foundation/display';
import { isDark, type ThemeColors } from './themes';

/** Lines inside a box. In the dark they are faint, so that only the box itself has a bright edge. */
export const innerLine = (colors: ThemeColors): string =>
  isDark(colors) ? hexToRgbaColor(colors.listBorder, 0.25) : colors.listBorder;
