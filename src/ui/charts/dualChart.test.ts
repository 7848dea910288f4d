/*
 * Checks the chart's layout, the mapping from a touch to a value, the smoothed path and the times
 * of values.
 */
import { expect, it } from 'vitest';
import { layOut, smoothLine, timeOf, valueAt } from './dualChart';

/**
 * The four values lie at x = 0, 100, 200 and 300.
 */
const chart = { values: [10, 30, 0, 20], width: 300, height: 60, disableCrossHair: false };

it('the colours meet at the first value, until another one is touched', () => {
  const untouched = layOut({ ...chart, touched: undefined });
  expect(untouched).toMatchObject({ shownValue: 10, isBoxAtStart: false, crossed: undefined });
  expect(untouched.level).toBe(untouched.points[0]?.y);
  // The first value, a value of 0, and a missing one.
  for (const touched of [0, 2, 9]) expect(layOut({ ...chart, touched })).toEqual(untouched);

  const touched = layOut({ ...chart, touched: 3 });
  expect(touched).toMatchObject({ shownValue: 20, isBoxAtStart: true, crossed: { index: 3, x: 300 } });
  expect(touched.level).toBe(touched.points[3]?.y);
  // Without the crosshair the box still shows the touched value, but the colours keep meeting at
  // the first one.
  const quiet = layOut({ ...chart, touched: 3, disableCrossHair: true });
  expect(quiet).toMatchObject({ shownValue: 20, level: untouched.level, crossed: undefined });
});

// Values are 100 apart, so the selection switches at 50. Positions outside the chart are clamped
// to its ends.
it.each([
  [0, 0],
  [49, 0],
  [51, 1],
  [300, 3],
  [305, 3],
  [-4, 0],
])('a touch at %i of 300 selects value %i of four', (x, index) => expect(valueAt(x, 300, 4)).toBe(index));

it('draws a line through all points that never overshoots', () => {
  const line = smoothLine([
    { x: 0, y: 0 },
    { x: 3, y: 3 },
    { x: 6, y: 9 },
    { x: 9, y: 0 },
  ]);
  // The slopes around the second point are 1 and 2. Their harmonic mean, 1.33, gives the control
  // heights 3 - 1.33 and 3 + 1.33.
  expect(line).toBe('M0,0 C1,0 2,1.67 3,3 C4,4.33 5,9 6,9 C7,9 8,0 9,0');
});

it('returns the time of a value', () => {
  expect([0, 1, 3].map((index) => timeOf(index, 4, 1000, 4000))).toEqual([1000, 2000, 4000]);
  expect(timeOf(0, 1, 1000, 4000)).toBe(1000);
  expect(layOut({ ...chart, values: [7], touched: undefined })).toMatchObject({ points: [], shownValue: 7 });
});
