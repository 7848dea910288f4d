/*
 * Finds the picture of a contact and prepares it for display. `contactPicture` builds on
 * `avatarOf` and turns its result, or the lack of one, into the picture part of a list row.
 */
import { ImageUri } from '#/assets/pictures';
import { pictureSource } from '#/foundation/display';
import { findUserAvatar } from '#/foundation/rules/contacts';
import type { ContactEntry } from '#/foundation/types';
import { inkOn, largeContrast } from '#/ui/atoms/readable';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';

/**
 * Also takes undefined, for a contact that is not there. Callers show a placeholder if the result
 * is empty.
 */
export const avatarOf = (contact: ContactEntry | undefined) => pictureSource(findUserAvatar(contact));

/** A contact's picture for a list row; without one, a placeholder icon. */
export function contactPicture(contact: ContactEntry, colors: ThemeColors): listButtonObj {
  const avatar = avatarOf(contact);
  if (avatar) return { img: avatar, imgCover: true };
  // The icon's colour is derived from the background's, so both must use the same theme colour to
  // stay readable.
  return {
    img: ImageUri.userIcon,
    imgNotRound: true,
    tintMainImg: inkOn(colors.newThemeColor, colors, undefined, largeContrast),
    imgCustomStyle: { borderRadius: 16, backgroundColor: colors.newThemeColor },
  };
}
