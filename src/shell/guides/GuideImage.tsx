/*
 * Draws a guide picture in a square, scaled to fit without cropping and tinted with the theme's
 * text colour unless told otherwise.
 */
import { Image, type ImageSourcePropType } from 'react-native';
import { useColors } from '#/ui/atoms/useTheme';

interface GuideImageProps {
  picture: ImageSourcePropType;
  /** Drawn in the text colour instead of its own colours. */
  tinted?: boolean;
  /**
   * Both width and height; a picture that isn't square leaves part of it empty.
   */
  size?: number;
}

export function GuideImage({ picture, tinted = true, size = 280 }: GuideImageProps) {
  const { primaryText } = useColors();
  return (
    <Image
      source={picture}
      resizeMode="contain"
      tintColor={tinted ? primaryText : undefined}
      style={{ width: size, height: size }}
    />
  );
}
