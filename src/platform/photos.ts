import { Directory, File, Paths } from 'expo-file-system';
import { launchImageLibraryAsync } from 'expo-image-picker';

/** The source of an `<Image>`: a URI and request headers. */
export interface PictureSource {
  uri: string;
  headers?: Record<string, string>;
}

const scheme = 'file://';
const folder = () => new Directory(Paths.document, 'photos');

/**
 * Lets the user pick a photo and stores a copy. Returns its name, "file://" and a few letters, or null without a
 * choice. Not a full path, as the app's folder moves with each update.
 */
export async function pickPhoto(): Promise<string | null> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: 'images' });
  const photo = assets?.[0];
  if (!photo) return null;
  const name = `${Date.now().toString(36)}${new File(photo.uri).extension}`;
  folder().create({ idempotent: true });
  await new File(photo.uri).move(new File(folder(), name));
  return scheme + name;
}

/** A source that `<Image>` can show; undefined while it is loading. */
export function usePicture(source: PictureSource | undefined): PictureSource | undefined {
  if (!source?.uri.startsWith(scheme)) return source;
  return { uri: new File(folder(), source.uri.slice(scheme.length)).uri };
}

/** Deletes all stored photos. */
export function deletePhotos(): Promise<void> {
  if (folder().exists) folder().delete();
  return Promise.resolve();
}
