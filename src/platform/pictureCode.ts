import { scanFromURLAsync } from 'expo-camera';
import { File } from 'expo-file-system';
import { launchImageLibraryAsync } from 'expo-image-picker';

/**
 * Lets the user pick a picture and reads its QR code. Returns an empty text when there is none, null without a choice.
 * The picture is deleted, as the code may be a secret.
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
