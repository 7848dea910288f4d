/*
 * Reads a code from a picked picture: null without a choice, an empty text without a code.
 */
import { pickPicture } from './web/pickPicture';
import { readCode } from './web/readCode';

export async function pickPictureCode(): Promise<string | null> {
  const file = await pickPicture();
  if (!file) return null;
  const picture = await createImageBitmap(file);
  return (await readCode(picture, picture.width, picture.height)) ?? '';
}
