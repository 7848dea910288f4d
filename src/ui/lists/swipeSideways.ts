interface Touch {
  /** How far the finger went to the right. */
  travel: number;
  windowWidth: number;
  /** A swipe is longer than this part of the window's width. */
  rangeOffset?: number;
}

/** What a finished touch meant; nothing when it was neither a swipe nor a tap. */
export function swipeSideways({ travel, windowWidth, rangeOffset = 4 }: Touch): 'left' | 'right' | 'press' | undefined {
  const least = windowWidth / rangeOffset;
  if (Math.abs(travel) > least) return travel > 0 ? 'right' : 'left';
  return Math.abs(travel) < least / 10 ? 'press' : undefined;
}
