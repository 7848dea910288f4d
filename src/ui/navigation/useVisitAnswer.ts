import { useEffect, useEffectEvent, useState } from 'react';
import { useLatest } from '#/foundation/timing/latest';
import { useFocused } from './ScreenNavigation';
import { useAskAgain } from './useAskAgain';

interface Options {
  /** An answer that doesn't come leaves the former one. Else it leaves nothing: old figures could be taken for today's. */
  keepsFormer?: boolean;
}

/**
 * What a screen has to ask for whenever it comes to the front, as it may have changed behind it. The question is a text
 * that names all that the answer depends on: an answer to another one is not shown. Without one nothing is asked. A failed
 * question is asked again while the screen is in front.
 */
export function useVisitAnswer<Answer>(
  question: string | undefined,
  request: () => Promise<Answer | undefined>,
  { keepsFormer = false }: Options = {},
) {
  const focused = useFocused();
  const latest = useLatest();
  const [last, setLast] = useState<{ question: string; answer: Answer | undefined; hasFailed: boolean }>();
  const [isLoading, setLoading] = useState(question !== undefined);
  const current = last?.question === question ? last : undefined;

  const ask = async (): Promise<Answer | undefined> => {
    const isWanted = latest();
    if (question === undefined) return undefined;
    const answer = await request();
    if (!isWanted()) return answer;
    const hasFailed = answer === undefined;
    setLast({ question, answer: hasFailed && keepsFormer ? current?.answer : answer, hasFailed });
    setLoading(false);
    return answer;
  };
  const load = (): Promise<Answer | undefined> => {
    setLoading(question !== undefined);
    return ask();
  };
  const show = useEffectEvent(() => void load());
  useEffect(() => {
    const timer = focused ? setTimeout(() => show()) : undefined;
    return () => clearTimeout(timer);
  }, [focused, question]);
  useAskAgain(current?.hasFailed === true && !isLoading, ask);

  return {
    answer: current?.answer,
    /** The first attempt is under way; those after a failure don't show. */
    isLoading,
    /** There is nothing to show, as it did not come. */
    hasFailed: current?.hasFailed === true && !isLoading && current.answer === undefined,
    /** Asks anew, and gives what came. */
    load,
  };
}
