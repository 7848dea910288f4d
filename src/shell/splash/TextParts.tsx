/*
 * Draws a slogan from parts that may each have a colour, or gives it as plain text through
 * `sloganOf`. Both go through `asSpoken`, which looks for a translation of the whole sentence
 * before falling back to the separate parts, so the drawn and the plain version have the same
 * wording.
 */
import { Text, type StyleProp, type TextStyle } from 'react-native';
import { fluent } from '#/i18n/fluent';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { inkOf, largeContrast } from '#/ui/atoms/readable';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useColors } from '#/ui/atoms/useTheme';

export interface TextPart {
  /**
   * May contain line breaks; these are kept when drawn and become spaces in `sloganOf`.
   */
  text: string;
  color?: string;
}

interface TextPartsProps {
  colors?: ThemeColors;
  parts: readonly TextPart[];
  styles?: StyleProp<TextStyle>;
}

/** A language can replace the whole slogan. It marks the coloured words with asterisks. */
function asSpoken(parts: readonly TextPart[]): readonly TextPart[] {
  // Joins the parts to one line to serve as the key of the translation. "Live", "and", "\nShop"
  // become "Live and Shop", as line breaks count as whitespace.
  const slogan = parts
    .map(({ text }) => text)
    .join(' ')
    .trim()
    .replaceAll(/\s+/g, ' ');
  const phrase = fluent(slogan);
  // An unchanged text means that there is no phrase for the whole, so the parts keep their own
  // breaks and colours.
  if (phrase === slogan) return parts;
  // A translated phrase uses one colour, the first found. "Buy *gold* now" splits into "Buy ",
  // "gold" and " now": odd positions lie between asterisks and get the colour. One space is cut at
  // each end, as `TextParts` adds one after every part.
  const color = parts.find((part) => part.color)?.color;
  return phrase
    .split('*')
    .map((text, index) => ({ text: text.replaceAll(/^ | $/g, ''), color: index % 2 ? color : undefined }));
}

/** The slogan as plain text. */
export const sloganOf = (parts: readonly TextPart[]): string =>
  asSpoken(parts)
    .flatMap(({ text }) => text.split('\n').map((line) => fluent(line.trim())))
    .filter(Boolean)
    .join(' ');

/** A centred slogan with coloured words. */
export function TextParts({ parts, styles, ...props }: TextPartsProps) {
  const colors = useColors(props.colors);
  return (
    <GenericText
      colors={colors}
      text={asSpoken(parts)
        .filter(({ text }) => text)
        .map(({ text, color = colors.primaryText }, index) => (
          // The parts have no id, only a position.
          <Text key={index} style={{ color: inkOf(colors, color, largeContrast) }}>
            {`${text
              .split('\n')
              .map((line) => figure(fluent(line)))
              .join('\n')} `}
          </Text>
        ))}
      isHeading
      fontSize={24}
      fontWeight="800"
      styles={[{ lineHeight: 34, textAlign: 'center' }, styles]}
    />
  );
}
