import { useEffect, useEffectEvent, useState } from 'react';
import { useLatest } from '#/foundation/services/latest';
import { useFocused } from './ScreenNavigation';

interface Options {
  /** An answer that doesn't come leaves the former one. Else it leaves nothing: old figures could be taken for today's. */
  keepsFormer?: boolean;
}

/**
 * What a screen has to ask for whenever it comes to the front, as it may have changed behind it. The question is a text
 * that names all that the answer depends on: an answer to another one is not shown. Without one nothing is asked.
 */
export function useVisitAnswer<Answer>(
  question: string | undefined,
  request: () => Promise<Answer | undefined>,
  { keepsFormer = false }: Options = {},
) {
  const focused = useFocused();
  const ask = useLatest();
  const [last, setLast] = useState<{ question: string; answer: Answer | undefined }>();
  const [isLoading, setLoading] = useState(question !== undefined);

  const load = async (): Promise<Answer | undefined> => {
    const isWanted = ask();
    setLoading(question !== undefined);
    if (question === undefined) return undefined;
    const answer = await request();
    if (!isWanted()) return answer;
    if (answer !== undefined || !keepsFormer) setLast({ question, answer });
    setLoading(false);
    return answer;
  };
  const show = useEffectEvent(() => void load());
  useEffect(() => {
    const timer = focused ? setTimeout(() => show()) : undefined;
    return () => clearTimeout(timer);
  }, [focused, question]);

  const isAnswered = last !== undefined && last.question === question;
  return {
    answer: isAnswered ? last.answer : undefined,
    isLoading,
    hasFailed: isAnswered && !isLoading && last.answer === undefined,
    /** Asks anew, and gives what came. */
    load,
  };
}
