/*
 * Lays a small coloured label over its parent, with a text colour chosen to suit the fill.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { cardShadow } from './shadows';
import { GenericText } from './GenericText';
import { inkOn } from './readable';
import type { ThemeColors } from './themes';

interface BadgeProps {
  colors: ThemeColors;
  text: string;
  /**
   * Also given to `inkOn`, which picks the text colour, with `whiteText` as the suggested one.
   */
  fill: string;
  /**
   * The label is positioned absolutely but sets no offsets itself, so the caller gives its place
   * here.
   */
  style: StyleProp<ViewStyle>;
}

/** Small label that overlaps the edge of a picture. */
export const Badge = ({ colors, text, fill, style }: BadgeProps) => (
  <View
    style={[
      { position: 'absolute', paddingHorizontal: 8, paddingVertical: 2, borderRadius: 6, backgroundColor: fill },
      cardShadow(colors),
      style,
    ]}
  >
    <GenericText
      colors={colors}
      text={text}
      color={inkOn(fill, colors, colors.whiteText)}
      fontSize={12}
      fontWeight="800"
    />
  </View>
);
