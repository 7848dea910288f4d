/*
 * Draws a round outlined button whose icon, border and touch area all follow from the one `size`
 * at the end. It holds no state; the look and the press come from the props.
 */
import type { ImageSourcePropType } from 'react-native';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useColors } from '#/ui/atoms/useTheme';

interface CircleButtonSmallProps {
  /**
   * Optional; `useColors` settles which colours apply when it is left out.
   */
  colors?: ThemeColors;
  image?: ImageSourcePropType;
  onPress?: () => void;
  /** Looks disabled, but can be pressed. */
  fade?: boolean;
  /**
   * Required, unlike the label, so each use can be found by a test.
   */
  testID: string;
  /** For screen readers. */
  label?: string;
}

/** A small round button with an icon. */
export function CircleButtonSmall({ image, onPress, fade, testID, label, ...props }: CircleButtonSmallProps) {
  const { newThemeColor, primaryText } = useColors(props.colors);
  return (
    <Tap
      testID={testID}
      accessibilityLabel={label}
      edge={size}
      onPress={onPress}
      style={{
        width: size,
        height: size,
        alignItems: 'center',
        justifyContent: 'center',
        borderWidth: 1,
        borderRadius: size / 2,
        borderColor: newThemeColor,
        opacity: fade ? 0.2 : 1,
      }}
    >
      <Icon image={image} size={size} tintColor={primaryText} />
    </Tap>
  );
}

/**
 * In one place because the shape depends on it: with width and height of 40, the radius of 20
 * makes a circle. It may stand below the component, as it is read only when that renders.
 */
const size = 40;
