/*
 * Maps the names of three font weights to the TTF files that `loadFonts()` registers on phones.
 */
import { CustomFont } from './typography';

const { FONT_LIGHT_300, FONT_REGULAR_400, FONT_BOLD_700 } = CustomFont.FONT_FAMILIES;

export const lato: Record<string, number> = {
  [FONT_LIGHT_300]: require('./fonts/Lato-Light.ttf'),
  [FONT_REGULAR_400]: require('./fonts/Lato-Regular.ttf'),
  [FONT_BOLD_700]: require('./fonts/Lato-Bold.ttf'),
};
