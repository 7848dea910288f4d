/** The address book: which entries a screen lists, and how they are kept. */
import { CoinType, type AddressTypes } from '#/foundation/enums';
import { getAddressType } from '#/foundation/rules/tokens';
import { setContactList, setContactSelected } from '#/foundation/services/useContacts';
import { stateStore } from '#/foundation/store/stateStore';
import type { ContactEntry, ContactList } from '#/foundation/types';

/** Entries that the backend gave have no chain. They are taken for EVM addresses. */
export const familyOf = ({ c = CoinType.ETHEREUM }: Pick<ContactEntry, 'c'>) => getAddressType({ blockChain: c });

/** By name. With an address type, those that can be paid there, or that don't say where. */
export const listedContacts = (contacts: ContactList, addressType?: AddressTypes): ContactEntry[] =>
  Object.values(contacts)
    .filter((entry) => !addressType || entry.c === undefined || familyOf(entry).addressType === addressType)
    .sort((a, b) => (a.n ?? '').localeCompare(b.n ?? ''));

/** A route's parameter as a coin type. Bitcoin's is 0. */
export const asCoinType = (blockchain: string | number | undefined): number | undefined =>
  blockchain === undefined || blockchain === '' || Number.isNaN(Number(blockchain)) ? undefined : Number(blockchain);

const book = (): ContactList => stateStore.getState().contactsCache.contactsData;

/** True once it is stored. Why it could not be is shown. */
export function saveContact(entry: ContactEntry): Promise<boolean> {
  setContactSelected(entry);
  return setContactList({ ...book(), [entry.id]: entry });
}

export function removeContact({ id }: ContactEntry): Promise<boolean> {
  setContactSelected(null);
  return setContactList(Object.fromEntries(Object.entries(book()).filter(([key]) => key !== String(id))));
}
