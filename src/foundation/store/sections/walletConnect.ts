import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** The running WalletConnect client. Only the shell imports its library, and adds its type to this interface. */
export interface WalletKitClient {}

export interface WalletConnectState {
  walletKit: WalletKitClient | null;
}

const initialState: WalletConnectState = { walletKit: null };

const slice = createSlice({
  name: 'walletConnectReducer',
  initialState,
  reducers: {
    // A live object: it is stored by reference, neither copied nor frozen.
    setWalletKitRedux: (_state, { payload }: PayloadAction<WalletKitClient | null>) => ({ walletKit: payload }),
  },
});

export const { setWalletKitRedux } = slice.actions;
export const walletConnect = slice.reducer;
