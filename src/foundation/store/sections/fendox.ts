/*
 * Holds pools, their groups and the pool that is open. The open pool and its group are set by
 * separate actions, so opening another pool takes both.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { CommodityPool, CommodityPoolGroup } from '../../records/pools';
import { setterOf } from '../section';

export interface FendoxState {
  fendoxActivePools: readonly CommodityPool[];
  /**
   * A pool object, not an index: after a list is replaced, this still shows the old values until
   * it is dispatched again.
   */
  fendoxSelectedPool: CommodityPool | null;
  /** The group of the open pool. */
  fendoxSelectedPoolList: CommodityPoolGroup | null;
  fendoxPoolList: readonly CommodityPoolGroup[];
}

const initialState: FendoxState = {
  fendoxActivePools: [],
  fendoxSelectedPool: null,
  fendoxSelectedPoolList: null,
  fendoxPoolList: [],
};

const set = setterOf<FendoxState>();

const slice = createSlice({
  name: 'fendoxPoolReducer',
  initialState,
  reducers: {
    addFendoxActivePools: set('fendoxActivePools'),
    setFendoxSelectedToken: set('fendoxSelectedPool'),
    setFendoxSelectedTokenList: set('fendoxSelectedPoolList'),
    addFendoxActivePoolList: set('fendoxPoolList'),
  },
});

/**
 * The "add" actions replace the whole list, they don't append.
 */
export const { addFendoxActivePools, setFendoxSelectedToken, setFendoxSelectedTokenList, addFendoxActivePoolList } =
  slice.actions;
export const fendox = slice.reducer;
