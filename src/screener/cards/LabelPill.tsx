/*
 * Draws a rounded pill from two halves, each with an optional icon, text and fill of its own. The
 * pill's ground lies behind both, and a half without a fill lets it show through. The text colour
 * isn't a prop: each half picks it to suit the colour that is actually behind it.
 */
import { View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { inkOn } from '#/ui/atoms/readable';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useColors } from '#/ui/atoms/useTheme';

export interface LabelPillProps {
  colors?: ThemeColors;
  /** Without any text, there is no pill. */
  leftLabel?: string;
  rightLabel?: string;
  leftIcon?: ImageSourcePropType;
  rightIcon?: ImageSourcePropType;
  leftBgColor?: string;
  rightBgColor?: string;
  /** Behind both halves. By default, the left one's colour. */
  bgColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  testId?: string;
}

/** A status, or a figure with its label. */
export function LabelPill(props: LabelPillProps) {
  // With only `leftBgColor` given, the whole pill takes that colour, as the right half has no
  // fill. The default can refer to `leftBgColor` because that is destructured before it.
  const { leftLabel, rightLabel, leftBgColor, rightBgColor, bgColor = leftBgColor, containerStyle } = props;
  const colors = useColors(props.colors);
  // Icons alone don't count here. Once one side has a text, though, the other may consist of just
  // an icon.
  if (!leftLabel && !rightLabel) return null;
  return (
    <View
      testID={props.testId}
      style={[
        { flexDirection: 'row', alignItems: 'stretch', minHeight: 24, borderRadius: 24, backgroundColor: bgColor },
        containerStyle,
      ]}
    >
      <Half colors={colors} label={leftLabel} icon={props.leftIcon} fill={leftBgColor} ground={bgColor} />
      <View style={{ width: 8 }} />
      <Half colors={colors} label={rightLabel} icon={props.rightIcon} fill={rightBgColor} ground={bgColor} isLast />
    </View>
  );
}

interface HalfProps {
  colors: ThemeColors;
  label: string | undefined;
  icon: ImageSourcePropType | undefined;
  fill: string | undefined;
  /** The colour where there is no fill. */
  ground: string | undefined;
  isLast?: boolean;
}

function Half({ colors, label, icon, fill, ground, isLast = false }: HalfProps) {
  // An empty half takes no room, so a pill with one label is only as wide as this label, its
  // insets and the gap of 8.
  if (!label && !icon) return null;
  // The fill covers the ground, so it comes first. The last fallback is for a pill without any
  // colour, which is taken to lie on the shaded background.
  const ink = inkOn(fill ?? ground ?? colors.shadedBG, colors);
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: icon ? 4 : 0,
        paddingStart: icon ? 8 : 0,
        paddingEnd: isLast ? 12 : 0,
        borderRadius: 24,
        backgroundColor: fill,
      }}
    >
      {icon ? <Icon image={icon} size={16} tintColor={ink} /> : <View style={{ width: 16 }} />}
      <GenericText colors={colors} text={figure(label)} color={ink} fontWeight="800" numberOfLines={1} />
    </View>
  );
}
