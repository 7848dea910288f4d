/*
 * Draws the splash picture tinted with the text colour of the given colours, or of the current
 * theme if there are none, so that it stands out on light and dark screens.
 */
import { ImageUri } from '#/assets/pictures';
import { Icon } from './Icon';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

interface ZemraLogoProps {
  colors?: ThemeColors;
  size?: number;
  margin?: number;
}

/** The app's logo. */
export function ZemraLogo({ size = 80, margin = 4, ...props }: ZemraLogoProps) {
  const { primaryText } = useColors(props.colors);
  return <Icon image={ImageUri.kovaSplashLogo} size={size} tintColor={primaryText} style={{ margin }} />;
}
