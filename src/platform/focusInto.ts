/** Only browsers move a focus from one element to the next, and so past what has come up. */
export const focusInto = (_part: unknown): (() => void) | undefined => undefined;
