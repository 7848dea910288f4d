/*
 * Renders a row with a tick box and a text, where a tap anywhere on the row counts. It keeps no
 * state: it reports the opposite of the current value, and the tick changes when the parent passes
 * that value back.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { GenericText, type FontWeight } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';

export interface CheckBoxButtonProps {
  colors?: ThemeColors;
  text: string;
  checked: boolean;
  /**
   * Gets the new value, so a state setter can be passed directly.
   */
  setCheckbox: (checked: boolean) => void;
  fontWeight?: FontWeight;
  /**
   * Comes last in the row's styles and so overrides its border, size and spacing.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * Without it, the id is built from the text and changes along with it.
   */
  testId?: string;
}

export function CheckBoxButton({ text, checked, setCheckbox, fontWeight, style, ...props }: CheckBoxButtonProps) {
  const colors = useColors(props.colors);
  // The same line for the row and for the square around the tick.
  const border = { borderWidth: 1, borderColor: colors.listBorder };
  return (
    <Tap
      testID={props.testId ?? `checkbox_${text}`}
      accessibilityRole="checkbox"
      accessibilityState={{ checked }}
      onPress={() => setCheckbox(!checked)}
      style={[
        border,
        {
          flexDirection: 'row',
          alignItems: 'center',
          gap: 10,
          width: '100%',
          minHeight: 54,
          marginBottom: 10,
          paddingHorizontal: 9,
          paddingVertical: 8,
          borderRadius: 14,
        },
        style,
      ]}
    >
      <View
        style={[border, { width: 34, height: 34, alignItems: 'center', justifyContent: 'center', borderRadius: 8 }]}
      >
        {checked && <Icon image={ImageUri.checkboxTick} size={20} tintColor={colors.primaryText} />}
      </View>
      <GenericText colors={colors} text={text} fontSize={14} fontWeight={fontWeight} styles={{ flexShrink: 1 }} />
    </Tap>
  );
}
