import { useCallback, useEffect, useState } from 'react';
import { useLatest } from '#/foundation/timing/latest';
import { payData } from '../data/payment';
import type { PayTxs } from '../lib/quote';

const pauseMs = 500;
/** For how long a price holds without being asked for again, in ms. */
const freshMs = 60_000;

interface Answer {
  /** Asked for. */
  months: string;
  /** Whether the server gave a price that can be paid. */
  isQuoted: boolean;
}

interface Quoted {
  months: string;
  payTxs: PayTxs;
  /** When it came, in ms. */
  time: number;
}

/** What the months cost. A late answer for other months is dropped. */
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
    /** For exactly these months. */
    quote: quote?.payTxs,
    /** Tells the price of a month while the next quote is on its way. */
    last,
    askAgain: () => {
      setAnswer(undefined);
      setAttempt(attempt + 1);
    },
    /** The quote, asked for again if it is out of date. Nothing when the server gives none. */
    renew: async (): Promise<PayTxs | undefined> =>
      quote && Date.now() < quote.time + freshMs ? quote.payTxs : request(ask()),
    /** It can't be paid: another one has to be asked for. */
    drop: () => setAnswer({ months, isQuoted: false }),
  };
}
