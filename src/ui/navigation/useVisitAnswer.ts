import { useEffect, useEffectEvent, useState } from 'react';
import { useLatest } from '#/foundation/timing/latest';
import { useFocused } from './ScreenNavigation';
import { useAskAgain } from './useAskAgain';

interface Options {
  /** A failure leaves the former answer. Else it leaves nothing: old figures could be taken for today's. */
  keepsFormer?: boolean;
  /** An answer lasts: later visits don't ask again. */
  isLasting?: boolean;
  /** While this is false, nothing is asked, and the former answer stays. */
  isOn?: boolean;
  /** A change of it asks the same question again. */
  version?: string;
  /** Debounce: how long a question has to stand before it is asked (ms). */
  settleMs?: number;
}

/**
 * Asks a server whenever the screen comes to the front, as the answer may have changed meanwhile. The question is a text
 * that names all that the answer depends on: an answer to another question is never shown. Without a question nothing is
 * asked. A failed one is asked again while the screen is in front.
 */
export function useVisitAnswer<Answer>(
  question: string | undefined,
  request: () => Promise<Answer | undefined>,
  { keepsFormer = false, isLasting = false, isOn = true, version, settleMs = 0 }: Options = {},
) {
  const focused = useFocused();
  const latest = useLatest();
  const [last, setLast] = useState<{ question: string; answer: Answer | undefined; hasFailed: boolean }>();
  const [isAsking, setAsking] = useState(false);
  const current = last?.question === question ? last : undefined;
  const isAsked = isOn && question !== undefined;
  const isLoading = isAsked && (isAsking || !current);
  const hasFailed = isAsked && !isLoading && current?.hasFailed === true;

  const ask = async (): Promise<Answer | undefined> => {
    const isWanted = latest();
    if (!isAsked) return undefined;
    const answer = await request();
    if (!isWanted()) return answer;
    const isMissing = answer === undefined;
    setLast({ question, answer: isMissing && keepsFormer ? current?.answer : answer, hasFailed: isMissing });
    setAsking(false);
    return answer;
  };
  const load = (): Promise<Answer | undefined> => {
    setAsking(isAsked);
    return ask();
  };
  const visit = useEffectEvent(() => {
    if (!isLasting || !current || current.hasFailed) return void load();
    // The answer to another question, asked in between, would replace this one.
    latest();
    setAsking(false);
  });
  useEffect(() => {
    const timer = focused ? setTimeout(() => visit(), settleMs) : undefined;
    return () => clearTimeout(timer);
  }, [focused, question, isOn, version, settleMs]);
  useAskAgain(hasFailed, ask);

  return {
    answer: current?.answer,
    /** The first attempt is under way; those after a failure don't show. */
    isLoading,
    /** The last attempt failed. With `keepsFormer` there may be an answer all the same. */
    hasFailed,
    /** Asks anew, and gives what came. */
    load,
  };
}
