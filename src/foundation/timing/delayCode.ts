/** Sleeps. */
export const delayCode = (ms = 0): Promise<void> => new Promise((resolve) => setTimeout(resolve, ms));
