/*
 * Picks the images for list rows: a coin's logo with its chain's logo as a badge, and a contact's
 * avatar. The two functions are independent and keep no state.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { logoUri } from '#/foundation/display';
import { findUserAvatar } from '#/foundation/rules/contacts';
import type { ContactEntry, SupportedChain } from '#/foundation/types';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';

/** A coin with its chain as a badge; a plain circle for each that has no picture. */
export function coinPictures(
  coin: string | undefined,
  chain: SupportedChain | undefined,
  { listBorder }: Pick<ThemeColors, 'listBorder'>,
): Pick<listButtonObj, 'img' | 'tintMainImg' | 'imgS' | 'tintImgS'> {
  // The placeholder takes the border colour as its tint; a real logo gets no tint, which would
  // paint over its own colours.
  const blank = ImageUri.logoPlaceholderCircle;
  return {
    ...(coin ? { img: { uri: logoUri(coin) } } : { img: blank, tintMainImg: listBorder }),
    ...(chain?.icon ? { imgS: { uri: logoUri(chain.icon) } } : { imgS: blank, tintImgS: listBorder }),
  };
}

export function avatarOf(contact: ContactEntry | undefined): ImageSourcePropType | undefined {
  const avatar = findUserAvatar(contact);
  // An address has to be wrapped as an image source; other sources pass through, and null becomes
  // undefined.
  return typeof avatar === 'string' ? { uri: avatar } : (avatar ?? undefined);
}
