import { usePicture } from '#/platform/photos';
import { Picture, type PictureProps } from './Picture';

/** An image that may also be a photo kept by the app, or one that its host gives only to those with a key. */
export function Photo({ source, ...props }: PictureProps) {
  const { uri, headers } = typeof source === 'object' && !Array.isArray(source) ? source : {};
  const picture = usePicture(uri ? { uri, headers } : undefined);
  return <Picture {...props} source={uri ? picture : source} />;
}
