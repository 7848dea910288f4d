import { View, type StyleProp, type ViewStyle } from 'react-native';
import { isRTL } from '#/foundation/constants';
import { cardShadow } from '#/ui/atoms/depth';
import { GenericText } from '#/ui/atoms/GenericText';
import { inkOn } from '#/ui/atoms/readable';
import type { ThemeColors } from '#/ui/atoms/themes';

/** Brands stand at the right of their cards in every language, so what lies over a card keeps to the left. */
export const atLeft = (distance: number): ViewStyle => (isRTL ? { end: distance } : { start: distance });

interface BadgeProps {
  colors: ThemeColors;
  text: string;
  fill: string;
  style: StyleProp<ViewStyle>;
}

/** A small label that reaches over the edge of a picture. */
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
