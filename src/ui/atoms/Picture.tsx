import { Image, type ImageProps } from 'react-native';
import { platformOS } from '#/platform/device';

/** Browsers leave an image out of the first drawing of its screen, unless it stands in for itself. */
export function Picture({ source, ...props }: ImageProps) {
  const standIn = platformOS === 'web' && !Array.isArray(source) ? source : undefined;
  return <Image {...props} source={source} defaultSource={standIn} />;
}
