import { StyleSheet } from 'react-native';
import { CustomFont } from '#/assets/typography';

/** Shadows are in shadows.ts, as they depend on the theme. */
export const globalStyleSheet = StyleSheet.create({
  backGroundGradient: { position: 'absolute', top: 0, start: 0, width: '100%', height: '100%' },
  titleBold12: { fontFamily: CustomFont.FONT_FAMILIES.FONT_BOLD_700, fontSize: CustomFont.FONT_SIZE.b_12 },
});
