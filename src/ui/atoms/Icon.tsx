import type { ImageSourcePropType, ImageStyle, StyleProp } from 'react-native';
import { isRTL } from '#/foundation/constants';
import { Picture } from './Picture';
import { inkOf, largeContrast } from './readable';
import { useColors } from './useTheme';

interface IconProps {
  image: ImageSourcePropType | undefined;
  size: number;
  /** Replaces the picture's colour. Accents of the theme are adjusted until they are readable. */
  tintColor?: string;
  /** Mirrored in right-to-left layouts. */
  turns?: boolean;
  style?: StyleProp<ImageStyle>;
}

/** A small square picture beside a text or in a button. */
export function Icon({ image, size, tintColor, turns = false, style }: IconProps) {
  const colors = useColors();
  if (!image) return null;
  return (
    <Picture
      source={image}
      resizeMode="contain"
      tintColor={tintColor && inkOf(colors, tintColor, largeContrast)}
      style={[{ width: size, height: size }, turns && isRTL && { transform: [{ scaleX: -1 }] }, style]}
    />
  );
}
