import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import type { ContactEntry, ContactList, HistoryItem, AnyPicture } from '../types';
import { sameText } from './wallets';

/** The avatars that a contact can have; "add" stands for a photo. */
export const userAvatars: readonly { id: string; image: ImageSourcePropType }[] = [
  { id: 'male', image: ImageUri.maleUserIcon },
  { id: 'female', image: ImageUri.femaleUserIcon },
  { id: 'add', image: ImageUri.addIconPlus },
];

export function findUserAvatar(contact: Pick<ContactEntry, 'i'> | null | undefined): AnyPicture | null {
  if (!contact?.i) return null;
  if (contact.i.startsWith('file://')) return contact.i;
  return userAvatars.find(({ id }) => id === contact.i)?.image ?? null;
}

/** The contact at one end of a transfer. */
export function findContact({
  contactList,
  historyItem,
  from,
}: {
  contactList: ContactList;
  historyItem: Pick<HistoryItem, 'fromAddr' | 'toAddr'>;
  /** True: the receiving end. */
  from?: boolean;
}): ContactEntry | undefined {
  const address = from ? historyItem.toAddr : historyItem.fromAddr;
  return Object.values(contactList).find(({ a }) => sameText(a, address));
}
