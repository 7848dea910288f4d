/*
 * Serves round exchange logos: the name in the path picks a ground colour and a white sign, and
 * one SVG template joins them into the picture.
 */
import type { Handler } from '../../httpServer.ts';
import { drawing, missing } from '../pictures.ts';

/** Logos of made-up exchanges, on a canvas of 24 × 24. */
const marks: Readonly<Record<string, [ground: string, sign: string]>> = {
  rivolane: ['#2c6e91', '<path d="M5 14c3.5-8 5.5-2 7 0s4 4 7-4"/>'],
  kitebrook: ['#7b4f9f', '<path d="M12 6l4 6-4 6-4-6z" fill="#fff"/>'],
  tallowick: ['#5c6b3a', '<circle cx="12" cy="12" r="4"/>'],
  letsexchange: ['#c8693c', '<path d="M8 16V8l8 8V8"/>'],
};

/** "/rivolane.png" */
export const exchangeMarks: Handler = (_request, path) => {
  // "/letsexchange.png" gives "letsexchange". A path of another form, such as "/a/b.png", captures
  // no name and ends in the missing picture.
  const mark = marks[/^\/(\w+)\.png$/.exec(path)?.[1] ?? ''];
  if (!mark) return missing();
  const [ground, sign] = mark;
  return drawing(
    `<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64" viewBox="0 0 24 24"><circle cx="12" cy="12" r="12" fill="${ground}"/><g fill="none" stroke="#fff" stroke-width="2" stroke-linecap="round" stroke-linejoin="round">${sign}</g></svg>`,
  );
};
