/*
 * Draws a text input in a bordered box under its label, with an optional unit and icon at the end.
 * It works in two ways: without onPress, it is a normal field that passes its text to the caller
 * through TextField. With onPress, the wrapping MaybeTap takes the presses, and the input merely
 * displays the value, closed to typing, touches and the tab key.
 */
import {
  View,
  type ImageSourcePropType,
  type KeyboardTypeOptions,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { hexToRgbaColor } from '#/foundation/display';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { MaybeTap } from '../atoms/MaybeTap';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { TextField } from './TextField';
import { useFocus } from './useFocus';

export interface SimpleInputFieldProps {
  colors?: ThemeColors;
  /** Above the field. */
  label?: string;
  /**
   * If it is absent, TextField keeps the typed text, and the name of the pressable wrapper falls
   * back to the placeholder.
   */
  value?: string;
  onChangeText?: (text: string) => void;
  placeholder?: string;
  /**
   * Has no effect together with onPress, which always turns typing off.
   */
  editable?: boolean;
  keyboardType?: KeyboardTypeOptions;
  multiline?: boolean;
  /** A unit or a currency. */
  rightText?: string;
  rightTextColor?: string;
  rightIcon?: ImageSourcePropType;
  /**
   * Needs rightIcon, as there is nothing to press without it.
   */
  rightIconPress?: () => void;
  /** Makes the whole field a button. */
  onPress?: () => void;
  /**
   * For the wrapper around label and box, not for the box.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * Comes last in the input's style, so it can override the size and the padding.
   */
  inputStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** If the whole field is a button, its label includes the value, and the text field is hidden from screen readers. */
const asText = { 'aria-hidden': true, tabIndex: -1 } as const;

/** A text field with its label above. */
export function SimpleInputField(props: SimpleInputFieldProps) {
  const { label, placeholder, editable = true, multiline = false, rightIconPress, onPress, style } = props;
  // Fields on one screen with the same label, or without label and placeholder, get the same id
  // unless the caller sets one.
  const { testID = `simple_input_${label ?? placeholder}` } = props;
  const colors = useColors(props.colors);
  const { primaryText } = colors;
  // What remains in `focus` is spread into the input, so that its focus and blur events update
  // isFocused.
  const { isFocused, ...focus } = useFocus();
  // Padding and border add up to 2 above and below, and to 17 at the sides, for both widths. With
  // the input's least height of 44, that makes the 48 of the box.
  const edge = isFocused ? 2 : 1;
  // The name joins label and value, such as "Network: Main", and leaves out an empty part together
  // with its colon. The input's pointerEvents of 'none' let a touch reach this wrapper instead of
  // stopping at the field.
  return (
    <MaybeTap
      testID={`${testID}_press`}
      activeOpacity={0.9}
      cardName={[label, props.value || placeholder].filter(Boolean).join(': ')}
      onPress={onPress}
      style={[{ marginBottom: 16 }, style]}
    >
      <GenericText colors={colors} text={label} fontSize={16} fontWeight="600" styles={{ marginBottom: 8 }} />
      <View
        style={{
          flexDirection: 'row',
          alignItems: multiline ? 'flex-start' : 'center',
          gap: 8,
          minHeight: 48,
          // The content stays in place when the border grows.
          padding: 2 - edge,
          paddingHorizontal: 17 - edge,
          borderWidth: edge,
          borderRadius: 16,
          borderColor: isFocused ? primaryText : colors.listBorder,
          backgroundColor: colors.newThemeBG,
        }}
      >
        <TextField
          {...focus}
          colors={colors}
          testID={testID}
          accessibilityLabel={label}
          value={props.value}
          onChangeText={props.onChangeText}
          placeholder={placeholder}
          placeholderTextColor={hexToRgbaColor(primaryText, 0.5)}
          editable={editable && !onPress}
          {...(onPress && asText)}
          keyboardType={props.keyboardType ?? 'default'}
          multiline={multiline}
          fontSize={16}
          style={[
            { flex: 1, minHeight: 44, pointerEvents: onPress ? 'none' : 'auto' },
            multiline && { paddingVertical: 14, textAlignVertical: 'top' },
            props.inputStyle,
          ]}
        />
        <GenericText
          colors={colors}
          text={props.rightText}
          color={props.rightTextColor}
          fontSize={16}
          fontWeight="600"
        />
        {props.rightIcon && (
          <MaybeTap testID={`${testID}_icon`} edge={24} onPress={rightIconPress}>
            <Icon image={props.rightIcon} size={24} tintColor={primaryText} />
          </MaybeTap>
        )}
      </View>
    </MaybeTap>
  );
}
