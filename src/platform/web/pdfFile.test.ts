/*
 * Creates one small PDF as the module loads and examines its bytes as text: first the offsets of
 * its objects, then the picture, words and links.
 */
import { expect, test } from 'vitest';
import { writePdf } from './pdfFile';

const place = { x: 10, y: 20, width: 60, height: 16 };
/**
 * Just the start and end markers of a JPEG: `writePdf` copies the bytes without decoding them.
 */
const jpeg = new Uint8Array([0xff, 0xd8, 0xff, 0xd9]);

const page = {
  width: 794,
  height: 1123,
  picture: { jpeg, width: 1, height: 1 },
  words: [
    { text: 'Gebühr (₽)', ...place },
    { text: 'تم', ...place },
  ],
  links: [{ url: 'https://a.example/(x)', ...place }],
};

/** One character per byte, so that positions in the text are byte offsets in the file. */
const file = Array.from(writePdf(page), (byte) => String.fromCharCode(byte)).join('');

test('the cross-reference table has the offset of each object', () => {
  const table = file.slice(Number(/startxref\n(\d+)/.exec(file)?.[1]));
  const places = Array.from(table.matchAll(/^(\d{10}) 00000 n /gm), ([, at]) => Number(at));
  // Eight fixed objects and one annotation for the single link. The free entry at the top of the
  // table ends in `f`, so the pattern skips it.
  expect(places).toHaveLength(9);
  places.forEach((at, index) => expect(file.slice(at)).toMatch(new RegExp(`^${index + 1} 0 obj\n`)));
});

test('contains the picture, the searchable words and the links', () => {
  expect(file).toContain('\u00ff\u00d8\u00ff\u00d9');
  // Decodes the words as a PDF reader would: `G` comes first, so its line is `<01> <0047>`.
  const meanings = new Map(
    Array.from(file.matchAll(/^<(..)> <(....)>$/gm), ([, code = '', unicode = '']) => [
      code,
      String.fromCharCode(Number.parseInt(unicode, 16)),
    ]),
  );
  const words = Array.from(file.matchAll(/<(\w+)> Tj/g), ([, codes = '']) =>
    codes.replace(/../g, (code) => meanings.get(code) ?? '?'),
  );
  // The Arabic letters are written in reverse, from left to right.
  expect(words).toEqual(['Gebühr (₽)', 'مت']);
  expect(file).toContain(`/URI <${Buffer.from('https://a.example/(x)').toString('hex')}>`);
});
