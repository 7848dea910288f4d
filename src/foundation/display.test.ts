/*
 * Pins the exact output of the display helpers, mostly at their edges: limits, empty input, zero
 * and missing values.
 */
import { expect, test } from 'vitest';
import {
  countDecimals,
  flagPicture,
  formatDateTime,
  getSmoothPath,
  hexToRgbaColor,
  logoUri,
  shortenText,
} from './display';

test('long texts keep both ends', () => {
  expect(shortenText('0123456789')).toBe('0123456789');
  // Ten characters still fit; the eleventh triggers the cut to five at each end.
  expect(shortenText('0123456789a')).toBe('01234...6789a');
  expect(shortenText('0123456789a', 2, 3)).toBe('01...89a');
  expect(shortenText('')).toBe('');
});

test("times are in the phone's time zone", () => {
  // `Date` takes local time here, so this passes in any time zone. Month 0 is January.
  expect(formatDateTime(new Date(2024, 0, 5, 9, 3).getTime())).toBe('2024-01-05, 9:03');
});

test('colours take an opacity, even 0', () => {
  const colours = [hexToRgbaColor('#FF8000', 0.5), hexToRgbaColor('#FF8000', 0), hexToRgbaColor('#FF8000')];
  expect(colours).toEqual(['rgba(255,128,0,0.5)', 'rgba(255,128,0,0)', 'rgb(255,128,0)']);
  // Without a colour the result is opaque black, and the opacity is dropped.
  expect(hexToRgbaColor(undefined, 0.5)).toBe('rgb(0,0,0)');
});

test('a chart line curves between its points', () => {
  expect(
    getSmoothPath([
      { x: 0, y: 10 },
      { x: 15, y: 20 },
    ]),
  ).toBe('M0,10 Q7.5,10 15,20');
  // Halves round away from zero, whereas `Math.round(-0.5)` would give -0.
  expect(getSmoothPath([{ x: 0.5, y: -0.5 }])).toBe('M1,-1');
  expect(getSmoothPath([])).toBe('');
});

test('counts decimals, and finds pictures', () => {
  // As a number, the last text would print as 1e-7, without a decimal point.
  expect(['0.125', '2', '0.', '0.0000001'].map(countDecimals)).toEqual([3, 0, 0, 7]);
  expect(logoUri('https://github.com/a.png')).toBe('https://github.com/a.png?raw=true');
  expect(flagPicture('GB')).toMatch(/\/w320\/gb\.png$/);
});
