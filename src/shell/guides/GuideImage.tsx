import { Image, type ImageSourcePropType } from 'react-native';
import { useColors } from '#/ui/atoms/useTheme';

interface GuideImageProps {
  picture: ImageSourcePropType;
  /** In the colour of the text, instead of its own. */
  tinted?: boolean;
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
