import { createSlice } from '@reduxjs/toolkit';
import type { SwapRoute, SwapStepStatus, SwapStepTx, UserToken, WalletDetail } from '../../types';
import { setterOf, type OrEmpty } from '../section';

export interface SwapServiceState {
  /** When the quotes came, in ms. */
  quoteStarted: number | undefined;
  /** When the chosen one expires, in ms. */
  quoteExpired: number | undefined;
  /** null while a changed amount is being quoted. */
  selectedQuote: OrEmpty<SwapRoute> | null;
  allQuotes: readonly SwapRoute[];
  /** The route's steps are being loaded, or one is being sent. */
  swapLoading: boolean;
  /** When the first step was sent, in ms; 0: not yet. */
  swapStartTime: number;
  /** The steps of the chosen route. */
  selectedQuoteTxs: readonly SwapStepTx[];
  currentSwapStep: number;
  /** By step index. */
  swapStepsStatus: Readonly<Record<number, SwapStepStatus>>;
  /** Seconds for all steps together. */
  swapTimeEst: number;
  /** To be shown once. */
  swapErrMessage: string;
  /** As it was when the route was chosen. */
  swapFromToken: OrEmpty<UserToken>;
  /** The wallet that swaps, whichever is current by now. */
  swapSessionWallet: OrEmpty<WalletDetail>;
  /** While it is on, a new quote does not replace the chosen route. */
  swapInProgress: boolean;
}

const initialState: SwapServiceState = {
  quoteStarted: undefined,
  quoteExpired: undefined,
  selectedQuote: {},
  allQuotes: [],
  swapLoading: false,
  swapStartTime: 0,
  selectedQuoteTxs: [],
  currentSwapStep: 0,
  swapStepsStatus: {},
  swapTimeEst: 0,
  swapErrMessage: '',
  swapFromToken: {},
  swapSessionWallet: {},
  swapInProgress: false,
};

const set = setterOf<SwapServiceState>();

const slice = createSlice({
  name: 'swapServiceReducer',
  initialState,
  reducers: {
    setQuoteStartedRedux: set('quoteStarted'),
    setQuoteExpiredRedux: set('quoteExpired'),
    setSwapQuote: set('selectedQuote'),
    setAllQuotesRedux: set('allQuotes'),
    setSwapLoadingRedux: set('swapLoading'),
    setSwapStartTimeRedux: set('swapStartTime'),
    setSelectedQuoteTxsRedux: set('selectedQuoteTxs'),
    setCurrentSwapStepRedux: set('currentSwapStep'),
    setSwapStepsStatusRedux: set('swapStepsStatus'),
    setSwapTimeEstRedux: set('swapTimeEst'),
    setSwapErrMessageRedux: set('swapErrMessage'),
    setSwapFromTokenRedux: set('swapFromToken'),
    setSwapSessionWalletRedux: set('swapSessionWallet'),
    setSwapInProgressRedux: set('swapInProgress'),
  },
});

export const {
  setQuoteStartedRedux,
  setQuoteExpiredRedux,
  setSwapQuote,
  setAllQuotesRedux,
  setSwapLoadingRedux,
  setSwapStartTimeRedux,
  setSelectedQuoteTxsRedux,
  setCurrentSwapStepRedux,
  setSwapStepsStatusRedux,
  setSwapTimeEstRedux,
  setSwapErrMessageRedux,
  setSwapFromTokenRedux,
  setSwapSessionWalletRedux,
  setSwapInProgressRedux,
} = slice.actions;
export const swapService = slice.reducer;
