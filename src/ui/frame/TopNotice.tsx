import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { inkOn } from '../atoms/readable';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { useEdges } from './useEdges';

interface TopNoticeProps {
  colors?: ThemeColors;
  topNoticeText?: string;
  isOnline?: boolean;
}

/** The small pill over the top of a frame: environment and connection. */
export function TopNotice({ topNoticeText, isOnline, ...props }: TopNoticeProps) {
  const colors = useColors(props.colors);
  const { top } = useEdges();
  if (!topNoticeText) return null;
  const ink = inkOn(colors.labelBG, colors);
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
        backgroundColor: colors.labelBG,
        opacity: 0.5,
        pointerEvents: 'none',
      }}
    >
      <GenericText colors={colors} text={topNoticeText} color={ink} />
      <Icon image={isOnline ? ImageUri.CloudOnIcon : ImageUri.CloudOffIcon} size={14} tintColor={ink} />
    </View>
  );
}
