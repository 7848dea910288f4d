/*
 * Lays out a centred row of round buttons, each with its caption below, and draws nothing for an
 * empty list. The number of buttons sets the column width and the diameter, and the longest
 * caption sets one font size for the whole row. Colours given for the row apply to each button,
 * except that a button may bring its own background.
 */
import { View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { CircleButton, type CircleButtonProps } from './CircleButton';
import { GenericText } from './GenericText';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

export interface MiddleButton {
  icon: ImageSourcePropType;
  /**
   * Also the React key and the button's label, so captions within a row must differ.
   */
  text: string;
  action?: () => void;
  /**
   * Defaults to the position, counted from 0: the first button is `circle_button_0`.
   */
  testId?: string;
  /** This button's own background. */
  iconBG?: string;
  disabled?: boolean;
}

export interface MiddleButtonsProps {
  buttons?: readonly MiddleButton[];
  colors?: ThemeColors;
  textColor?: string;
  /**
   * Used for buttons without an `iconBG`.
   */
  backgroundColor?: string;
  tintColor?: string;
  style?: StyleProp<ViewStyle>;
  register?: CircleButtonProps['register'];
}

/** The row of round buttons below a balance. */
export function MiddleButtons(props: MiddleButtonsProps) {
  const { buttons = [], style, register } = props;
  const colors = useColors(props.colors);
  if (buttons.length === 0) return null;
  // Long captions, as in Russian, would take their neighbours' space.
  const fontSize = buttons.some(({ text }) => text.length > 8) ? 12 : 14;
  // Five or more buttons get narrower columns, as the row is as wide as all columns together: four
  // take 4 × 72 = 288, five take 5 × 64 = 320 instead of 360.
  const [column, diameter] = buttons.length > 4 ? [64, 52] : [72, 56];
  return (
    <View
      style={[
        {
          flexDirection: 'row',
          justifyContent: 'space-between',
          alignSelf: 'center',
          width: buttons.length * column,
          marginVertical: 16,
        },
        style,
      ]}
    >
      {buttons.map(({ icon, text, action, testId, iconBG, disabled }, index) => (
        <View key={text} style={{ width: column, minHeight: column + 16, alignItems: 'center' }}>
          <CircleButton
            image={icon}
            buttonSize={diameter}
            backgroundColor={iconBG ?? props.backgroundColor}
            tintColor={props.tintColor}
            onPress={action}
            disabled={disabled}
            testID={testId ?? `circle_button_${index}`}
            register={register}
            label={text}
          />
          {/* Hidden, as the button has the same label. */}
          <View aria-hidden>
            <GenericText
              colors={colors}
              text={text}
              color={props.textColor}
              fontSize={fontSize}
              fontWeight="800"
              styles={{ width: column, marginTop: 5, textAlign: 'center' }}
            />
          </View>
        </View>
      ))}
    </View>
  );
}
