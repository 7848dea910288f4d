let place: HTMLElement | undefined;
let end: ReturnType<typeof setTimeout> | undefined;

/** Long enough for a screen reader to finish its sentence and say this one. */
const shownMs = 7000;

/** Screen readers say what changes in a live region, which has to be there before. */
function region(): HTMLElement {
  const made = document.createElement('div');
  made.ariaLive = 'polite';
  made.style.cssText = 'position:absolute;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)';
  return document.body.appendChild(made);
}

/** Has a screen reader say what has happened, after what it is saying now. */
export function say(text: string): void {
  // Services speak too, and their tests have no page.
  if (!globalThis.document) return;
  const live = (place ??= region());
  live.textContent = text;
  // A screen reader that reads to the end of the page would find the old text there.
  clearTimeout(end);
  end = setTimeout(() => live.replaceChildren(), shownMs);
}
