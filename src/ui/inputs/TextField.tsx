import { useState, type Ref } from 'react';
import { TextInput, type StyleProp, type TextInputProps, type TextStyle } from 'react-native';
import { CustomFont } from '#/assets/typography';
import { isRTL } from '#/foundation/constants';
import { hexToRgbaColor } from '#/foundation/display';
import { maxFontGrowth } from '../atoms/GenericText';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { isNumeric, typedNumber } from './typedNumber';

export interface TextFieldProps extends Omit<TextInputProps, 'style'> {
  colors?: ThemeColors;
  style?: StyleProp<TextStyle>;
  ref?: Ref<TextInput>;
}

/** Where people type: bare, for a box of any look around it. Every field of the app is made of it. */
export function TextField({ colors: own, style, value, defaultValue = '', onChangeText, ...props }: TextFieldProps) {
  const colors = useColors(own);
  // Without a value the field keeps its own text.
  const [kept, keep] = useState(defaultValue);
  const text = value ?? kept;

  const change = (typed: string) => {
    const next = isNumeric(props.keyboardType) ? typedNumber(text, typed) : typed;
    keep(next);
    onChangeText?.(next);
  };
  return (
    <TextInput
      selectionColor={colors.newThemeColor}
      placeholderTextColor={hexToRgbaColor(colors.primaryText, 0.6)}
      maxFontSizeMultiplier={maxFontGrowth}
      underlineColorAndroid="transparent"
      {...props}
      value={text}
      onChangeText={change}
      style={[
        {
          // The box around it shows the focus.
          outlineWidth: 0,
          minWidth: 0,
          paddingVertical: 0,
          paddingHorizontal: 0,
          color: colors.primaryText,
          fontFamily: CustomFont.FONT_FAMILIES.FONT_BOLD_700,
          fontSize: 14,
          textAlign: isRTL ? 'right' : 'left',
          includeFontPadding: false,
        },
        style,
      ]}
    />
  );
}
