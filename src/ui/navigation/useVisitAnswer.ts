import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useLatest } from '#/foundation/timing/latest';
import { useFocused } from './ScreenNavigation';
import { useAskAgain } from './useAskAgain';

interface Options {
  /** A failure keeps the old answer. By default it clears it: old figures could be taken for today's. */
  keepsFormer?: boolean;
  /** The answer never gets stale: later visits don't ask again. */
  isLasting?: boolean;
  /** While false, nothing is asked, and the old answer stays. */
  isOn?: boolean;
  /** Any change asks the same question again. */
  version?: string;
  /** Debounce: how long a question has to stay unchanged before it is asked, in ms. */
  settleMs?: number;
}

/**
 * Asks a server whenever the screen comes to the front, as the answer may have changed meanwhile. The question is a
 * text that names everything the answer depends on: `answer` is never a stale one, to another question. Without a
 * question, nothing is asked. Failures are retried while the screen is in front; a request that throws has failed, too.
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
    let answer: Answer | undefined;
    try {
      answer = await request();
    } catch (error) {
      console.debug('Loading failed', error);
    }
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
  // Dialogs and running payments keep `load` for later. By then the question may be another one.
  const newest = useRef(load);
  useEffect(() => {
    newest.current = load;
  });
  const visit = useEffectEvent(() => {
    if (!isLasting || !current || current.hasFailed) return void load();
    // Drops a running request for another question, which would replace this answer.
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
    /** The answer to the question before, until the current one is asked (see `settleMs`). */
    former: current || isAsking ? undefined : last?.answer,
    /** The first attempt is running. Retries don't count. */
    isLoading,
    /** The last attempt failed. With `keepsFormer`, there may still be an old answer. */
    hasFailed,
    /** Asks the current question again, and returns the answer. */
    load: (): Promise<Answer | undefined> => newest.current(),
  };
}
