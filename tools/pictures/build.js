// Draws every picture of pictures.tsv into src/assets/images, and writes their table, src/assets/pictures.ts.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';

const images = '../../src/assets/images';
const rows = readFileSync('pictures.tsv', 'utf8')
  .trim()
  .split('\n')
  .map((row) => row.split('\t'));
const pictures = new Map(rows.map(([key, source, size, , , extra = '']) => [key, { source, size, extra }]));
let loaded = 0;

/** The file of an icon: one of ours in art/, or a package's. */
function iconFile(pack, icon) {
  const weight = /-(bold|fill|duotone)$/.exec(icon)?.[1] ?? 'regular';
  const folder = {
    art: 'art',
    '@phosphor-icons/core': `node_modules/${pack}/assets/${weight}`,
    'simple-icons': `node_modules/${pack}/icons`,
    'flag-icons': `node_modules/${pack}/flags`,
  }[pack];
  return readFileSync(`${folder}/${icon}.svg`, 'utf8');
}

/** The drawing of a key, or an icon of a package. */
function load(name) {
  const { source, extra } = pictures.get(name) ?? {
    source: name.includes(':') ? name : `@phosphor-icons/core:${name}`,
    extra: '',
  };
  const colour = extra && ` fill="${extra}"`;
  const svg = extra.startsWith('<')
    ? extra
    : iconFile(...source.split(':')).replace(/<svg[^>]*( viewBox="[^"]+")[^>]*>/, `<svg$1${colour}>`);
  const id = loaded++; // keeps the ids of a drawing apart from those of the drawings in it
  return svg
    .replace(/(id="|url\(#)([\w-]+)/g, `$1$2-${id}`)
    .replace(/<icon name="([^"]+)"([^>]*)\/>/g, (_, inner, place) => load(inner).replace('<svg', `<svg${place}`));
}

const widthOf = (size) => Number(/(\d+)(x\d+)?$/.exec(size)[1]);
const isPage = (width) => width >= 390;
/** Pages are several times smaller as WebP, to the same pixels. */
const format = (width) => (isPage(width) ? 'webp' : 'png');

mkdirSync(images, { recursive: true });
for (const [key, { source, size, extra }] of pictures) {
  let svg = load(key).replace('<svg', '<svg xmlns="http://www.w3.org/2000/svg"');
  if (source.startsWith('flag-icons')) {
    // A hairline, so that a white edge shows on a white ground.
    svg = svg.replace('</svg>', '<path d="M0 0h512v512H0z" fill="none" stroke="#0003" stroke-width="24"/></svg>');
  } else if (!source.startsWith('art') && !extra.startsWith('<')) {
    // A margin, so that round frames cut nothing off.
    svg = svg.replace(/viewBox="0 0 (\d+) \d+"/, (_, n) => `viewBox="${-n / 20} ${-n / 20} ${n * 1.1} ${n * 1.1}"`);
  }
  const width = widthOf(size);
  // Pages in the background are soft enough at 2x.
  const scales = isPage(width) ? [1, 2] : [1, 2, 3];
  // The browser build takes one file for every screen.
  const files = [...scales.map((scale) => [scale === 1 ? '' : `@${scale}x`, scale]), ['.web', scales.at(-1)]];
  for (const [suffix, scale] of files) {
    const picture = new Resvg(svg, {
      fitTo: { mode: 'width', value: scale * width },
      font: { loadSystemFonts: false },
    });
    const png = picture.render().asPng();
    writeFileSync(
      `${images}/${key}${suffix}.${format(width)}`,
      isPage(width) ? await sharp(png).webp({ lossless: true, effort: 6 }).toBuffer() : png,
    );
  }
}

const table = rows
  .map(([key, , size]) => `  get ${key}() {\n    return require('./images/${key}.${format(widthOf(size))}');\n  },\n`)
  .join('');
writeFileSync(
  `${images}/../pictures.ts`,
  `import type { ImageRequireSource } from 'react-native';

/** Every picture of the app, each taken in when it is first used. Made by tools/pictures; change pictures.tsv there. */
export const ImageUri = {
${table}} satisfies Record<string, ImageRequireSource>;

export type PictureKey = keyof typeof ImageUri;
`,
);
