import { createSlice } from '@reduxjs/toolkit';
import type { PassCodeDetail } from '../../types';
import { setterOf, type OrEmpty } from '../section';

export interface PasscodeState {
  /** The plain passcode, from unlock until the app is locked or ends. It decrypts phrases and keys. */
  passCodeDetail: OrEmpty<PassCodeDetail>;
  /** Log lines shown while the wallets are checked after the unlock, newest first. */
  passCodeProcessLog: readonly string[];
}

const initialState: PasscodeState = {
  passCodeDetail: {},
  passCodeProcessLog: [],
};

const set = setterOf<PasscodeState>();

const slice = createSlice({
  name: 'userPasscodeReducer',
  initialState,
  reducers: {
    setPassCodeDetail: set('passCodeDetail'),
    removePassCodeDetail: (state) => {
      state.passCodeDetail = {};
    },
    setPassCodeProcessLogRedux: set('passCodeProcessLog'),
  },
});

export const { setPassCodeDetail, removePassCodeDetail, setPassCodeProcessLogRedux } = slice.actions;
export const passcode = slice.reducer;
