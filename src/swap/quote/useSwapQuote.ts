import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { authToken } from '#/foundation/appState';
import type { SwapQuotes } from '#/foundation/records/swap';
import { setSwapQuotes } from '#/foundation/store/sections/swapService';
import { stateStore } from '#/foundation/store/stateStore';
import { delayCode } from '#/foundation/timing/delayCode';
import { showToast } from '#/foundation/toast';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { questionText, type SwapQuestion } from '../lib/quotes';
import { askRoutes } from './askRoutes';

/** Backoff between retries, in ms. */
const again = { first: 2000, growth: 1.5, longest: 60_000 };

interface Quoting {
  question: SwapQuestion | undefined;
  /** The routes are missing or expired. */
  isDue: boolean;
  /** Debounce: how long a question has to stay unchanged before it is asked, in ms. */
  pause: number;
}

/**
 * Loads routes into the state store, and retries with backoff while the screen is in front. Stale answers are dropped.
 * Returns "first" or "again" while a request is running.
 */
export function useSwapQuote({ question, isDue, pause }: Quoting): 'first' | 'again' | undefined {
  const focused = useFocused();
  const [asking, setAsking] = useState<'first' | 'again'>();
  const subject = question && questionText(question);
  const ask = useEffectEvent(async () => {
    const last = stateStore.getState().swapService.quotes;
    return question && askRoutes({ question, authToken: authToken(), last });
  });
  useEffect(() => {
    if (!focused || !isDue || subject === undefined) return undefined;
    let isWanted = true;
    const askOn = async () => {
      await delayCode(pause);
      for (let wait = again.first; isWanted; wait = Math.min(wait * again.growth, again.longest)) {
        const isFirst = wait === again.first;
        setAsking(isFirst ? 'first' : 'again');
        const reply = await ask();
        if (!isWanted || !reply) return;
        setAsking(undefined);
        if ('quotes' in reply) {
          stateStore.dispatch(setSwapQuotes(reply.quotes));
          return;
        }
        if (isFirst) showToast(reply.note);
        if (reply.isFinal) return;
        await delayCode(wait);
      }
    };
    void askOn();
    return () => {
      isWanted = false;
      setAsking(undefined);
    };
  }, [focused, isDue, subject, pause]);
  return asking;
}

/** New routes are requested this long before the old ones expire, in ms. */
const margin = 2000;

/** Whether routes have expired. This changes only while the screen is in front, or by a call of `expire`. */
export function useExpiry(quotes: SwapQuotes | null | undefined) {
  const [isExpired, expire] = usePassed(quotes, (quotes?.expiryTime ?? 0) - margin);
  const [isOver] = usePassed(quotes, quotes?.expiryTime ?? 0);
  return {
    /** New routes should be requested. */
    isExpired,
    expire,
    /** The routes can't be used any more. */
    isOver,
  };
}

/** Whether a time has passed for these routes, and a function that sets it to passed. */
function usePassed(quotes: SwapQuotes | null | undefined, time: number): [boolean, () => void] {
  const focused = useFocused();
  const [passed, setPassed] = useState<SwapQuotes>();
  const pass = useCallback(() => setPassed(quotes ?? undefined), [quotes]);
  useEffect(() => {
    if (!focused || !quotes) return undefined;
    const timer = setTimeout(pass, time - Date.now());
    return () => clearTimeout(timer);
  }, [focused, quotes, time, pass]);
  return [Boolean(quotes) && passed === quotes, pass];
}
