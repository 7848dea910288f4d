/*
 * Places a half-transparent close button at the top end of its container, if the caller asks for
 * one.
 */
import { ImageUri } from '#/assets/pictures';
import { Icon } from './Icon';
import { usePictureName } from './pictureNames';
import { Tap } from './Tap';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

export interface CloseIconProps {
  colors?: ThemeColors;
  /**
   * Whether to show the button, not which picture it has. Left out, it means no button.
   */
  closeIcon?: boolean;
  closeAction?: () => void;
}

/** The close button in the corner of a dialog or sheet. */
export function CloseIcon({ closeIcon, closeAction, ...props }: CloseIconProps) {
  // Both hooks run before the early return, so their order stays the same when `closeIcon` changes
  // between renders.
  const colors = useColors(props.colors);
  const name = usePictureName(ImageUri.closeIcon);
  if (!closeIcon) return null;
  return (
    <Tap
      testID="close_icon"
      accessibilityLabel={name}
      edge={20}
      onPress={closeAction}
      style={{ position: 'absolute', top: 16, end: 16, zIndex: 1, opacity: 0.5 }}
    >
      <Icon image={ImageUri.closeIcon} size={20} tintColor={colors.primaryText} />
    </Tap>
  );
}
