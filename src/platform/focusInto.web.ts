/** Only phones need it: a browser knows what has the focus. */
export const notePress = (_event: unknown): void => undefined;

/** Sets `aria-disabled`. With `disabled`, the browser would take the focus from the button. */
export function markDisabled(part: unknown, isDisabled: boolean): void {
  if (part instanceof HTMLElement) part.ariaDisabled = isDisabled ? 'true' : null;
}

/** Gives a part of the page the focus. It can't be focused otherwise, or a click beside a field would leave the field. */
function hold(part: HTMLElement): void {
  part.tabIndex = -1;
  part.style.outline = 'none';
  part.addEventListener('blur', () => part.removeAttribute('tabindex'), { once: true });
  part.focus({ preventScroll: true });
}

/** Has the focus only because the element that had it is gone. Anything that opens may take it. */
let standIn: HTMLElement | undefined;

function isNowhere(): boolean {
  const { activeElement, body } = document;
  return activeElement === body || (standIn !== undefined && activeElement === standIn);
}

/** What last lost the focus in the app itself, not in a window over it. */
let leftInApp: HTMLElement | undefined;

/** A sheet that has opened while a window, such as the blocking loader, lay over the app. */
let behindWindow: HTMLElement | undefined;

/**
 * Takes the focus into what has come up, unless it is there already, and names that after its heading. Gives the
 * function that returns the focus.
 */
export function focusInto(part: unknown, heading: unknown): (() => void) | undefined {
  if (!(part instanceof HTMLElement)) return undefined;
  const dialog = part.closest<HTMLElement>('[aria-modal]') ?? part;
  if (heading instanceof HTMLElement) dialog.ariaLabel = heading.textContent;
  const isBehind = dialog.closest('#root[inert]') !== null;
  const before = (isBehind && leftInApp) || document.activeElement;
  if (dialog.contains(before)) return undefined;
  // `enter` gives it the focus once the window is gone.
  if (isBehind) behindWindow = dialog;
  else hold(dialog);
  return () => before instanceof HTMLElement && before.focus({ preventScroll: true });
}

/** Whether an element can't be focused any more. */
const isGone = (part: HTMLElement): boolean =>
  !part.isConnected || part.matches(':disabled') || part.closest('[inert]') !== null || !part.checkVisibility();

/** By then, a screen or dialog that opens next has taken the focus by itself. */
const restMs = 200;

/**
 * When the focused element is removed, as a menu is after a choice, the browser leaves the page without focus: keys do nothing
 * then, and screen readers start again at the top. So the nearest ancestor with a role takes it, or the screen in front.
 */
function keepFocus({ target, relatedTarget }: FocusEvent): void {
  if (!(target instanceof HTMLElement)) return;
  if (target.closest('#root')) leftInApp = target;
  if (relatedTarget) return;
  const around: HTMLElement[] = [];
  for (let part = target.parentElement; part; part = part.parentElement) if (part.role) around.push(part);
  setTimeout(() => {
    if (!isNowhere() || !isGone(target)) return;
    const next = [...around, inFront].find((part) => part && !isGone(part));
    if (!next) return;
    standIn = next;
    hold(next);
  }, restMs);
}

/** The screen or panel that `enter` was called for last. */
let inFront: HTMLElement | undefined;

/**
 * Leads the focus into what is in front now, if it is nowhere: to where it was there before, or to its beginning. False
 * while something else still has it.
 */
export function enter(part: unknown, _name: string, last: unknown): boolean {
  if (!(part instanceof HTMLElement)) return true;
  if (!inFront) document.addEventListener('focusout', keepFocus);
  inFront = part;
  if (part.contains(document.activeElement)) return true;
  if (!isNowhere()) return false;
  if (behindWindow && !isGone(behindWindow)) hold(behindWindow);
  else if (last instanceof HTMLElement) last.focus({ preventScroll: true });
  if (isNowhere()) hold(part);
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
