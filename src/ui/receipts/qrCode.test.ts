/*
 * Draws codes into pixels and decodes them again, so the path, the border and the rule for the
 * logo are tested together, not just the encoder.
 */
import decodeQR from 'qr/decode.js';
import { expect, it } from 'vitest';
import { hasRoomForLogo, qrCode } from './qrCode';

/** Renders the path as the app does, at four pixels a module, with a grey square for the logo. */
function paint({ path, modules }: ReturnType<typeof qrCode>, hasLogo: boolean) {
  const edge = 760;
  const logo = 4 * 54;
  // Each dark module's subpath starts with its column and row, so the M commands alone tell which
  // modules are dark.
  const dark = new Set(Array.from(path.matchAll(/M(\d+) (\d+)/g), ([, x, y]) => `${x} ${y}`));
  const data = new Uint8ClampedArray(edge * edge * 4).fill(255);
  for (let y = 0; y < edge; y++) {
    for (let x = 0; x < edge; x++) {
      const isLogo = hasLogo && Math.max(Math.abs(x - edge / 2), Math.abs(y - edge / 2)) < logo / 2;
      const module = `${Math.floor((x * modules) / edge)} ${Math.floor((y * modules) / edge)}`;
      // Fills three of a pixel's four bytes, so its alpha stays 255.
      data.fill(isLogo ? 150 : dark.has(module) ? 0 : 255, (y * edge + x) * 4, (y * edge + x) * 4 + 3);
    }
  }
  return { width: edge, height: edge, data };
}

// The lengths lie on both sides of the level changes after 200 and 500 characters.
it.each([1, 42, 200, 201, 500, 501, 1200])('a text of %i characters can be scanned, with its logo', (length) => {
  const text = Array.from({ length }, (_, place) => ((place * 7) % 36).toString(36)).join('');
  expect(decodeQR(paint(qrCode(text), hasRoomForLogo(text)))).toBe(text);
});
