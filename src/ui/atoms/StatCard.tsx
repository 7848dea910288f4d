/*
 * Draws a bordered card with an icon, a value and a title stacked in the centre, and an arrow in
 * the upper corner at the line's end. The whole card is one press target, and the action comes
 * from the caller.
 */
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { GenericText } from './GenericText';
import { Icon } from './Icon';
import { Tap } from './Tap';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

export interface StatCardProps {
  colors?: ThemeColors;
  icon: ImageSourcePropType;
  /** The figure. */
  value: string;
  title: string;
  /**
   * Without it, the card is disabled but looks the same.
   */
  onPress?: () => void;
  /**
   * Comes last in the list, so it can override the card's padding, border and background.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * Defaults to the title: "Rewards" gives `stat_card_Rewards`. Cards with equal titles need their
   * own.
   */
  testID?: string;
}

/** A figure with its name. A press opens more about it. */
export function StatCard({ icon, value, title, onPress, style, testID, ...props }: StatCardProps) {
  // Resolved once and handed to both texts, so they match the border and background.
  const colors = useColors(props.colors);
  const { primaryText, shadedBG, listBorder } = colors;
  return (
    <Tap
      testID={testID ?? `stat_card_${title}`}
      disabled={!onPress}
      onPress={onPress}
      style={[
        {
          alignItems: 'center',
          padding: 16,
          borderWidth: 1,
          borderRadius: 16,
          borderColor: listBorder,
          backgroundColor: shadedBG,
        },
        style,
      ]}
    >
      <Icon image={icon} size={24} tintColor={primaryText} />
      <GenericText
        colors={colors}
        text={value}
        fontSize={16}
        fontWeight="800"
        styles={{ marginTop: 12, textAlign: 'center' }}
      />
      <GenericText
        colors={colors}
        text={title}
        fontSize={14}
        fontWeight="600"
        styles={{ marginTop: 4, textAlign: 'center' }}
      />
      <Icon
        image={ImageUri.arrowForwardSmall}
        size={32}
        tintColor={primaryText}
        turns
        style={{ position: 'absolute', top: 8, end: 8, opacity: 0.5 }}
      />
    </Tap>
  );
}
