import { createSlice } from '@reduxjs/toolkit';
import type { RegDeviceDetail, WalletDetail } from '../../types';
import { setterOf } from '../section';

export interface UserWalletState {
  currentWalletId: number | null;
  /** This device's registration with the backend. */
  userRegisterData: RegDeviceDetail | null;
  /** The current wallet. */
  walletDetail: WalletDetail | null;
  /** With the suffix of its environment. Empty while the app is locked from the settings. */
  authToken: string | null;
}

const initialState: UserWalletState = {
  currentWalletId: null,
  userRegisterData: null,
  walletDetail: null,
  authToken: null,
};

const set = setterOf<UserWalletState>();

const slice = createSlice({
  name: 'userWalletReducer',
  initialState,
  reducers: {
    setCurrentWalletIdRedux: set('currentWalletId'),
    setUserRegisterDataRedux: set('userRegisterData'),
    setUserWalletDetailRedux: set('walletDetail'),
    setAuthTokenRedux: set('authToken'),
  },
});

export const { setCurrentWalletIdRedux, setUserRegisterDataRedux, setUserWalletDetailRedux, setAuthTokenRedux } =
  slice.actions;
export const userWallet = slice.reducer;
