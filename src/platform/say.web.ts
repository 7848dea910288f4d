/** Long enough for a screen reader to finish its sentence and read this one. */
const shownMs = 7000;

/** Texts that come within this time, in ms, stand together, as a screen reader may not have seen the first yet. */
const momentMs = 100;
let isSameMoment = false;

/**
 * Announces a text to screen readers, after their current sentence. The returned function takes it back if they haven't
 * read it yet.
 */
export function say(text: string): () => void {
  // The page's ARIA live region, in `public/index.html`. Tests run without it.
  const region = globalThis.document?.getElementById('spoken');
  if (!region) return () => undefined;
  if (!isSameMoment) {
    region.replaceChildren();
    isSameMoment = true;
    setTimeout(() => (isSameMoment = false), momentMs);
  }
  // A new element each time, as a screen reader ignores a text that is the same as before.
  const line = document.createElement('div');
  line.textContent = text;
  region.append(line);
  const takeBack = () => line.remove();
  // Otherwise a screen reader would find the old text at the end of the page.
  setTimeout(takeBack, shownMs);
  return takeBack;
}
