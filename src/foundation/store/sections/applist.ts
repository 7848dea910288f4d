/*
 * Keeps the favourite mini-apps and the open tab. An action replaces its whole field, so to add a
 * favourite, dispatch a new map with the old keys and the new one.
 */
import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from '../section';

export interface ApplistState {
  /** The user's favourites, by the mini-app's key. */
  appsFav: Readonly<Record<string, true>>;
  appsTab: 'featured' | 'favourite' | 'all';
}

const initialState: ApplistState = {
  appsFav: {},
  appsTab: 'featured',
};

const set = setterOf<ApplistState>();

const slice = createSlice({
  name: 'userAppsFavReducer',
  initialState,
  reducers: {
    setAppsFavRedux: set('appsFav'),
    setAppsTabRedux: set('appsTab'),
  },
});

export const { setAppsFavRedux, setAppsTabRedux } = slice.actions;
export const applist = slice.reducer;
