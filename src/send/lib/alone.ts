/** Runs one piece of work at a time. The mark is taken at once, so the second of two quick presses does nothing. */
export function createAlone(): (work: () => Promise<void>) => Promise<void> {
  let isBusy = false;
  return async (work) => {
    if (isBusy) return;
    isBusy = true;
    try {
      await work();
    } finally {
      isBusy = false;
    }
  };
}
