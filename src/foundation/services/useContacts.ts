/** The address book. It is saved as a whole, so never before the stored one has loaded. */
import { useEffect } from 'react';
import { getContact, type ServerContact } from '../api/endpoints';
import { currentTexts } from '../appState';
import { getImageURI } from '../phone';
import { asTexts, loadData, saveTexts } from '../storage/cache';
import { dispatcher } from '../store/dispatcher';
import { useAppSelector } from '../store/hooks';
import { setContactsDataRedux, setContactSelectedRedux, setContactsImagesRedux } from '../store/sections/contactsCache';
import { stateStore } from '../store/stateStore';
import { showToast } from '../toast';
import type { ContactEntry, ContactList } from '../types';

const held = () => stateStore.getState().contactsCache;
const setContacts = dispatcher(setContactsDataRedux);
const setImages = dispatcher(setContactsImagesRedux);
const isEmpty = (): boolean => Object.keys(held().contactsData).length === 0;

let isRead = false;

/** Loads the stored book, and keeps what the user has added meanwhile. Rejects if it can't be read. */
async function readBook(): Promise<void> {
  if (isRead) return;
  const [contacts, images] = await Promise.all([loadData('contactsData'), loadData('contactImages')]);
  if (isRead) return;
  isRead = true;
  if (contacts) setContacts({ ...contacts, ...held().contactsData });
  if (images) setImages({ ...images, ...held().contactsImages });
}

async function saveBook(): Promise<boolean> {
  const isSaved = await readBook().then(
    () => saveTexts(asTexts({ contactsData: held().contactsData, contactImages: held().contactsImages })),
    () => false,
  );
  if (!isSaved) showToast(currentTexts().something_went_wrong_please);
  return isSaved;
}

/** Replaces the book. Returns true once it is stored, or at once if `persist` is off. */
export async function setContactList(contacts: ContactList, persist = true): Promise<boolean> {
  setContacts(contacts);
  return !persist || saveBook();
}

/** Loads the book. One that was never filled starts with the backend's contacts. */
export async function loadContacts(): Promise<void> {
  try {
    await readBook();
  } catch (error) {
    console.debug('The address book could not be read', error);
    return;
  }
  if (!isEmpty()) return;
  const known = await getContact(stateStore.getState().userWallet.authToken);
  if (known.length > 0 && isEmpty()) await setContactList(fromServer(known, Date.now()));
}

/** Entries without a name or an address are left out. */
const fromServer = (contacts: readonly ServerContact[], time: number): ContactList =>
  Object.fromEntries(
    contacts.flatMap(({ name, walletAddress, walletAddresses }, position) => {
      const address = walletAddress || walletAddresses?.[0]?.walletAddress;
      const id = time + position;
      return name && address ? [[id, { id, n: name, a: address }]] : [];
    }),
  );

/** The contact that a picker returns, or that is being edited. */
export const setContactSelected = (contact?: ContactEntry | null): void =>
  void stateStore.dispatch(setContactSelectedRedux(contact ?? null));

/** Lets the user pick a picture for a contact. */
export const addContactImage = ({
  contactId,
  setImage,
}: {
  contactId: number;
  setImage: (uri: string) => void;
}): void =>
  getImageURI((uri) => {
    setImage(uri);
    setImages({ ...held().contactsImages, [contactId]: uri });
    void saveBook();
  });

export function useContacts() {
  useEffect(() => void loadContacts(), []);
  return {
    contactList: useAppSelector(({ contactsCache }) => contactsCache.contactsData),
    contactSelected: useAppSelector(({ contactsCache }) => contactsCache.contactSelected),
    setContactList,
    setContactSelected,
    addContactImage,
  };
}
