/*
 * Draws a large icon on a raised, rounded square that works as a button. The colours come from the
 * `colors` prop by way of `useColors`, and the icon takes `customText`, or `newThemeColor` in
 * themes that leave `customText` unset. The label matters because the icon carries no text.
 */
import type { ImageSourcePropType } from 'react-native';
import { raisedShadow } from '#/ui/atoms/shadows';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useColors } from '#/ui/atoms/useTheme';

interface SquareButtonProps {
  colors?: ThemeColors;
  image: ImageSourcePropType;
  /** For screen readers. */
  label: string;
  onPress: () => void;
  testID: string;
}

/** A raised square button with one large icon. */
export function SquareButton({ image, label, onPress, testID, ...props }: SquareButtonProps) {
  const colors = useColors(props.colors);
  return (
    <Tap
      testID={testID}
      accessibilityLabel={label}
      onPress={onPress}
      style={[{ padding: 16, borderRadius: 28, backgroundColor: colors.shadedBG }, raisedShadow(colors)]}
    >
      <Icon image={image} size={80} tintColor={colors.customText ?? colors.newThemeColor} />
    </Tap>
  );
}
