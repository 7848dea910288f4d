/*
 * Keeps the online state and its time in one object, so one dispatch replaces both and they stay a
 * pair. Until the first dispatch the state is undefined, neither online nor offline.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { IsOnlineObj } from '../../types';
import { setterOf } from '../section';

export interface IsonlineState {
  isOnlineObj: IsOnlineObj;
}

const initialState: IsonlineState = {
  isOnlineObj: { isOnline: undefined, time: 0 },
};

const set = setterOf<IsonlineState>();

const slice = createSlice({
  name: 'userIsOnlineReducer',
  initialState,
  reducers: {
    setIsOnlineRedux: set('isOnlineObj'),
  },
});

export const { setIsOnlineRedux } = slice.actions;
export const isonline = slice.reducer;
