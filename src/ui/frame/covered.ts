/** For what lies under an open sheet: neither fingers, keys nor screen readers reach it. Only browsers know `inert`. */
export const covered = (isCovered: boolean) => ({ 'aria-hidden': isCovered, inert: isCovered });
