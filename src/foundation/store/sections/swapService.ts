import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { SwapQuotes, SwapRun } from '../../records/swap';
import { setterOf } from '../section';

export interface SwapServiceState {
  /** From the last request that found routes. */
  quotes: SwapQuotes | null;
  /** The swap that the user chose last, until he leaves it. */
  run: SwapRun | null;
  /** It has started, and the user hasn't seen its end: an icon leads to it. */
  swapInProgress: boolean;
}

const initialState: SwapServiceState = { quotes: null, run: null, swapInProgress: false };

const set = setterOf<SwapServiceState>();

const slice = createSlice({
  name: 'swapServiceReducer',
  initialState,
  reducers: {
    setSwapQuotes: set('quotes'),
    setSwapRun: (state, action: PayloadAction<SwapRun | null>) => {
      set('run')(state, action);
      state.swapInProgress = Boolean(action.payload?.startTime && !action.payload.isSeen);
    },
  },
});

export const { setSwapQuotes, setSwapRun } = slice.actions;
export const swapService = slice.reducer;
