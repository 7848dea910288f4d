import { useCallback, useEffect, useState } from 'react';
import { authToken } from '#/foundation/appState';
import type { SwapQuotes } from '#/foundation/records/swap';
import { useLatest } from '#/foundation/services/latest';
import { setSwapQuotes } from '#/foundation/store/sections/swapService';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { SwapQuestion } from '../lib/quotes';
import { askRoutes } from './askRoutes';

/** New routes are asked for so long before the old ones expire, in ms. */
const margin = 2000;

/** Asks for routes, which then stand in the state store. Only the last question counts, until it is dropped. */
export function useSwapQuote() {
  const ask = useLatest();
  const [loadingQuote, setLoading] = useState(false);

  const updateQuoteSwap = useCallback(
    async (question: SwapQuestion): Promise<void> => {
      const isWanted = ask();
      setLoading(true);
      const last = stateStore.getState().swapService.quotes;
      const reply = await askRoutes({ question, authToken: authToken(), last });
      if (!isWanted()) return;
      setLoading(false);
      stateStore.dispatch(setSwapQuotes('quotes' in reply ? reply.quotes : null));
      if ('note' in reply) showToast(reply.note);
    },
    [ask],
  );
  const dropQuote = useCallback(() => {
    ask();
    setLoading(false);
  }, [ask]);

  return { loadingQuote, updateQuoteSwap, dropQuote };
}

/** Whether routes are too old, which they become only in front of the user. He can also call them so himself. */
export function useExpiry(quotes: SwapQuotes | null | undefined): { isExpired: boolean; expire: () => void } {
  const focused = useFocused();
  const [expired, setExpired] = useState<SwapQuotes>();
  const expire = useCallback(() => setExpired(quotes ?? undefined), [quotes]);
  useEffect(() => {
    if (!focused || !quotes) return undefined;
    const timer = setTimeout(expire, quotes.expiryTime - margin - Date.now());
    return () => clearTimeout(timer);
  }, [focused, quotes, expire]);
  return { isExpired: Boolean(quotes) && expired === quotes, expire };
}
