/** For content below an open sheet: fingers, keys and screen readers can't reach it. Only browsers know `inert`. */
export const covered = (isCovered: boolean) => ({ 'aria-hidden': isCovered, inert: isCovered });
