import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from '../section';

export interface ParsedLink {
  hostname: string | null;
}

export interface LinksState {
  /** The last link that opened the app. */
  parsedURL: ParsedLink | null;
  /** A link that waits to be handled. */
  deepLink: string | null;
}

const initialState: LinksState = {
  parsedURL: null,
  deepLink: null,
};

const set = setterOf<LinksState>();

const slice = createSlice({
  name: 'linksReducers',
  initialState,
  reducers: {
    setParsedURLRedux: set('parsedURL'),
    setDeepLinkRedux: set('deepLink'),
  },
});

export const { setParsedURLRedux, setDeepLinkRedux } = slice.actions;
export const links = slice.reducer;
