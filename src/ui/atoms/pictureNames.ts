/*
 * Gives icon-only buttons a spoken name in the user's language. A picture leads to a text key
 * through a fixed map, and the key leads to the text through the current language. `nameFor` can
 * then add the subject of the row; if only one of the two is there, it stands alone.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import type { TextKey } from '#/i18n/keys';

/**
 * The map compares keys by identity, so a lookup needs the very value from `ImageUri`; a copy of a
 * source object would find nothing. Several pictures may share a text, but each picture can have
 * only one.
 */
const names = new Map<ImageSourcePropType, TextKey>([
  [ImageUri.backIcon, 'Back'],
  [ImageUri.closeIcon, 'Close'],
  [ImageUri.activityIcon, 'Activity'],
  [ImageUri.notificationsIcon, 'push_notifications'],
  [ImageUri.notificationsUnreadIcon, 'push_notifications'],
  [ImageUri.swapIcon, 'Swap'],
  [ImageUri.searchIcon, 'Search'],
  [ImageUri.qRCode, 'Scan'],
  [ImageUri.copyIcon, 'Copy'],
  [ImageUri.shareIcon, 'Share'],
  [ImageUri.addIcon, 'Add'],
  [ImageUri.addIconPlus, 'Add'],
  [ImageUri.deleteIcon, 'Delete'],
  [ImageUri.deleteIconSmall, 'Delete'],
  [ImageUri.minusIcon, 'Remove'],
  [ImageUri.removeMinusIcon, 'Remove'],
  [ImageUri.filterIcon, 'Filter'],
  [ImageUri.chainFilterIcon, 'Filter'],
  [ImageUri.chainFilterIconDark, 'Filter'],
  [ImageUri.calenderIcon, 'Date'],
  [ImageUri.bigCalenderIcon, 'Date'],
  [ImageUri.clockIcon, 'Time'],
  [ImageUri.visibilityEye, 'Show'],
  [ImageUri.infoIcon, 'Details'],
  [ImageUri.docsIcon, 'Details'],
  [ImageUri.addContactIcon, 'Add'],
  [ImageUri.editIcon, 'Update'],
  [ImageUri.moreMenuVerticalIcon, 'Update'],
  [ImageUri.openInNew, 'view_on_explorer'],
  [ImageUri.fendoxHistoryIcon, 'Activity'],
  [ImageUri.transactionIcon, 'Activity'],
  [ImageUri.straightSwapIcon, 'Switch'],
  [ImageUri.settingsIcon, 'Settings'],
  [ImageUri.settingsHelpIcon, 'Help'],
  [ImageUri.userIcon, 'Image'],
  [ImageUri.maleUserIcon, 'Image'],
  [ImageUri.femaleUserIcon, 'Image'],
]);

/** Names of icon-only buttons for screen readers. Undefined for pictures with several meanings. */
export function usePictureNames() {
  const { langText } = useLang();
  // The hook runs once per render, while the function it returns is no hook: it may be called in
  // loops and conditions, for as many pictures as a component has.
  return (picture: ImageSourcePropType | undefined): string | undefined => {
    const name = picture === undefined ? undefined : names.get(picture);
    // A picture that isn't in the map gives undefined rather than a guess, so the caller has to
    // name that button itself.
    return name && langText[name];
  };
}

/** The name of a button with its subject, as other rows have the same button: "Details: ETH". */
export const nameFor = (name: string | undefined, subject: string | undefined): string | undefined =>
  name && subject ? `${name}: ${subject}` : (name ?? subject);

/**
 * For a component with a single picture. As a hook, it can't be called once per item in a loop.
 */
export const usePictureName = (picture: ImageSourcePropType | undefined): string | undefined =>
  usePictureNames()(picture);
