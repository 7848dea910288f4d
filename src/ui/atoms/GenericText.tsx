import { isValidElement, use, type ReactNode } from 'react';
import { StyleSheet, Text, type StyleProp, type TextProps, type TextStyle } from 'react-native';
import { CustomFont } from '#/assets/typography';
import { isRTL } from '#/foundation/constants';
import { platformOS } from '#/platform/device';
import { keepSigns } from './figure';
import { HeadingPlace } from './heading';
import { inkOf, largeContrast, textContrast } from './readable';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

export type FontWeight = '300' | '400' | '600' | '700' | '800' | '900';

export interface GenericTextType {
  colors?: ThemeColors;
  /** A text, or parts that are `Text` elements themselves. */
  text?: ReactNode;
  /** Accents of the theme are adjusted until they are readable. */
  color?: string;
  fontSize?: number;
  fontWeight?: FontWeight;
  /** Overrides all other styles. */
  styles?: StyleProp<TextStyle>;
  numberOfLines?: number;
  ellipsizeMode?: TextProps['ellipsizeMode'];
  /** False: aligned to the end of the line. */
  left?: boolean;
  testId?: string;
  /** Screen readers can jump from heading to heading. */
  isHeading?: boolean;
}

const { FONT_LIGHT_300, FONT_REGULAR_400, FONT_BOLD_700 } = CustomFont.FONT_FAMILIES;
const faces: Partial<Record<FontWeight, string>> = { '400': FONT_REGULAR_400, '700': FONT_BOLD_700 };

/** Light weights are hard to read in Arabic and in small texts. Small texts use them only on request. */
function drawnWeight(asked: FontWeight | undefined, fontSize: number): FontWeight {
  const weight = asked ?? (fontSize < 14 ? '400' : '300');
  if (weight === '800') return '700';
  return weight === '600' || (weight === '300' && isRTL) ? '400' : weight;
}

export const maxFontGrowth = 1.3;

/** Arabic letters are taller. */
export const lineHeightOf = (fontSize: number): number => Math.round(fontSize * (isRTL ? 1.55 : 1.3));

/** Whether a text, or a part of it, is written from right to left. */
function runsLeft(text: ReactNode): boolean {
  if (typeof text === 'string') return /[\u0590-\u08ff\ufb1d-\ufefc]/.test(text);
  if (Array.isArray(text)) return text.some(runsLeft);
  if (!isValidElement<{ text?: ReactNode; children?: ReactNode }>(text)) return false;
  return runsLeft(text.props.text) || runsLeft(text.props.children);
}

/** Swaps left and right for browsers in right-to-left layouts. Phones do that themselves. */
const turned = (align: TextStyle['textAlign']): TextStyle['textAlign'] => {
  if (platformOS !== 'web' || !isRTL) return align;
  if (align === 'left') return 'right';
  return align === 'right' ? 'left' : align;
};

/** Renders every text of the app. */
export function GenericText(props: GenericTextType) {
  const { color, fontSize = 12, fontWeight, left = true, numberOfLines, ellipsizeMode, testId } = props;
  const colors = useColors(props.colors);
  const takeHeading = use(HeadingPlace);
  const text = typeof props.text === 'string' ? keepSigns(props.text) : props.text;
  if (!text) return null;

  const weight = drawnWeight(fontWeight, fontSize);
  const given = StyleSheet.flatten(props.styles);
  const isCentred = given?.textAlign === 'center';
  // The lines of an address start at the left, wherever the block is.
  const isBlock = isRTL && left && !isCentred && typeof text === 'string' && text.includes('\n') && !runsLeft(text);
  const style: TextStyle = {
    fontFamily: faces[weight] ?? FONT_LIGHT_300,
    // Android would look for an even bolder font, not find it, and use the system's font.
    fontWeight: platformOS === 'android' ? undefined : weight,
    fontSize,
    textAlign: left && !isBlock ? 'left' : 'right',
    alignSelf: isBlock ? 'flex-start' : undefined,
    // Amounts, addresses and Latin names keep their order within Arabic text.
    writingDirection: isRTL && runsLeft(text) ? 'rtl' : 'ltr',
    includeFontPadding: false,
    ...given,
  };
  const size = style.fontSize ?? fontSize;
  const isLarge = size >= 24 || (size >= 18 && weight === '700');
  return (
    <Text
      ref={props.isHeading ? takeHeading : undefined}
      testID={testId}
      accessibilityRole={props.isHeading ? 'header' : undefined}
      numberOfLines={numberOfLines}
      ellipsizeMode={ellipsizeMode}
      maxFontSizeMultiplier={maxFontGrowth}
      // As on phones, where a drag scrolls, pulls or swipes.
      selectable={false}
      style={{
        lineHeight: lineHeightOf(size),
        color: inkOf(colors, color ?? colors.primaryText, isLarge ? largeContrast : textContrast),
        ...style,
        textAlign: turned(style.textAlign),
        // Letter spacing would break up Arabic words.
        letterSpacing: style.writingDirection === 'rtl' ? undefined : style.letterSpacing,
      }}
    >
      {text}
    </Text>
  );
}
