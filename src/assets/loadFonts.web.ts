/*
 * Registers the fonts for browsers. The three tables share the same family names, so text keeps
 * one family while its letters may come from different files.
 */
import { registerFonts } from '#/platform/fonts';
import { CustomFont } from './typography';

const { FONT_LIGHT_300, FONT_REGULAR_400, FONT_BOLD_700 } = CustomFont.FONT_FAMILIES;

const latin = {
  [FONT_LIGHT_300]: require('./fonts/web/Lato-Light.woff2'),
  [FONT_REGULAR_400]: require('./fonts/web/Lato-Regular.woff2'),
  [FONT_BOLD_700]: require('./fonts/web/Lato-Bold.woff2'),
};
const cyrillic = {
  [FONT_LIGHT_300]: require('./fonts/web/Lato-Light-Cyrillic.woff2'),
  [FONT_REGULAR_400]: require('./fonts/web/Lato-Regular-Cyrillic.woff2'),
  [FONT_BOLD_700]: require('./fonts/web/Lato-Bold-Cyrillic.woff2'),
};
/**
 * Light and regular text share one Arabic file; only bold has its own.
 */
const arabic = {
  [FONT_LIGHT_300]: require('./fonts/web/NotoSansArabic-Regular.woff2'),
  [FONT_REGULAR_400]: require('./fonts/web/NotoSansArabic-Regular.woff2'),
  [FONT_BOLD_700]: require('./fonts/web/NotoSansArabic-Bold.woff2'),
};

/** Each font has one file per alphabet. The browser loads only those whose letters are on the page. */
export async function loadFonts(): Promise<void> {
  // The second range starts at U+0370, so it covers Greek as well as Cyrillic. Latin is registered
  // without a range. If one registration fails, the whole promise rejects.
  await Promise.all([
    registerFonts(arabic, 'U+0600-06FF, U+0750-077F, U+08A0-08FF, U+FB50-FDFF, U+FE70-FEFF'),
    registerFonts(cyrillic, 'U+0370-04FF'),
    registerFonts(latin),
  ]);
}
