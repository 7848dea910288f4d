/** A piece of HTML. Texts inserted into it are escaped against script injection (XSS), other pieces are not. */
class Html {
  readonly source: string;
  constructor(source: string) {
    this.source = source;
  }
}

export type { Html };

/** Only for constants in this code. */
export const raw = (source: string): Html => new Html(source);

type Part = string | Html | readonly Html[] | undefined;

const meanings: Readonly<Record<string, string>> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

function write(part: Part): string {
  if (part === undefined) return '';
  if (part instanceof Html) return part.source;
  if (typeof part === 'string') return part.replace(/[&<>"']/g, (sign) => meanings[sign] ?? sign);
  return part.map(({ source }) => source).join('');
}

export const html = (texts: TemplateStringsArray, ...parts: Part[]): Html =>
  new Html(texts.map((text, index) => text + write(parts[index])).join(''));
