import { Directory, File, Paths } from 'expo-file-system';
import { launchImageLibraryAsync } from 'expo-image-picker';

/** What an `<Image>` takes: an address, and headers to ask for it with. */
export interface PictureSource {
  uri: string;
  headers?: Record<string, string>;
}

const scheme = 'file://';
const folder = () => new Directory(Paths.document, 'photos');

/**
 * Lets the user pick a photo and keeps a copy. Gives its name, "file://" and a few letters, or null when he picks none.
 * A full path would not do: the app's folder moves with each update.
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

/** The picture as an `<Image>` can show it; undefined while it isn't there yet. */
export function usePicture(source: PictureSource | undefined): PictureSource | undefined {
  if (!source?.uri.startsWith(scheme)) return source;
  return { uri: new File(folder(), source.uri.slice(scheme.length)).uri };
}

/** Removes every photo that was kept. */
export function deletePhotos(): Promise<void> {
  if (folder().exists) folder().delete();
  return Promise.resolve();
}
