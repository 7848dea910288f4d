import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { SwapQuotes, SwapRun } from '../../records/swap';
import { setterOf } from '../section';

export interface SwapServiceState {
  /** Of the last request that found any. */
  quotes: SwapQuotes | null;
  /** The swap that the user has chosen last, until he leaves it behind. */
  run: SwapRun | null;
  /** It was started, and its end has not been seen: an icon leads to it. */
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
