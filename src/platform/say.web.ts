/** Long enough for a screen reader to finish its sentence and read this one. */
const shownMs = 7000;

/** Within this time, in ms, a screen reader may not have seen a text yet. So the next one stands beside it. */
const momentMs = 500;
let moment: ReturnType<typeof setTimeout> | undefined;

/**
 * Announces a text to screen readers, after their current sentence. If two places report the same at once, such as a
 * toast and a red text, it is announced once. The returned function takes it back if they haven't read it yet.
 */
export function say(text: string): () => void {
  // The page's ARIA live region, in `public/index.html`. Tests run without it.
  const region = globalThis.document?.getElementById('spoken');
  if (!region) return () => undefined;
  if (moment === undefined) region.replaceChildren();
  else if (Array.from(region.children).some(({ textContent }) => textContent === text)) return () => undefined;
  clearTimeout(moment);
  moment = setTimeout(() => (moment = undefined), momentMs);
  // A new element each time, as a screen reader ignores a text that is the same as before.
  const line = document.createElement('div');
  line.textContent = text;
  region.append(line);
  const takeBack = () => line.remove();
  // Otherwise a screen reader would find the old text at the end of the page.
  setTimeout(takeBack, shownMs);
  return takeBack;
}
