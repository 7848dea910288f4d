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
export function useQuote(months: string) {
  const [answer, setAnswer] = useState<Answer>();
  const [last, setLast] = useState<{ months: string; payTxs: PayTxs }>();
  const [attempt, setAttempt] = useState(0);
  const ask = useLatest();
  useEffect(() => {
    if (months === '0') return undefined;
    const isWanted = ask();
    const timer = setTimeout(async () => {
      const payTxs = await payData({ quantity: months });
      if (!isWanted()) return;
      setAnswer({ months, isQuoted: payTxs !== undefined });
      if (payTxs) setLast({ months, payTxs });
    }, pauseMs);
    return () => clearTimeout(timer);
  }, [months, attempt, ask]);
  const isAnswered = answer?.months === months;
  return {
    isLoading: !isAnswered && months !== '0',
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
