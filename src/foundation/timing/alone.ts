import { useCallback, useState } from 'react';

/** Ignores a second press (double tap): runs one piece of work at a time, and does nothing when called meanwhile. */
export function createAlone() {
  let isBusy = false;
  return async <Result>(work: () => Promise<Result>): Promise<Result | undefined> => {
    if (isBusy) return undefined;
    isBusy = true;
    try {
      return await work();
    } finally {
      isBusy = false;
    }
  };
}

/** The same for a component. `isBusy` is for its loading indicator. */
export function useAlone() {
  const [run] = useState(createAlone);
  const [isBusy, setBusy] = useState(false);
  const alone = useCallback(
    <Result>(work: () => Promise<Result>) =>
      run(async () => {
        setBusy(true);
        try {
          return await work();
        } finally {
          setBusy(false);
        }
      }),
    [run],
  );
  return { alone, isBusy };
}
