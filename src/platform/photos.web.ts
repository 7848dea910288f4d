import { useEffect, useState } from 'react';
import type { PictureSource } from './photos';
import { pickPicture } from './web/pickPicture';
import { createTable } from './web/table';

const scheme = 'file://';
const photos = createTable<Blob>('photos');

export async function pickPhoto(): Promise<string | null> {
  const photo = await pickPicture();
  if (!photo) return null;
  const name = scheme + Date.now().toString(36);
  await photos.write({ [name]: photo });
  return name;
}

async function load({ uri, headers }: PictureSource): Promise<Blob | undefined> {
  if (uri.startsWith(scheme)) return photos.read(uri);
  const answer = await fetch(uri, { headers });
  return answer.ok ? answer.blob() : undefined;
}

/** Loads stored photos and pictures that need request headers, as browsers can't show those by URL. */
export function usePicture(source: PictureSource | undefined): PictureSource | undefined {
  // A string, so that an equal source in a new object doesn't start the effect again.
  const wanted = source && (source.uri.startsWith(scheme) || source.headers) ? JSON.stringify(source) : undefined;
  const [loaded, setLoaded] = useState<{ wanted: string; uri: string }>();
  useEffect(() => {
    if (!wanted) return;
    let uri: string | undefined;
    let ended = false;
    load(JSON.parse(wanted) as PictureSource).then((picture) => {
      // After the cleanup nothing would revoke a new URL, so none is made.
      if (ended || !picture) return;
      uri = URL.createObjectURL(picture);
      setLoaded({ wanted, uri });
    }, console.debug);
    return () => {
      ended = true;
      if (uri) URL.revokeObjectURL(uri);
    };
  }, [wanted]);
  if (!wanted) return source;
  // Right after a change `loaded` still holds the former source's picture, which must not appear
  // for the new one.
  return loaded?.wanted === wanted ? { uri: loaded.uri } : undefined;
}

export const deletePhotos = (): Promise<void> => photos.clear();
