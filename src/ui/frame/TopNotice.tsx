/*
 * Draws a half-transparent pill with a text and a cloud icon for the connection, just below the
 * safe area's top edge. The caller supplies the finished text, and without one nothing is drawn.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { hexToRgbaColor } from '#/foundation/display';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { useSafeArea } from './useSafeArea';

interface TopNoticeProps {
  colors?: ThemeColors;
  topNoticeText?: string;
  isOnline?: boolean;
}

/** The small pill above the top of a frame, for environment and connection. */
export function TopNotice({ topNoticeText, isOnline, ...props }: TopNoticeProps) {
  const colors = useColors(props.colors);
  const { top } = useSafeArea();
  // An empty text counts as none, which is what the frame rules give in production while online.
  // The check follows the hooks, so that they run in each render.
  if (!topNoticeText) return null;
  // Absolutely placed, the pill moves no content, and touches go through it to the bar below.
  return (
    <View
      testID="top_notice"
      style={{
        position: 'absolute',
        top: top + 2,
        zIndex: 10,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 4,
        paddingVertical: 2,
        paddingHorizontal: 8,
        borderRadius: 24,
        backgroundColor: hexToRgbaColor(colors.labelBG, 0.5),
        pointerEvents: 'none',
      }}
    >
      <GenericText colors={colors} text={topNoticeText} />
      <Icon image={isOnline ? ImageUri.CloudOnIcon : ImageUri.CloudOffIcon} size={14} tintColor={colors.primaryText} />
    </View>
  );
}
