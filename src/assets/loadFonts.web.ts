import { registerFonts } from '#/platform/fonts';
import { lato } from './lato';
import { CustomFont } from './typography';

const { FONT_LIGHT_300, FONT_REGULAR_400, FONT_BOLD_700 } = CustomFont.FONT_FAMILIES;

// These files hold Arabic letters and nothing else, not even a space, so they fill the gaps of the faces of that name.
const regular: number = require('./fonts/NotoSansArabic-Regular.ttf');
const arabic = {
  [FONT_LIGHT_300]: regular,
  [FONT_REGULAR_400]: regular,
  [FONT_BOLD_700]: require('./fonts/NotoSansArabic-Bold.ttf'),
};

export async function loadFonts(): Promise<void> {
  await Promise.all([registerFonts(arabic), registerFonts(lato)]);
}
