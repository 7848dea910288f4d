import type { Handler } from '../../httpServer.ts';
import { escapeHtml } from '../../html.ts';
import { corners } from '../nfts/picture.ts';
import { drawing, missing } from '../pictures.ts';

/** Icons of made-up brands, on a canvas of 24 × 24. */
const signs = {
  basket: '<path d="M4 10h16l-2 9H6zM8 10l3-6M16 10l-3-6"/>',
  wave: '<path d="M3 13c3-9 6-9 9 0s6 9 9 0"/>',
  star: '<path d="M12 3l2.3 6.7L21 12l-6.7 2.3L12 21l-2.3-6.7L3 12l6.7-2.3z"/>',
  cup: '<path d="M5 9h12v6a4 4 0 01-4 4H9a4 4 0 01-4-4zM17 10h2a2 2 0 010 5h-2M9 3v3M13 3v3"/>',
  leaf: '<path d="M5 19C4 9 10 4 20 4c0 10-5 16-15 15zM5 19l8-8"/>',
  book: '<path d="M12 6c-2-1.5-5-2-8-2v14c3 0 6 .5 8 2 2-1.5 5-2 8-2V4c-3 0-6 .5-8 2zM12 6v14"/>',
  home: '<path d="M4 11l8-7 8 7v9H4zM10 20v-6h4v6"/>',
  moon: '<path d="M20 14A8 8 0 1110 4a6.5 6.5 0 0010 10z"/>',
  road: '<path d="M4 20L9 4M20 20L15 4M12 5v2M12 11v2M12 17v3"/>',
  pad: '<path d="M7 7h10a5 5 0 014 8c-1.5 3-3 2.5-5 0H8c-2 2.5-3.5 3-5 0a5 5 0 014-8zM8 9.5v3M6.5 11h3M16 11h.1"/>',
  gem: '<path d="M7 5h10l4 5-9 10L3 10zM3 10h18M12 20L8.5 10 12 5l3.5 5z"/>',
  signal: '<path d="M5 19v-3M10 19v-7M15 19V9M20 19V5"/>',
} as const;
export type Sign = keyof typeof signs;

/** Content of a brand's picture. The URL contains all of it, so no pictures are stored. */
export interface Look {
  readonly sign: Sign;
  /** Six hex digits. */
  readonly colour: string;
  /** Text on the picture: the first word of the brand. */
  readonly word: string;
  /** Cards to pay with have a chip. */
  readonly kind?: 'card' | 'chip';
}

export const artUrl = (world: string, { kind = 'card', sign, colour, word }: Look): string =>
  `${world}/outside/store-art/${kind}/${sign}/${colour}/${encodeURIComponent(word)}.svg`;

/** Icon and name are on the right, because the app shows badges and the value on the left. */
export const storeArt: Handler = (_request, path) => {
  const [, kind, sign = '', colour = '', word = ''] =
    /^\/(card|chip)\/(\w+)\/([\da-f]{6})\/([^/]+)\.svg$/.exec(path) ?? [];
  if (!Object.hasOwn(signs, sign)) return missing();
  const name = decodeURIComponent(word);
  const chip = '<path d="M14 34h26v20H14zM14 44h26M27 34v20" fill="#fff" fill-opacity=".7" stroke="#0003"/>';
  return drawing(
    `<svg xmlns="http://www.w3.org/2000/svg" width="460" height="290" viewBox="0 0 230 145">
<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="#${colour}"/><stop offset="1" stop-color="#${darker(colour)}"/></linearGradient></defs>
<rect width="230" height="145" rx="14" fill="url(#g)"/>${stars}${kind === 'chip' ? chip : ''}
<g transform="translate(184 24) scale(1.15)" fill="none" stroke="#fff" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round">${signs[sign as Sign]}</g>
<text x="212" y="126" text-anchor="end" font-family="Lato, system-ui, sans-serif" font-weight="700" font-size="${Math.min(18, 144 / name.length)}" fill="#fff">${escapeHtml(name)}</text></svg>`,
  );
};

/** Nested eight-pointed stars in the upper corner. */
const stars = `<g transform="translate(96 -64)" fill="none" stroke="#fff" stroke-opacity=".16">${[72, 50, 30]
  .map((radius, ring) => `<path d="M${corners(radius, ring * 11.25).join('L')}z"/>`)
  .join('')}</g>`;

const darker = (colour: string): string =>
  (colour.match(/../g) ?? [])
    .map((channel) => Math.round(Number.parseInt(channel, 16) * 0.58))
    .map((channel) => channel.toString(16).padStart(2, '0'))
    .join('');
