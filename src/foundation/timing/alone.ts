import { useCallback, useState } from 'react';

/** Runs one piece of work at a time. The mark is taken at once, so the second of two quick presses does nothing. */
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

/** The same for a component, which can draw that something is at work. */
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
