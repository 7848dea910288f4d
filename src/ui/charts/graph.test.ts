/*
 * Checks how a series is scaled to a box and how its limits are found.
 */
import { describe, expect, it } from 'vitest';
import { GraphLimits, GraphPoints } from './graph';

/**
 * The gaps leave 40 of the height, so 1 to 3 run from y = 45 up to 5.
 */
const box = { width: 100, height: 50, gapVertical: 5 };
const line = [
  { x: 0, y: 45 },
  { x: 50, y: 25 },
  { x: 100, y: 5 },
];
/**
 * Both ways of closing end at 50 here, because the first value is also the lowest: 45 plus the gap
 * of 5.
 */
const ends = (y: number) => [{ x: 0, y }, ...line, { x: 100, y }];

describe('points', () => {
  it.each([
    ['a rising line', { data: [1, 2, 3] }, line],
    ['closed to the bottom', { data: [1, 2, 3], close: true }, ends(50)],
    ['closed to its first value', { data: [1, 2, 3], close: true, bottom: true }, ends(50)],
    [
      'half as steep with wider limits',
      { data: [1, 2, 3], min: 1, max: 5 },
      [line[0], { x: 50, y: 35 }, { x: 100, y: 25 }],
    ],
    ['a single limit is ignored', { data: [1, 2, 3], min: -100 }, line],
    [
      'flat',
      { data: [7, 7], min: undefined },
      [
        { x: 0, y: 45 },
        { x: 100, y: 45 },
      ],
    ],
    ['too short', { data: [7] }, []],
  ])('%s', (_, series, points) => {
    expect(GraphPoints({ ...box, ...series })).toEqual(points);
  });
});

it('limits are widened to fit a second series', () => {
  expect(GraphLimits({ data: [3, 1.23456789, 2] })).toEqual({ min: 1.23457, max: 3 });
  // The given minimum widens the range, while the given maximum of 2.5 gives way to the 3 in the
  // data.
  expect(GraphLimits({ data: [3, 2], min: 1, max: 2.5 })).toEqual({ min: 1, max: 3 });
  expect(GraphLimits({})).toEqual({ min: 0, max: 0 });
});
