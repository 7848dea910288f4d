/*
 * Holds the list of all wallets, empty at the start. The action replaces the list, so adding or
 * removing a wallet means dispatching a changed copy.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { ZemraWalletObj } from '../../types';
import { setterOf } from '../section';

export interface WalletState {
  allWallets: readonly ZemraWalletObj[];
}

const initialState: WalletState = {
  allWallets: [],
};

const set = setterOf<WalletState>();

const slice = createSlice({
  name: 'userAllWalletReducer',
  initialState,
  reducers: {
    setAllWallets: set('allWallets'),
  },
});

export const { setAllWallets } = slice.actions;
export const wallet = slice.reducer;
