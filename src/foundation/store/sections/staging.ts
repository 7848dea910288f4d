/*
 * Keeps the staging and developer switches. They are independent: setting one leaves the other.
 */
import { createSlice } from '@reduxjs/toolkit';
import { setterOf } from '../section';

export interface StagingState {
  /** Undefined until the start has loaded it. Undefined and false mean production. */
  isStaging: boolean | undefined;
  /**
   * Undefined until it is first set. A plain truth test treats that like false, so developer
   * features stay off meanwhile.
   */
  isDeveloper: boolean | undefined;
}

const initialState: StagingState = {
  isStaging: undefined,
  isDeveloper: undefined,
};

const set = setterOf<StagingState>();

const slice = createSlice({
  name: 'stagingReducer',
  initialState,
  reducers: {
    setIsStagingRedux: set('isStaging'),
    setIsDeveloperRedux: set('isDeveloper'),
  },
});

export const { setIsStagingRedux, setIsDeveloperRedux } = slice.actions;
export const staging = slice.reducer;
