import { useCallback, useEffect, useState } from 'react';
import { useLatest } from '#/foundation/timing/latest';
import { payData } from '../data/payment';
import type { PayTxs } from '../lib/quote';

const pauseMs = 500;
/** How long a quote is valid, in ms. */
const freshMs = 60_000;

interface Answer {
  /** The requested months. */
  months: string;
  /** Whether the server gave a price that can be paid. */
  isQuoted: boolean;
}

interface Quoted {
  months: string;
  payTxs: PayTxs;
  /** Time of arrival, in ms. */
  time: number;
}

/** Loads the quote for some months. Stale answers for other months are dropped. */
export function useQuote(months: string, isWanted: boolean) {
  const [answer, setAnswer] = useState<Answer>();
  const [last, setLast] = useState<Quoted>();
  const [attempt, setAttempt] = useState(0);
  const ask = useLatest();
  const canAsk = isWanted && months !== '0';

  const request = useCallback(
    async (isAsked: () => boolean): Promise<PayTxs | undefined> => {
      const payTxs = await payData({ quantity: months });
      if (!isAsked()) return undefined;
      setAnswer({ months, isQuoted: payTxs !== undefined });
      if (payTxs) setLast({ months, payTxs, time: Date.now() });
      return payTxs;
    },
    [months],
  );
  useEffect(() => {
    if (!canAsk) return undefined;
    const isAsked = ask();
    const timer = setTimeout(() => void request(isAsked), pauseMs);
    return () => clearTimeout(timer);
  }, [request, canAsk, attempt, ask]);
  const isAnswered = answer?.months === months;
  const quote = isAnswered && answer.isQuoted && last?.months === months ? last : undefined;
  return {
    isLoading: canAsk && !isAnswered,
    /** The quote for exactly these months. */
    quote: quote?.payTxs,
    /** The previous quote: it shows the monthly price while the next one is loading. */
    last,
    askAgain: () => {
      setAnswer(undefined);
      setAttempt(attempt + 1);
    },
    /** Returns the quote, reloaded if it is stale. Undefined if the server sends none. */
    renew: async (): Promise<PayTxs | undefined> =>
      quote && Date.now() < quote.time + freshMs ? quote.payTxs : request(ask()),
    /** Drops a quote that can't be paid, so that the user can request another one. */
    drop: () => setAnswer({ months, isQuoted: false }),
  };
}
