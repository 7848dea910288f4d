/**
 * Builds small HTML pages from plain text. Whatever goes into a page's body must already be
 * markup, so callers escape their texts with `escapeHtml` or pass them through `facts`, which does
 * so itself.
 */
const letters: Readonly<Record<string, string>> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

/**
 * Replaces in a single pass, so the ampersands it inserts aren't escaped again: `<&` becomes
 * `&lt;&amp;`.
 */
export const escapeHtml = (text: string): string => text.replace(/[&<>"']/g, (letter) => letters[letter] ?? letter);

export type Fact = readonly [term: string, text: string];

/** A list of texts with their terms, as HTML. */
export const facts = (list: readonly Fact[]): string =>
  `<dl>${list.map(([term, text]) => `<dt>${escapeHtml(term)}</dt><dd>${escapeHtml(text)}</dd>`).join('')}</dl>`;

/**
 * The border colour `#8888` is a half-transparent grey, which shows on both light and dark
 * backgrounds.
 */
const style = `
  :root { color-scheme: light dark; font: 16px/1.5 Lato, system-ui, sans-serif }
  body { max-width: 30rem; margin: 0 auto; padding: 2rem 1.25rem; overflow-wrap: anywhere }
  h1 { font-size: 1.5rem } label { display: block }
  input, button { box-sizing: border-box; width: 100%; margin: .5rem 0; padding: .75rem 1rem; font: inherit;
    border: 1px solid #8888; border-radius: 1.5rem }
  button { background: #222; color: #fff; font-weight: bold }`;

/** A plain page of the local world. The title is escaped, the body is not. */
export const htmlPage = (title: string, body: string): Response =>
  new Response(
    `<!doctype html><html lang="en"><head><meta charset="utf-8"><title>${escapeHtml(title)}</title>
<meta name="viewport" content="width=device-width"><style>${style}</style></head><body>${body}</body></html>`,
    { headers: { 'content-type': 'text/html; charset=utf-8' } },
  );
