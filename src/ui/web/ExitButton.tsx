/*
 * Draws a round button in the top start corner of its container. It is positioned absolutely, so
 * it takes no room in the layout, and its z-index of 1 lifts it over siblings that have none.
 */
import { ImageUri } from '#/assets/pictures';
import { hexToRgbaColor } from '#/foundation/display';
import { Icon } from '../atoms/Icon';
import { usePictureName } from '../atoms/pictureNames';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';

/** Closes what is below it. */
export function ExitButton({ onPress, ...props }: { colors?: ThemeColors; onPress: () => void }) {
  const colors = useColors(props.colors);
  // The button shows no text, so the picture's name serves as its label for screen readers.
  const name = usePictureName(ImageUri.closeIcon);
  return (
    <Tap
      testID="close_button"
      accessibilityLabel={name}
      edge={32}
      onPress={onPress}
      style={{
        position: 'absolute',
        top: 0,
        start: 0,
        zIndex: 1,
        width: 32,
        height: 32,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 16,
        backgroundColor: hexToRgbaColor(colors.primaryText, 0.6),
      }}
    >
      <Icon image={ImageUri.closeIcon} size={12} tintColor={colors.newThemeBG} />
    </Tap>
  );
}
