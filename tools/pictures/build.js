// Draws every picture of pictures.tsv into src/assets/images, and writes their table, src/assets/pictures.ts.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';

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
  const width = Number(/(\d+)(x\d+)?$/.exec(size)[1]);
  // Pages in the background are soft enough at 2x.
  const scales = width < 390 ? [1, 2, 3] : [1, 2];
  // The browser build takes one file for every screen.
  const files = [...scales.map((scale) => [scale === 1 ? '' : `@${scale}x`, scale]), ['.web', scales.at(-1)]];
  for (const [suffix, scale] of files) {
    const picture = new Resvg(svg, {
      fitTo: { mode: 'width', value: scale * width },
      font: { loadSystemFonts: false },
    });
    writeFileSync(`${images}/${key}${suffix}.png`, picture.render().asPng());
  }
}

const table = rows.map(([key]) => `  ${key}: require('./images/${key}.png'),\n`).join('');
writeFileSync(
  `${images}/../pictures.ts`,
  `import type { ImageRequireSource } from 'react-native';

/** Every picture of the app. Made by tools/pictures; change pictures.tsv there. */
export const ImageUri = {
${table}} satisfies Record<string, ImageRequireSource>;

export type PictureKey = keyof typeof ImageUri;
`,
);
