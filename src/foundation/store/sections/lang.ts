/*
 * Holds the texts of the current language, starting with English so that there are texts from the
 * first render. A new language replaces them whole, without merging.
 */
import { createSlice } from '@reduxjs/toolkit';
import { english, type LangData } from '#/i18n/languages';
import { setterOf } from '../section';

export interface LangState {
  langData: LangData;
}

const initialState: LangState = {
  langData: english,
};

const set = setterOf<LangState>();

const slice = createSlice({
  name: 'langReducer',
  initialState,
  reducers: {
    setLangDataRedux: set('langData'),
  },
});

export const { setLangDataRedux } = slice.actions;
export const lang = slice.reducer;
