// Renders the app icon, the notification icon and the splash logo into src/assets/app.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';

const folder = '../../src/assets/app';
const mark = readFileSync('art/product-mark.svg', 'utf8').replace(/^<svg[^>]*>|<\/svg>\s*$/g, '');

/** Draws the logo centred in a square. `share` is its part of the width. */
function draw(file, { share, ground, white = false, width = 1024 }) {
  const size = 144 / share;
  const shift = (size - 144) / 2;
  // White logo: recolours everything except the mask in <defs>, where black cuts out.
  const drawing = white ? mark.replaceAll(/(?<=<\/defs>.*)"#000"/gs, '"#fff"') : mark;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}">
    ${ground ? `<path d="M0 0h${size}v${size}H0z" fill="${ground}"/>` : ''}
    <g transform="translate(${shift} ${shift})">${drawing}</g></svg>`;
  writeFileSync(`${folder}/${file}.png`, new Resvg(svg, { fitTo: { mode: 'width', value: width } }).render().asPng());
}

mkdirSync(folder, { recursive: true });
draw('icon', { share: 0.72, ground: '#FEF8EF' });
draw('icon-front', { share: 0.5 }); // Android crops it to its own shape
draw('start-light', { share: 0.9 });
draw('start-dark', { share: 0.9, white: true });
draw('notification', { share: 1, white: true, width: 96 }); // Android uses only its shape
