import { useEffect, useState } from 'react';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { useVisits } from '#/ui/navigation/useVisits';
import { useAnswer } from '../lib/useAnswer';

interface Fresh<Answer> {
  /** The subject of the answer. An answer for another one is never shown. */
  subject: string;
  ask: () => Promise<Answer | undefined>;
  /** Off: nothing is asked, and the old answer stays. */
  isOn?: boolean;
  /** Any change asks again. */
  version?: unknown;
  /** Polling interval in ms, while the screen is in front. */
  everyMs?: number;
}

const settleMs = 100;

/**
 * Asks the tracker's server whenever the screen comes to the front. The old answer stays until there is a newer one. A
 * failed question is retried.
 */
export function useFresh<Answer>({ subject, ask, isOn = true, version, everyMs }: Fresh<Answer>) {
  const focused = useFocused();
  const visits = useVisits();
  const [turn, setTurn] = useState(0);
  const refresh = () => setTurn((before) => before + 1);
  const question = isOn ? [subject, visits, turn, version].join(' ') : undefined;
  const { answer, isCurrent, isLoading } = useAnswer(
    question,
    async () => {
      const value = await ask();
      return value === undefined ? undefined : { subject, value };
    },
    { settleMs },
  );
  useEffect(() => {
    if (!everyMs || !focused) return undefined;
    const timer = setInterval(() => setTurn((before) => before + 1), everyMs);
    return () => clearInterval(timer);
  }, [everyMs, focused]);
  return {
    value: answer?.subject === subject ? answer.value : undefined,
    isLoading,
    hasFailed: isOn && !isCurrent && !isLoading,
    refresh,
  };
}
