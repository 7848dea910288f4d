/*
 * Connects components to the swap in the state store. Values go in through the setters and come
 * back through the selector of `useSwapService`. `clearSwap` uses the same setters to reset what
 * belongs to one route, and leaves the quotes, their times, the token and the wallet alone.
 */
import { dispatcher } from '../store/dispatcher';
import { useAppSelector } from '../store/hooks';
import {
  setAllQuotesRedux,
  setCurrentSwapStepRedux,
  setQuoteExpiredRedux,
  setQuoteStartedRedux,
  setSelectedQuoteTxsRedux,
  setSwapErrMessageRedux,
  setSwapFromTokenRedux,
  setSwapInProgressRedux,
  setSwapLoadingRedux,
  setSwapQuote,
  setSwapSessionWalletRedux,
  setSwapStartTimeRedux,
  setSwapStepsStatusRedux,
  setSwapTimeEstRedux,
} from '../store/sections/swapService';

/**
 * Made once, when the module loads, so the functions stay the same from render to render.
 */
const setters = {
  setSelectedQuote: dispatcher(setSwapQuote),
  setAllQuotes: dispatcher(setAllQuotesRedux),
  setQuoteStartTime: dispatcher(setQuoteStartedRedux),
  setQuoteExpiryTime: dispatcher(setQuoteExpiredRedux),
  setSwapLoading: dispatcher(setSwapLoadingRedux),
  setSwapStartTime: dispatcher(setSwapStartTimeRedux),
  setSelectedQuoteTxs: dispatcher(setSelectedQuoteTxsRedux),
  setCurrentSwapStep: dispatcher(setCurrentSwapStepRedux),
  setSwapStepsStatus: dispatcher(setSwapStepsStatusRedux),
  setSwapTimeEst: dispatcher(setSwapTimeEstRedux),
  setSwapErrMessage: dispatcher(setSwapErrMessageRedux),
  setSwapFromToken: dispatcher(setSwapFromTokenRedux),
  setSwapSessionWallet: dispatcher(setSwapSessionWalletRedux),
  setSwapInProgress: dispatcher(setSwapInProgressRedux),
};

/** Makes ready for the next route. It stays busy until that route's steps are loaded. */
export function clearSwap(): void {
  // Comes first because each setter dispatches on its own: whoever sees the emptied steps already
  // sees the swap as loading.
  setters.setSwapLoading(true);
  setters.setSwapStartTime(0);
  setters.setSelectedQuoteTxs([]);
  setters.setCurrentSwapStep(0);
  setters.setSwapStepsStatus({});
  setters.setSwapTimeEst(0);
  setters.setSwapErrMessage('');
}

/** The swap being made. Who needs one field of it selects that from the state store instead. */
export function useSwapService() {
  // Renamed to match their setters, and taken out of `swap` so that the old names aren't returned
  // too.
  const { quoteStarted, quoteExpired, ...swap } = useAppSelector(({ swapService }) => swapService);
  return { ...swap, quoteStartTime: quoteStarted, quoteExpiryTime: quoteExpired, ...setters, clearSwap };
}
