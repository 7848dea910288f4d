let place: HTMLElement | undefined;
let end: ReturnType<typeof setTimeout> | undefined;

/** Long enough for a screen reader to finish its sentence and read this one. */
const shownMs = 7000;

/** Creates an ARIA live region. Screen readers announce its changes, so it must exist before. */
function region(): HTMLElement {
  const made = document.createElement('div');
  made.ariaLive = 'polite';
  made.style.cssText = 'position:absolute;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)';
  return document.body.appendChild(made);
}

/** Announces a text to screen readers, after their current sentence. */
export function say(text: string): void {
  // Tests of services run without a page.
  if (!globalThis.document) return;
  const live = (place ??= region());
  live.textContent = text;
  // Cleared, or a screen reader would find the old text at the end of the page.
  clearTimeout(end);
  end = setTimeout(() => live.replaceChildren(), shownMs);
}
