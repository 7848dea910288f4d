/*
 * Draws a small rounded label with an optional icon on each side. The background is settled first,
 * then one ink is derived from it for the caption and the icons, so that they match. With an
 * action the label can be pressed, without one it is a plain view.
 */
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { GenericText } from './GenericText';
import { Icon } from './Icon';
import { MaybeTap } from './MaybeTap';
import { inkOn } from './readable';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

export interface SmallButtonProps {
  colors?: ThemeColors;
  /** Without a caption, there is no chip. */
  text?: string;
  action?: () => void;
  labelBG?: string;
  /**
   * A wish rather than the final colour: it goes through `inkOn` together with the background.
   */
  textColor?: string;
  fontSize?: number;
  lIcon?: ImageSourcePropType;
  rIcon?: ImageSourcePropType;
  /** Keeps the icon's own colours. */
  lIconNoTint?: boolean;
  /**
   * As for the left icon: without a tint, the picture is drawn as it is.
   */
  rIconNoTint?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/**
 * Background when `labelBG` is undefined.
 */
const grey = '#808080';

/** A rounded chip. It is a button if it has an action. */
export function SmallButton(props: SmallButtonProps) {
  const { text, action, labelBG = grey, fontSize = 14, lIcon, rIcon, lIconNoTint, rIconNoTint, style } = props;
  const colors = useColors(props.colors);
  if (!text) return null;
  // Needs the final background, including the default, so it comes after `labelBG` is resolved.
  const ink = inkOn(labelBG, colors, props.textColor);
  return (
    <MaybeTap
      testID={props.testID ?? `small_button_${text}`}
      edge={28}
      onPress={action}
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'flex-end',
          gap: 5,
          paddingHorizontal: 12,
          paddingVertical: 5,
          borderRadius: 16,
          backgroundColor: labelBG,
        },
        style,
      ]}
    >
      <Icon image={lIcon} size={16} tintColor={lIconNoTint ? undefined : ink} />
      <GenericText colors={colors} text={text} color={ink} fontSize={fontSize} fontWeight="800" />
      <Icon image={rIcon} size={16} tintColor={rIconNoTint ? undefined : ink} />
    </MaybeTap>
  );
}
