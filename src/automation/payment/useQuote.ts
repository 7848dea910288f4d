import { useEffect, useState } from 'react';
import { useLatest } from '#/foundation/services/latest';
import { payData } from '../data/payment';
import type { PayTxs } from '../lib/quote';

const pauseMs = 500;

interface Answer {
  /** Asked for. */
  months: string;
  /** Whether the server gave a price. */
  isQuoted: boolean;
}

/** What the months cost. A late answer for other months is dropped. */
export function useQuote(months: string, isWanted: boolean) {
  const [answer, setAnswer] = useState<Answer>();
  const [last, setLast] = useState<{ months: string; payTxs: PayTxs }>();
  const [attempt, setAttempt] = useState(0);
  const ask = useLatest();
  const canAsk = isWanted && months !== '0';
  useEffect(() => {
    if (!canAsk) return undefined;
    const isAsked = ask();
    const timer = setTimeout(async () => {
      const payTxs = await payData({ quantity: months });
      if (!isAsked()) return;
      setAnswer({ months, isQuoted: payTxs !== undefined });
      if (payTxs) setLast({ months, payTxs });
    }, pauseMs);
    return () => clearTimeout(timer);
  }, [months, canAsk, attempt, ask]);
  const isAnswered = answer?.months === months;
  return {
    isLoading: canAsk && !isAnswered,
    /** For exactly these months. */
    quote: isAnswered && answer.isQuoted && last?.months === months ? last.payTxs : undefined,
    /** Tells the price of a month while the next quote is on its way. */
    last,
    askAgain: () => {
      setAnswer(undefined);
      setAttempt(attempt + 1);
    },
  };
}
