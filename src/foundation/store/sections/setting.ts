/*
 * Keeps the local and the server settings apart, each replaced whole by its action. To change one
 * setting, dispatch a copy of the current object with that field changed, or the others are lost.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { LocalSettings, ServerSettings } from '../../types';
import { setterOf } from '../section';

export interface SettingState {
  localSettings: LocalSettings;
  serverSettings: ServerSettings;
}

const initialState: SettingState = {
  localSettings: {},
  serverSettings: {},
};

const set = setterOf<SettingState>();

const slice = createSlice({
  name: 'userAppReducer',
  initialState,
  reducers: {
    setLocalSettingRedux: set('localSettings'),
    setServerSettingRedux: set('serverSettings'),
  },
});

export const { setLocalSettingRedux, setServerSettingRedux } = slice.actions;
export const setting = slice.reducer;
