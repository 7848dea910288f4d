import { useState, type Ref } from 'react';
import {
  StyleSheet,
  TextInput,
  View,
  type StyleProp,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { CustomFont } from '#/assets/typography';
import { isRTL } from '#/foundation/constants';
import { hexToRgbaColor } from '#/foundation/display';
import { inOrder } from '../atoms/figure';
import { GenericText, lineHeightOf, maxFontGrowth } from '../atoms/GenericText';
import { rememberPress } from '../atoms/lastPress';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { isNumeric, typedNumber } from './typedNumber';
import { noteTyping } from './useSpoken';

/**
 * Alignment of text in fields: texts at the line's start, figures can be at its end. Unlike in `<Text>`, phones don't
 * swap left and right in fields.
 */
export const atStart = isRTL ? 'right' : 'left';
export const atEnd = isRTL ? 'left' : 'right';

export interface TextFieldProps extends Omit<TextInputProps, 'style'> {
  colors?: ThemeColors;
  fontSize?: number;
  /** Makes the field as high as its text. The style is for the space that it fills. */
  grows?: ViewStyle;
  style?: StyleProp<TextStyle>;
  ref?: Ref<TextInput>;
}

/** The base of all text fields, without a box. */
export function TextField({ fontSize = 14, grows, style, value, onChangeText, ...props }: TextFieldProps) {
  const colors = useColors(props.colors);
  // Without a value, the field keeps its own text.
  const [kept, keep] = useState(props.defaultValue ?? '');
  const text = value ?? kept;

  const change = (typed: string) => {
    noteTyping();
    rememberPress('other');
    const next = isNumeric(props.keyboardType) ? typedNumber(text, typed) : typed;
    keep(next);
    onChangeText?.(next);
  };
  const isLong = props.multiline || Boolean(grows);
  const input = (
    <TextInput
      selectionColor={colors.newThemeColor}
      placeholderTextColor={hexToRgbaColor(colors.primaryText, 0.6)}
      maxFontSizeMultiplier={maxFontGrowth}
      underlineColorAndroid="transparent"
      {...props}
      placeholder={inOrder(props.placeholder)}
      multiline={isLong}
      defaultValue={undefined}
      value={text}
      onChangeText={change}
      style={[
        styles.input,
        {
          color: colors.primaryText,
          fontSize,
          lineHeight: isLong ? lineHeightOf(fontSize) : undefined,
        },
        grows && StyleSheet.absoluteFill,
        style,
      ]}
    />
  );
  if (!grows) return input;
  // An invisible copy of the text sets the height, as a field doesn't shrink by itself.
  return (
    <View style={grows}>
      <View aria-hidden>
        <GenericText
          colors={colors}
          text={`${text || props.placeholder || ''}\u200b`}
          fontSize={fontSize}
          fontWeight="800"
          styles={{ opacity: 0 }}
        />
      </View>
      {input}
    </View>
  );
}

const styles = StyleSheet.create({
  input: {
    // The box around the field shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
    minWidth: 0,
    paddingVertical: 0,
    paddingHorizontal: 0,
    fontFamily: CustomFont.FONT_FAMILIES.FONT_BOLD_700,
    textAlign: atStart,
    includeFontPadding: false,
  },
});
