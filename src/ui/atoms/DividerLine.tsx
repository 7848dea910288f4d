/*
 * Draws a horizontal line with a boxed arrow at its centre, the whole strip being one button. It
 * keeps no state: the caller changes `expanded` when `onPress` is called, and the arrow and the
 * state told to screen readers follow.
 */
import { View, type DimensionValue } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { Icon } from './Icon';
import { Tap } from './Tap';
import type { ThemeColors } from './themes';

/**
 * The strip that can be pressed spans the full width and is 40 high; `width` shortens just the
 * line. The box is drawn after the line and has its own background, so it covers the line's
 * middle.
 */
export interface DividerLineProps {
  colors: ThemeColors;
  onPress?: () => void;
  /** Turns the arrow up. */
  expanded?: boolean;
  /** The width of the line. */
  width?: DimensionValue;
  /**
   * Falls back to `divider_line`, so two dividers on one screen need ids of their own to be told
   * apart.
   */
  testID?: string;
}

/** A line across the screen, with an arrow that opens or closes what is below it. */
export const DividerLine = ({ colors, onPress, expanded, width = '100%', testID }: DividerLineProps) => (
  <Tap
    accessibilityLabel={useLang().langText.Details}
    testID={testID ?? 'divider_line'}
    accessibilityState={{ expanded }}
    onPress={onPress}
    style={{ width: '100%', height: 40, alignItems: 'center', justifyContent: 'center' }}
  >
    <View style={{ position: 'absolute', width, height: 2, backgroundColor: colors.listBorder }} />
    <View
      style={{
        width: 40,
        height: 40,
        alignItems: 'center',
        justifyContent: 'center',
        borderWidth: 1,
        borderRadius: 12,
        borderColor: colors.listBorder,
        backgroundColor: colors.shadedBG,
      }}
    >
      <Icon
        image={ImageUri.arrowDownIcon}
        size={16}
        tintColor={colors.primaryText}
        style={expanded && { transform: [{ rotate: '180deg' }] }}
      />
    </View>
  </Tap>
);
