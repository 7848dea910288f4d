import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { authToken } from '#/foundation/appState';
import { delayCode } from '#/foundation/data';
import type { SwapQuotes } from '#/foundation/records/swap';
import { setSwapQuotes } from '#/foundation/store/sections/swapService';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { questionText, type SwapQuestion } from '../lib/quotes';
import { askRoutes } from './askRoutes';

/** How long to wait before a question is asked again, in ms. The pause grows each time. */
const again = { first: 2000, growth: 1.5, longest: 60_000 };

interface Quoting {
  question: SwapQuestion | undefined;
  /** There are no routes for it, or they are too old. */
  isDue: boolean;
  /** How long a question has to stand before it is asked, in ms. */
  pause: number;
}

/**
 * Asks for routes and puts them into the state store. While none come, it asks again as long as the screen is in front. An
 * answer to an earlier question is dropped. Gives "first" or "again" while a request is running.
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

/** New routes are asked for so long before the old ones expire, in ms. */
const margin = 2000;

/** Whether routes are too old, which they become only in front of the user. He can also call them so himself. */
export function useExpiry(quotes: SwapQuotes | null | undefined) {
  const [isExpired, expire] = usePassed(quotes, (quotes?.expiryTime ?? 0) - margin);
  const [isOver] = usePassed(quotes, quotes?.expiryTime ?? 0);
  return {
    /** New ones have to be asked for. */
    isExpired,
    expire,
    /** They can't be taken any more. */
    isOver,
  };
}

/** Whether a time has passed for these routes, and a function that makes it pass now. */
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
