import { useEffect, useEffectEvent, useState } from 'react';
import { useLatest } from '#/foundation/timing/latest';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { useAskAgain } from '#/ui/navigation/useAskAgain';

interface Options {
  /** How long a question has to stand before it is asked (ms). */
  settleMs?: number;
}

/**
 * What a screen wants to know of a server. The question is a text that names all it depends on; without one nothing is
 * asked. The former answer stays until the new one is there. A failed question is asked again, while the screen is in
 * front, and answers to a former question are dropped.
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
  // What is on its way belongs to a former question from now on.
  useEffect(() => void latest(), [latest, question]);
  useEffect(() => {
    if (!focused || isAnswered || hasFailed) return undefined;
    const timer = setTimeout(() => begin(), settleMs);
    return () => clearTimeout(timer);
  }, [focused, isAnswered, hasFailed, question, settleMs]);
  useAskAgain(hasFailed, load);

  return {
    answer: given?.answer,
    /** The answer is one to the question as it stands. */
    isCurrent: isAnswered && given !== undefined,
    /** The first attempt is under way. */
    isLoading: !isAnswered && !hasFailed,
  };
}
