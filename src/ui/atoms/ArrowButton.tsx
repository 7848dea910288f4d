/*
 * Renders a pressable pill whose arrow sits in a circle at the start or the end of the text. The
 * circle is built once and placed on the side that `arrow` names, with its picture mirrored to
 * suit the side and the reading direction.
 */
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { isRTL } from '#/foundation/constants';
import { buttonShadow } from './shadows';
import { GenericText } from './GenericText';
import { Icon } from './Icon';
import { Tap } from './Tap';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

export interface ArrowButtonProps {
  colors?: ThemeColors;
  /** Without a text, there is no button. */
  text?: string;
  /** The side of the arrow, which is also its direction. */
  arrow?: 'left' | 'right';
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  styleText?: StyleProp<TextStyle>;
  testID?: string;
}

/** A small pill with an arrow. */
export function ArrowButton({ text, arrow, onPress, style, styleText, testID, ...props }: ArrowButtonProps) {
  // Hooks must run in the same order on each render, so this stays above the early return.
  const colors = useColors(props.colors);
  // An empty string counts as no text.
  if (!text) return null;
  const { primaryText, newThemeBG } = colors;
  // The unmirrored picture serves for right. In a left-to-right layout, `left` gives true ===
  // false, so scaleX is -1 and the arrow is flipped; `right` gives false === false, so it is 1.
  // Right-to-left layouts swap the two.
  const circle = (
    <View
      style={{
        width: 24,
        height: 24,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 12,
        backgroundColor: newThemeBG,
        // Left means the line's start, which is at the right in right-to-left layouts.
        transform: [{ scaleX: (arrow === 'left') === isRTL ? 1 : -1 }],
      }}
    >
      <Icon image={ImageUri.bracketArrowIcon} size={16} tintColor={primaryText} />
    </View>
  );
  // Beside the circle the padding is 5, which centres its 24 in the height of 34: (34 - 24) / 2.
  // Without an arrow both sides get 16. The caller's `style` comes last and so wins.
  return (
    <Tap
      testID={testID ?? `arrow_button_${text}`}
      edge={34}
      onPress={onPress}
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          gap: 8,
          minHeight: 34,
          paddingStart: arrow === 'left' ? 5 : 16,
          paddingEnd: arrow === 'right' ? 5 : 16,
          borderRadius: 34,
          backgroundColor: primaryText,
        },
        buttonShadow(colors),
        style,
      ]}
    >
      {arrow === 'left' && circle}
      <GenericText colors={colors} text={text} color={newThemeBG} fontSize={12} styles={styleText} />
      {arrow === 'right' && circle}
    </Tap>
  );
}
