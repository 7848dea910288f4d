/*
 * Caches the contacts, their pictures and the chosen contact. Pictures are kept apart from the
 * entries and joined by contact id, so either map can be replaced alone.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { ContactEntry, ContactList } from '../../types';
import { setterOf } from '../section';

export interface ContactsCacheState {
  /** The pictures' addresses, by contact id. */
  contactsImages: Readonly<Record<string, string>>;
  contactsData: ContactList;
  /**
   * Null when none is chosen. It is an entry, not an id, so new contactsData doesn't update it.
   */
  contactSelected: ContactEntry | null;
}

const initialState: ContactsCacheState = {
  contactsImages: {},
  contactsData: {},
  contactSelected: null,
};

const set = setterOf<ContactsCacheState>();

const slice = createSlice({
  name: 'contactsReducer',
  initialState,
  reducers: {
    setContactsImagesRedux: set('contactsImages'),
    setContactsDataRedux: set('contactsData'),
    setContactSelectedRedux: set('contactSelected'),
  },
});

export const { setContactsImagesRedux, setContactsDataRedux, setContactSelectedRedux } = slice.actions;
export const contactsCache = slice.reducer;
