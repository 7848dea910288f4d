import { useEffect, useEffectEvent, useState } from 'react';
import { useLatest } from '#/foundation/timing/latest';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { useAskAgain } from '#/ui/navigation/useAskAgain';

interface Options {
  /** Debounce: how long a question has to stay unchanged before it is asked, in ms. */
  settleMs?: number;
}

/**
 * Asks a server what a screen needs to know. The question is a text that names everything it depends on; without one,
 * nothing is asked. The old answer stays until the new one is there. A failed question is retried while the screen is
 * in front. Stale answers are dropped.
 */
export function useAnswer<Answer>(
  question: string | undefined,
  ask: () => Promise<Answer | undefined>,
  { settleMs = 0 }: Options = {},
) {
  const focused = useFocused();
  const latest = useLatest();
  const [given, give] = useState<{ question: string; answer: Answer }>();
  const [failed, fail] = useState<string>();
  const isAnswered = question === undefined || given?.question === question;
  const hasFailed = !isAnswered && failed === question;

  const load = async (): Promise<void> => {
    if (question === undefined) return;
    const isWanted = latest();
    const answer = await ask();
    if (!isWanted()) return;
    if (answer === undefined) fail(question);
    else give({ question, answer });
  };
  const begin = useEffectEvent(() => void load());
  // A request that is still running belongs to the previous question now.
  useEffect(() => void latest(), [latest, question]);
  useEffect(() => {
    if (!focused || isAnswered || hasFailed) return undefined;
    const timer = setTimeout(() => begin(), settleMs);
    return () => clearTimeout(timer);
  }, [focused, isAnswered, hasFailed, question, settleMs]);
  useAskAgain(hasFailed, load);

  return {
    answer: given?.answer,
    /** The answer belongs to the current question. */
    isCurrent: isAnswered && given !== undefined,
    /** The first attempt is running. */
    isLoading: !isAnswered && !hasFailed,
  };
}
