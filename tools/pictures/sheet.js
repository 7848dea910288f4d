// Writes sheet.html, a contact sheet of all pictures on light and dark. Open it in a browser after a build.
import { readFileSync, writeFileSync } from 'node:fs';

/**
 * The browser resolves this path from where sheet.html lies, while the table is read and the page
 * written in the working directory, so run the script from its own folder.
 */
const images = '../../src/assets/images';
const rows = readFileSync('pictures.tsv', 'utf8')
  .trim()
  .split('\n')
  .map((row) => row.split('\t'));

const cell = ([key, , size, tinted]) => {
  // Takes the last number in the size, or the width if it ends in a pair, and caps it at 88 to fit
  // the 96px column: 24 stays 24, 120x40 gives 88. A size that doesn't end in a digit throws here.
  const edge = Math.min(Number(/(\d+)(x\d+)?$/.exec(size)[1]), 88);
  const url = `${images}/${key}.web.png`;
  // The class takes effect only in the dark section, where the CSS inverts the picture.
  const picture = tinted.startsWith('yes')
    ? `<img src="${url}" width="${edge}" class="tinted">`
    : `<img src="${url}" width="${edge}">`;
  return `<figure>${picture}<figcaption>${key}</figcaption></figure>`;
};

writeFileSync(
  'sheet.html',
  `<!doctype html><meta charset="utf-8"><style>
body { margin: 0; font: 9px sans-serif }
section { display: grid; grid-template-columns: repeat(auto-fill, 96px); padding: 8px }
figure { margin: 0; height: 112px; display: flex; flex-direction: column; align-items: center; justify-content: center }
figcaption { margin-top: 4px; max-width: 94px; overflow-wrap: anywhere; text-align: center }
.light { background: #F5F0E9; color: #000 }
.dark { background: #444343; color: #fff }
.dark .tinted { filter: invert(1) }
</style>
<section class="light">${rows.map(cell).join('')}</section>
<section class="dark">${rows.map(cell).join('')}</section>
`,
);
