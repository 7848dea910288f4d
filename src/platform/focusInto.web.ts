/** Only phones need it: a browser knows what has the focus. */
export const notePress = (_event: unknown): void => undefined;

/** Gives a part of the page the focus. It can't be focused otherwise, or a click beside a field would leave the field. */
function hold(part: HTMLElement): void {
  part.tabIndex = -1;
  part.style.outline = 'none';
  part.addEventListener('blur', () => part.removeAttribute('tabindex'), { once: true });
  part.focus({ preventScroll: true });
}

/**
 * Takes the focus into what has come up, unless it is there already, and names that after its heading. Gives the
 * function that returns the focus.
 */
export function focusInto(part: unknown, heading: unknown): (() => void) | undefined {
  const before = document.activeElement;
  if (!(part instanceof HTMLElement)) return undefined;
  if (heading instanceof HTMLElement) part.ariaLabel = heading.textContent;
  if (part.contains(before)) return undefined;
  hold(part);
  return () => before instanceof HTMLElement && before.focus({ preventScroll: true });
}

/**
 * Leads the focus into what is in front now, if it is nowhere: to where it was there before, or to its beginning. False
 * while something else still has it.
 */
export function enter(part: unknown, _name: string, last: unknown): boolean {
  const isLost = () => document.activeElement === document.body;
  if (!(part instanceof HTMLElement) || part.contains(document.activeElement)) return true;
  if (!isLost()) return false;
  if (last instanceof HTMLElement) last.focus({ preventScroll: true });
  if (isLost()) hold(part);
  return true;
}

let covers = 0;

/** Shuts off the app while a window lies over it, for keys and screen readers too. Gives the function that ends it. */
export function coverApp(): () => void {
  const cover = (change: 1 | -1) => {
    covers += change;
    document.getElementById('root')?.toggleAttribute('inert', covers > 0);
  };
  cover(1);
  return () => cover(-1);
}
