/** Pauses an async function (sleep), by default until pending events are handled. */
export const delayCode = (ms = 0): Promise<void> => new Promise((resolve) => setTimeout(resolve, ms));
