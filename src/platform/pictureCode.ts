import { scanFromURLAsync } from 'expo-camera';
import { File } from 'expo-file-system';
import { launchImageLibraryAsync } from 'expo-image-picker';

/**
 * Lets the user pick a picture and reads the QR code in it: an empty text when there is none, null when he picks
 * nothing. The picture is not kept, as the code may be a secret.
 */
export async function pickPictureCode(): Promise<string | null> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: 'images' });
  const picture = assets?.[0];
  if (!picture) return null;
  try {
    const [code] = await scanFromURLAsync(picture.uri, ['qr']);
    return code?.data ?? '';
  } finally {
    new File(picture.uri).delete();
  }
}
