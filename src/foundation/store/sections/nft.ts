/*
 * Holds the chosen NFT itself, not an id, so a reader needs no list to look it up. Null means that
 * none is chosen.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { NftItem } from '../../types';
import { setterOf } from '../section';

export interface NftState {
  selectedNft: NftItem | null;
}

const initialState: NftState = {
  selectedNft: null,
};

const set = setterOf<NftState>();

const slice = createSlice({
  name: 'userNftReducer',
  initialState,
  reducers: {
    setSelectedNft: set('selectedNft'),
  },
});

export const { setSelectedNft } = slice.actions;
export const nft = slice.reducer;
