/** Not needed in browsers, which know the focused element. */
export const notePress = (_event: unknown): void => undefined;

/** Sets `aria-disabled`, as `disabled` would make the button lose the focus. */
export function markDisabled(part: unknown, isDisabled: boolean): void {
  if (part instanceof HTMLElement) part.ariaDisabled = isDisabled ? 'true' : null;
}

/**
 * Focuses an element that normally can't have the focus. It is focusable only meanwhile, or a click beside a field
 * would take the field's focus.
 */
function hold(part: HTMLElement): void {
  part.tabIndex = -1;
  part.style.outline = 'none';
  const onBlur = ({ relatedTarget }: FocusEvent) => {
    // A loader that is about to close takes the focus back for a moment. Without a `tabindex`, the part's first button
    // would get it afterwards.
    if (relatedTarget instanceof Node && !part.contains(relatedTarget)) return;
    part.removeAttribute('tabindex');
    part.removeEventListener('blur', onBlur);
  };
  part.addEventListener('blur', onBlur);
  part.focus({ preventScroll: true });
}

/** Holds the focus in place of a removed element. Anything that opens may take it. */
let standIn: HTMLElement | undefined;

function isNowhere(): boolean {
  const { activeElement, body } = document;
  return activeElement === body || (standIn !== undefined && activeElement === standIn);
}

/** The last element in the app that lost the focus; elements in modals don't count. */
let leftInApp: HTMLElement | undefined;

/** A sheet that opened under a modal, such as the blocking loader. */
let behindWindow: HTMLElement | undefined;

/**
 * Moves the focus into a dialog or sheet that has opened, unless it is there already, and labels it with its heading.
 * Returns a function that restores the focus.
 */
export function focusInto(part: unknown, heading: unknown): (() => void) | undefined {
  if (!(part instanceof HTMLElement)) return undefined;
  const dialog = part.closest<HTMLElement>('[aria-modal]') ?? part;
  // React Native Web sets the role a few frames later, when a screen reader has already announced the focused element.
  if (dialog.ariaModal) dialog.role = 'dialog';
  if (heading instanceof HTMLElement) dialog.ariaLabel = heading.textContent;
  const isBehind = dialog.closest('#root[inert]') !== null;
  const before = (isBehind && leftInApp) || document.activeElement;
  if (dialog.contains(before)) return undefined;
  // `enter` focuses it once the modal is gone.
  if (isBehind) behindWindow = dialog;
  else hold(dialog);
  return () => before instanceof HTMLElement && before.focus({ preventScroll: true });
}

/** Whether an element can no longer be focused. */
const isGone = (part: HTMLElement): boolean =>
  !part.isConnected || part.matches(':disabled') || part.closest('[inert]') !== null || !part.checkVisibility();

/** Gives a screen or dialog that opens next the time to take the focus itself. */
const restMs = 200;

/**
 * When the focused element is removed, such as a menu after a choice, the browser drops the focus: keys stop working,
 * and screen readers start at the top again. So the nearest ancestor with a role gets it, or the current screen.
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

/** The current screen or panel: the last one passed to `enter`. */
let inFront: HTMLElement | undefined;

/**
 * Moves a lost focus into the current screen: to the element that last had it there, or to the beginning. False while
 * another element still has it.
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

/** Makes the app inert under a modal, for keys and screen readers, too. Returns a function that undoes it. */
export function coverApp(): () => void {
  const cover = (change: 1 | -1) => {
    covers += change;
    document.getElementById('root')?.toggleAttribute('inert', covers > 0);
  };
  cover(1);
  return () => cover(-1);
}
