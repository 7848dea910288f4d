import { usePicture } from '#/platform/photos';
import { Picture, type PictureProps } from './Picture';

/** A picture that can also be a photo stored by the app, or one whose host requires a key. */
export function Photo({ source, ...props }: PictureProps) {
  const { uri, headers } = typeof source === 'object' && !Array.isArray(source) ? source : {};
  const picture = usePicture(uri ? { uri, headers } : undefined);
  return <Picture {...props} source={uri ? picture : source} />;
}
