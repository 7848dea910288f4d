/**
 * Parses HTML from the backend into plain data: text with its markup, pictures and links. The HTML itself is never
 * rendered, so anything else in it has no effect.
 */
import { linkAddress, pictureAddress } from './addresses';
import { blocks, bold, dropped, empty, italic, struck, underlined } from './elements';
import { decodeEntities } from './entities';

export interface HtmlRun {
  text: string;
  bold?: boolean;
  italic?: boolean;
  underlined?: boolean;
  struck?: boolean;
  /** The address that a tap opens. */
  link?: string;
}

export interface HtmlWords {
  runs: readonly HtmlRun[];
  /** 1 to 6, as in h1 to h6. */
  heading?: number;
  /** How many lists it is nested in. */
  depth?: number;
  /** The bullet or number in front of it. */
  marker?: string;
}

export interface HtmlPicture {
  picture: string;
  description: string;
  link?: string;
}

/** "line" is a horizontal rule. */
export type HtmlBlock = HtmlWords | HtmlPicture | 'line';

interface Element {
  name: string;
  link?: string;
  /** Items of a numbered list so far. */
  items: number;
}

const token = /<!--[\s\S]*?(?:-->|$)|<[!?][^>]*>|<(\/?)([a-z][^\s/>]*)((?:"[^"]*"|'[^']*'|[^'"<>])*)>|[^<]+|</gi;
const attribute = /([^\s"'=<>/]+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'<>]+)))?/g;
/** The deepest nesting, as each level costs time for every word in it. */
const deepest = 50;

function valueOf(wanted: string, attributes: string): string {
  for (const [, name = '', ...values] of attributes.matchAll(attribute)) {
    if (name.toLowerCase() === wanted) return decodeEntities(values.find((value) => value !== undefined) ?? '');
  }
  return '';
}

export function readHtml(html: string): HtmlBlock[] {
  const found: HtmlBlock[] = [];
  const open: Element[] = [];
  let runs: HtmlRun[] = [];
  let marker: string | undefined;

  /** True or undefined, so that plain text has no extra fields. */
  const isIn = (kind: ReadonlySet<string>) => open.some(({ name }) => kind.has(name)) || undefined;
  const lists = () => open.filter(({ name }) => name === 'ul' || name === 'ol');
  const link = () => open.findLast((element) => element.link)?.link;

  const write = (text: string): void => {
    const isAtStart = /(^|[ \n])$/.test(runs.at(-1)?.text ?? '');
    const words = isAtStart ? text.replace(/^ /, '') : text;
    if (!words) return;
    runs.push({
      text: words,
      bold: isIn(bold),
      italic: isIn(italic),
      underlined: isIn(underlined),
      struck: isIn(struck),
      link: link(),
    });
  };
  const endBlock = (): void => {
    const last = runs.at(-1);
    if (last) last.text = last.text.trimEnd();
    const words = runs.filter(({ text }) => text);
    runs = [];
    if (words.length === 0) return;
    const heading = open.findLast(({ name }) => /^h[1-6]$/.test(name))?.name[1];
    found.push({
      runs: words,
      heading: heading ? Number(heading) : undefined,
      depth: lists().length || undefined,
      marker,
    });
    marker = undefined;
  };
  const addPicture = (attributes: string): void => {
    const picture = pictureAddress(valueOf('src', attributes));
    const description = valueOf('alt', attributes);
    if (!picture) return write(description);
    endBlock();
    found.push({ picture, description, link: link() });
  };

  const begin = (name: string, attributes: string): void => {
    if (blocks.has(name) || name === 'hr') endBlock();
    if (name === 'br') write('\n');
    if (name === 'hr') found.push('line');
    if (name === 'img') addPicture(attributes);
    if (name === 'td' || name === 'th') write(' ');
    if (name === 'li') {
      const list = lists().at(-1);
      marker = list?.name === 'ol' ? `${++list.items}.` : '•';
    }
    if (empty.has(name) || open.length === deepest) return;
    open.push({ name, link: name === 'a' ? linkAddress(valueOf('href', attributes)) : undefined, items: 0 });
  };
  const end = (name: string): void => {
    const at = open.findLastIndex((element) => element.name === name);
    if (at < 0) return;
    if (blocks.has(name)) endBlock();
    open.length = at;
  };

  const tokens = new RegExp(token);
  for (let part = tokens.exec(html); part; part = tokens.exec(html)) {
    const [whole, slash, tag, attributes = ''] = part;
    const name = tag?.toLowerCase();
    if (!name) {
      if (!/^<[!?]/.test(whole)) write(decodeEntities(whole.replace(/[ \t\r\n\f]+/g, ' ')));
    } else if (slash) {
      end(name);
    } else if (dropped.has(name)) {
      const close = new RegExp(`</${name}[^>]*>`, 'gi');
      close.lastIndex = tokens.lastIndex;
      if (!close.exec(html)) break;
      tokens.lastIndex = close.lastIndex;
    } else {
      begin(name, attributes);
    }
  }
  endBlock();
  return found;
}
