/** The address book: lists, saves and deletes contacts. */
import { CoinType, type AddressTypes } from '#/foundation/enums';
import { getAddressType } from '#/foundation/rules/tokens';
import { setContactList, setContactSelected } from '#/foundation/services/useContacts';
import { stateStore } from '#/foundation/store/stateStore';
import type { ContactEntry, ContactList } from '#/foundation/types';

/** Contacts from the backend have no chain. They count as EVM addresses. */
export const familyOf = ({ c = CoinType.ETHEREUM }: Pick<ContactEntry, 'c'>) => getAddressType({ blockChain: c });

/** Sorted by name. With an address type, only contacts of that type and those without a chain. */
export const listedContacts = (contacts: ContactList, addressType?: AddressTypes): ContactEntry[] =>
  Object.values(contacts)
    .filter((entry) => !addressType || entry.c === undefined || familyOf(entry).addressType === addressType)
    .sort((a, b) => (a.n ?? '').localeCompare(b.n ?? ''));

/** Parses a route parameter as a coin type. Bitcoin's is 0, so it must not count as missing. */
export const asCoinType = (blockchain: string | number | undefined): number | undefined =>
  blockchain === undefined || blockchain === '' || Number.isNaN(Number(blockchain)) ? undefined : Number(blockchain);

const book = (): ContactList => stateStore.getState().contactsCache.contactsData;

/** True once it is stored. Errors are shown to the user. */
export function saveContact(entry: ContactEntry): Promise<boolean> {
  setContactSelected(entry);
  return setContactList({ ...book(), [entry.id]: entry });
}

export function removeContact({ id }: ContactEntry): Promise<boolean> {
  setContactSelected(null);
  return setContactList(Object.fromEntries(Object.entries(book()).filter(([key]) => key !== String(id))));
}
