/*
 * Draws a large raised circle with an icon in its middle, which can be pressed if it is given an
 * action. The icon also supplies the name for screen readers.
 */
import type { ImageSourcePropType, StyleProp, ViewStyle } from 'react-native';
import { raisedShadow } from './shadows';
import { Icon } from './Icon';
import { MaybeTap } from './MaybeTap';
import { usePictureName } from './pictureNames';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

export interface BigCircleButtonProps {
  colors?: ThemeColors;
  icon?: ImageSourcePropType;
  /**
   * The diameter, 110 by default. The corner radius is half of it, 55, so a `style` that changes
   * only the width or height breaks the circle.
   */
  size?: number;
  imgSize?: number;
  /**
   * Replaces the theme's background colour, which otherwise tints the icon against the circle's
   * text colour.
   */
  tintColor?: string;
  /** Without one, it is only a picture, as in a dialog. */
  action?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/**
 * Passes `action` on even when it is undefined, leaving it to `MaybeTap` to render something that
 * can't be pressed.
 */
export function BigCircleButton({
  icon,
  size = 110,
  imgSize = 36,
  tintColor,
  action,
  style,
  ...props
}: BigCircleButtonProps) {
  const colors = useColors(props.colors);
  const name = usePictureName(icon);
  return (
    <MaybeTap
      testID={props.testID ?? 'big_circle_button'}
      accessibilityLabel={name}
      edge={size}
      activeOpacity={0.8}
      onPress={action}
      style={[
        {
          width: size,
          height: size,
          alignItems: 'center',
          alignSelf: 'center',
          justifyContent: 'center',
          zIndex: 1,
          borderRadius: size / 2,
          backgroundColor: colors.primaryText,
        },
        raisedShadow(colors),
        style,
      ]}
    >
      <Icon image={icon} size={imgSize} tintColor={tintColor ?? colors.newThemeBG} />
    </MaybeTap>
  );
}
