import { createSlice } from '@reduxjs/toolkit';
import type { SupportedChain } from '../../types';
import { setterOf } from '../section';

export interface ProviderState {
  /** The supported chains as the backend sends them, with encrypted nodes: read those through `getProviderList`. */
  blockChainProvider: readonly SupportedChain[];
}

const initialState: ProviderState = {
  blockChainProvider: [],
};

const set = setterOf<ProviderState>();

const slice = createSlice({
  name: 'userProviders',
  initialState,
  reducers: {
    setProviders: set('blockChainProvider'),
  },
});

export const { setProviders } = slice.actions;
export const provider = slice.reducer;
