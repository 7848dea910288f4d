export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** One page, in CSS pixels from its top left corner. */
export interface PdfPage {
  width: number;
  height: number;
  /** The visible part: a JPEG picture of the page. */
  picture: { jpeg: Uint8Array<ArrayBuffer>; width: number; height: number };
  /** The part to search, copy and read aloud: invisible text over the picture. */
  words: (Area & { text: string })[];
  links: (Area & { url: string })[];
}

/** PDF uses points, 72 per inch; CSS has 96 pixels per inch. */
const toPoints = 0.75;

const rightToLeft = /\p{Script=Arabic}|\p{Script=Hebrew}/u;

const number = (value: number) => String(Math.round(value * 100) / 100);
const hex = (value: number, digits: number) => value.toString(16).padStart(digits, '0');
const utf16 = (text: string) => Array.from({ length: text.length }, (_, at) => hex(text.charCodeAt(at), 4)).join('');
const stream = (text: string) => `<< /Length ${text.length} >>\nstream\n${text}\nendstream`;

/** Creates a PDF file with one page. It needs no fonts, so it works for every script that the browser can draw. */
export function writePdf({ width, height, picture, words, links }: PdfPage): Uint8Array<ArrayBuffer> {
  // The invisible text has its own font: each character gets a code, an empty glyph and its Unicode value.
  const characters = Array.from(new Set(words.flatMap(({ text }) => Array.from(text)))).slice(0, 255);
  const codes = new Map(characters.map((character, at) => [character, hex(at + 1, 2)]));

  const place = ({ x, y, width: w, height: h }: Area) =>
    [x, height - y - h, x + w, height - y].map((value) => number(value * toPoints));
  const shown = words.map((word) => {
    const letters = Array.from(word.text).flatMap((character) => codes.get(character) ?? []);
    // PDF readers expect letters from left to right, also in right-to-left scripts.
    if (rightToLeft.test(word.text)) letters.reverse();
    const [x, y] = place(word);
    const size = word.height * toPoints;
    const stretch = (100 * word.width) / (word.height * letters.length);
    return letters.length
      ? `/F ${number(size)} Tf ${number(stretch)} Tz 1 0 0 1 ${x} ${y} Tm <${letters.join('')}> Tj`
      : '';
  });
  const paper = `${number(width * toPoints)} 0 0 ${number(height * toPoints)}`;
  const content = `q ${paper} 0 0 cm /P Do Q\nBT\n${shown.join('\n')}\nET`;
  const meanings = [...codes].map(([character, code]) => `<${code}> <${utf16(character)}>`);
  // A `bfchar` list may have at most 100 entries.
  const lists = Array.from({ length: Math.ceil(meanings.length / 100) }, (_, at) => {
    const part = meanings.slice(at * 100, at * 100 + 100);
    return `${part.length} beginbfchar\n${part.join('\n')}\nendbfchar`;
  });

  const firstLink = 9;
  const annotations = links.map((link) => [
    `<< /Type /Annot /Subtype /Link /Border [0 0 0] /Rect [${place(link).join(' ')}] ` +
      `/A << /S /URI /URI <${Array.from(new TextEncoder().encode(link.url), (byte) => hex(byte, 2)).join('')}> >> >>`,
  ]);
  const objects: (string | Uint8Array<ArrayBuffer>)[][] = [
    ['<< /Type /Catalog /Pages 2 0 R >>'],
    ['<< /Type /Pages /Kids [3 0 R] /Count 1 >>'],
    [
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${number(width * toPoints)} ${number(height * toPoints)}] ` +
        `/Contents 4 0 R /Resources << /XObject << /P 5 0 R >> /Font << /F 6 0 R >> >> /Annots [${links.map((_, at) => `${at + firstLink} 0 R`).join(' ')}] >>`,
    ],
    [stream(content)],
    [
      `<< /Type /XObject /Subtype /Image /Width ${picture.width} /Height ${picture.height} /ColorSpace /DeviceRGB ` +
        `/BitsPerComponent 8 /Filter /DCTDecode /Length ${picture.jpeg.length} >>\nstream\n`,
      picture.jpeg,
      '\nendstream',
    ],
    [
      `<< /Type /Font /Subtype /Type3 /FontBBox [0 0 1 1] /FontMatrix [1 0 0 1 0 0] /CharProcs << /e 7 0 R >> ` +
        `/Encoding << /Type /Encoding /Differences [0${' /e'.repeat(256)}] >> /FirstChar 0 /LastChar 255 ` +
        `/Widths [${'1 '.repeat(256)}] /Resources << >> /ToUnicode 8 0 R >>`,
    ],
    [stream('1 0 d0')],
    [
      stream(
        '/CIDInit /ProcSet findresource begin 12 dict begin begincmap /CMapName /M def /CMapType 2 def\n' +
          `1 begincodespacerange <00> <ff> endcodespacerange\n${lists.join('\n')}\nendcmap end end`,
      ),
    ],
    ...annotations,
  ];
  return assemble(objects);
}

/** Numbers the objects and appends the cross-reference table with their offsets. */
function assemble(objects: (string | Uint8Array<ArrayBuffer>)[][]): Uint8Array<ArrayBuffer> {
  const parts: Uint8Array<ArrayBuffer>[] = [];
  let size = 0;
  const add = (part: string | Uint8Array<ArrayBuffer>) => {
    const bytes = typeof part === 'string' ? new TextEncoder().encode(part) : part;
    parts.push(bytes);
    size += bytes.length;
  };
  add('%PDF-1.7\n');
  const places = objects.map((object, at) => {
    const start = size;
    for (const part of [`${at + 1} 0 obj\n`, ...object, '\nendobj\n']) add(part);
    return `${String(start).padStart(10, '0')} 00000 n \n`;
  });
  const table = size;
  add(`xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`);
  add(`trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${table}\n%%EOF\n`);

  const file = new Uint8Array(size);
  let at = 0;
  for (const part of parts) {
    file.set(part, at);
    at += part.length;
  }
  return file;
}
