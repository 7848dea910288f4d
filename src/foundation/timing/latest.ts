import { useEffect, useState } from 'react';

/**
 * Answers come late and out of order. Ask through this, and use an answer only while it is still the one wanted:
 *
 *     const isWanted = ask(() => stateStore.getState().userWallet.currentWalletId);
 *     const history = await load();
 *     if (!isWanted()) return;
 *
 * It is wanted until the next question is asked, and for as long as `subject` gives what it gave at the question.
 */
export function createLatest(): (subject?: () => unknown) => () => boolean {
  let newest = 0;
  return (subject) => {
    const question = ++newest;
    const asked = subject?.();
    return () => question === newest && subject?.() === asked;
  };
}

/** The same for a component: once it is gone, no answer is wanted. */
export function useLatest(): ReturnType<typeof createLatest> {
  const [ask] = useState(createLatest);
  useEffect(() => () => void ask(), [ask]);
  return ask;
}
