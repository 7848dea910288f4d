/*
 * Checks `zoomBy` with one and two fingers, including the limits of scale and position.
 */
import { expect, test } from 'vitest';
import { unzoomed, zoomBy, type Touch } from './zoom';

/**
 * At scale 2 the picture can move (2 - 1) * 400 / 2 = 200 sideways and 100 up or down.
 */
const frame = { width: 400, height: 200 };
const fingers = (...places: [number, number][]): Touch[] => places.map(([pageX, pageY]) => ({ pageX, pageY }));
/**
 * 100 apart with the centre at x = 150. Spreading to 900 would give scale 9, capped at 4, while
 * the centre moves by 450 - 150 = 300.
 */
const apart = fingers([100, 100], [200, 100]);

test.each([
  ['spread', unzoomed, apart, fingers([50, 100], [250, 100]), { scale: 2, x: 0, y: 0 }],
  ['spread very far', unzoomed, apart, fingers([0, 100], [900, 100]), { scale: 4, x: 300, y: 0 }],
  ['pinched', unzoomed, apart, fingers([140, 100], [160, 100]), { scale: 1, x: 0, y: 0 }],
  ['one, moved', { scale: 2, x: 10, y: 0 }, fingers([0, 0]), fingers([30, -40]), { scale: 2, x: 40, y: -40 }],
  ['one, moved too far', { scale: 2, x: 0, y: 0 }, fingers([0, 0]), fingers([999, 999]), { scale: 2, x: 200, y: 100 }],
  ['one, on the whole picture', unzoomed, fingers([0, 0]), fingers([30, 40]), unzoomed],
])('fingers %s', (_, start, from, to, zoom) => expect(zoomBy(start, from, to, frame)).toEqual(zoom));
