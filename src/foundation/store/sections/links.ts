import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from '../section';

export interface ParsedLink {
  hostname: string | null;
}

export interface LinksState {
  /** The last link that opened the app. */
  parsedURL: ParsedLink | null;
  /** A deep link that waits to be opened. */
  deepLink: string | null;
  /** The app was opened from a notification about a transaction, and is to show the history. */
  isTransactionNotification: boolean;
}

const initialState: LinksState = {
  parsedURL: null,
  deepLink: null,
  isTransactionNotification: false,
};

const set = setterOf<LinksState>();

const slice = createSlice({
  name: 'linksReducers',
  initialState,
  reducers: {
    setParsedURLRedux: set('parsedURL'),
    setDeepLinkRedux: set('deepLink'),
    setTransactionNotificationRedux: set('isTransactionNotification'),
  },
});

export const { setParsedURLRedux, setDeepLinkRedux, setTransactionNotificationRedux } = slice.actions;
export const links = slice.reducer;
