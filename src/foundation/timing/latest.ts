import { useEffect, useState } from 'react';

/**
 * Drops stale answers: they can come late and out of order (a race). Take `isWanted` before a request, test it after:
 *
 *     const isWanted = ask(() => stateStore.getState().userWallet.currentWalletId);
 *     const history = await load();
 *     if (!isWanted()) return;
 *
 * An answer is wanted until the next request, and only while `subject` returns the same as before.
 */
export function createLatest(): (subject?: () => unknown) => () => boolean {
  let newest = 0;
  return (subject) => {
    const question = ++newest;
    const asked = subject?.();
    return () => question === newest && subject?.() === asked;
  };
}

/** The same for a component: after it unmounts, no answer is wanted. Effects with a cleanup can use a flag instead. */
export function useLatest(): ReturnType<typeof createLatest> {
  const [ask] = useState(createLatest);
  useEffect(() => () => void ask(), [ask]);
  return ask;
}
