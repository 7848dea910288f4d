/** Takes the keyboard's focus into a part of the page, unless it is there already. Gives the function that returns it. */
export function focusInto(part: unknown): (() => void) | undefined {
  const before = document.activeElement;
  if (!(part instanceof HTMLElement) || part.contains(before)) return undefined;
  part.focus({ preventScroll: true });
  return () => before instanceof HTMLElement && before.focus({ preventScroll: true });
}
