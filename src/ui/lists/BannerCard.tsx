/*
 * Draws a banner card as a pressable row, with an optional picture behind it, two texts at the
 * start and two figures at the end. The icon button is a sibling of the pressable card, laid over
 * its end, so both can have a test id and a press of their own. The colours build on one another:
 * the background picture or colour decides the fill, and the ink is chosen for that fill. While
 * isBusy, the first text and the icon's image are replaced.
 */
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { cardShadow } from '../atoms/shadows';
import { figure } from '../atoms/figure';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { MaybeTap } from '../atoms/MaybeTap';
import { usePictureName } from '../atoms/pictureNames';
import { inkOn, largeContrast } from '../atoms/readable';
import { useTheme } from '../atoms/useTheme';

export type Operation = () => unknown;

export interface BannerObj {
  t1?: string;
  t2?: string;
  /** A large figure at the end, above a small text. */
  t3?: string;
  t4?: string;
  icon?: ImageSourcePropType;
  iconSize?: number;
  iconAction?: Operation;
  iconTestId?: string;
  onPress?: Operation;
  testId?: string;
  /** A picture behind the card. */
  background?: ImageSourcePropType;
  backgroundColor?: string;
  borderColor?: string;
  textColor?: string;
}

interface BannerCardProps extends BannerObj {
  isBusy: boolean;
  /**
   * The caller must settle the size, because the layout calculates with it. With 40, the icon
   * button is 40 + 16 = 56 high and is moved up by 28 from the middle, and the figures leave 48
   * free at the end.
   */
  iconSize: number;
  disableIconTint?: boolean;
  onPress?: () => void;
  iconAction?: () => void;
}

/** So many letters fit on two lines. Longer titles get three lines in a smaller font. */
const longTitle = 44;

/** One card of a banner. */
export function BannerCard({
  isBusy,
  t2,
  t3,
  t4,
  icon,
  iconSize,
  background,
  borderColor,
  onPress,
  ...props
}: BannerCardProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const iconName = usePictureName(icon);
  // The test id and the icon's fallback label use props.t1 instead, so they stay the same while
  // the card is busy.
  const t1 = isBusy ? `${langText.in_progress}...` : props.t1;
  // Measured on the shown text: 44 letters still get two lines at size 20, 45 get three lines at
  // 16.
  const isLong = (t1?.length ?? 0) > longTitle;
  const fill = background ? colors.clear : (props.backgroundColor ?? colors.shadedBG);
  const text = { colors, color: inkOn(fill, colors, props.textColor), fontWeight: '600' } as const;
  // Without a backgroundColor, the icon stands on a disc in the theme's colour and needs an ink
  // chosen for that disc. On a card with its own colour it has no disc and shares the ink of the
  // texts.
  const iconFill = props.backgroundColor ? colors.clear : colors.newThemeColor;
  const iconInk = props.backgroundColor ? text.color : inkOn(iconFill, colors, colors.primaryText, largeContrast);
  return (
    <View>
      <MaybeTap
        testID={props.testId ?? `banner_${props.t1}`}
        activeOpacity={1}
        onPress={onPress}
        style={[
          {
            flexDirection: 'row',
            alignItems: 'center',
            justifyContent: 'space-between',
            gap: 8,
            minHeight: 80,
            paddingVertical: 8,
            paddingHorizontal: 16,
            borderRadius: 14,
            borderWidth: borderColor ? 1 : 0,
            borderColor,
            backgroundColor: fill,
          },
          !background && !borderColor && cardShadow(colors),
        ]}
      >
        {background && (
          <Image
            source={background}
            resizeMode="cover"
            style={[StyleSheet.absoluteFill, { width: '100%', height: '100%', borderRadius: 14, opacity: 0.5 }]}
          />
        )}
        <View style={{ flexShrink: 1, flexGrow: 1, maxWidth: icon ? '75%' : undefined }}>
          <GenericText {...text} text={t1} fontSize={isLong ? 16 : 20} numberOfLines={isLong ? 3 : 2} />
          <GenericText {...text} text={t2} numberOfLines={3} />
        </View>
        {(t3 || t4) && (
          <View style={{ alignItems: 'flex-end', marginEnd: icon ? iconSize + 8 : 0 }}>
            <GenericText {...text} text={figure(t3)} fontSize={24} left={false} />
            <GenericText {...text} text={figure(t4)} fontSize={14} left={false} />
          </View>
        )}
      </MaybeTap>
      {icon && (
        <MaybeTap
          testID={props.iconTestId ?? 'banner_icon'}
          accessibilityLabel={iconName ?? props.t1}
          edge={iconSize + 16}
          onPress={props.iconAction}
          style={{
            position: 'absolute',
            end: 8,
            top: '50%',
            marginTop: -(iconSize + 16) / 2,
            padding: 8,
            borderRadius: iconSize,
            backgroundColor: iconFill,
            pointerEvents: props.iconAction ? 'auto' : 'none',
          }}
        >
          <Icon
            image={isBusy ? ImageUri.pendingIcon : icon}
            size={iconSize}
            tintColor={props.disableIconTint ? undefined : iconInk}
          />
        </MaybeTap>
      )}
    </View>
  );
}
