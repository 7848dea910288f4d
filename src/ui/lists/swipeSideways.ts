interface Touch {
  /** The finger's distance to the right. */
  travel: number;
  windowWidth: number;
  /** A swipe has to be longer than the window's width divided by this. */
  rangeOffset?: number;
}

/** The meaning of a finished touch. Undefined if it was neither a swipe nor a tap. */
export function swipeSideways({ travel, windowWidth, rangeOffset = 4 }: Touch): 'left' | 'right' | 'press' | undefined {
  const least = windowWidth / rangeOffset;
  if (Math.abs(travel) > least) return travel > 0 ? 'right' : 'left';
  return Math.abs(travel) < least / 10 ? 'press' : undefined;
}
