import { useEffect, useState } from 'react';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { useVisits } from '#/ui/navigation/useVisits';
import { useAnswer } from '../lib/useAnswer';

interface Fresh<Answer> {
  /** What the answer is about. One about something else is never shown. */
  subject: string;
  ask: () => Promise<Answer | undefined>;
  /** Off: nothing is asked, and what is there stays. */
  isOn?: boolean;
  /** Any change asks anew. */
  version?: unknown;
  /** Asks anew so often, while the screen is in front. */
  everyMs?: number;
}

const settleMs = 100;

/**
 * What the tracker's server says, asked anew whenever the screen comes to the front. Until there is something newer the
 * former answer stays; a failed question is asked again.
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
