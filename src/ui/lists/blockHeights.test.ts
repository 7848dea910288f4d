/*
 * Checks the arithmetic behind the virtualised list without rendering: which blocks lie in a range
 * of heights, and in which order blocks are added around the view. Spans exclude their last block
 * throughout.
 */
import { describe, expect, it } from 'vitest';
import { BlockHeights, oneBlockMore, type Span } from './blockHeights';

it('finds the blocks in a range of heights, whether they are measured or not', () => {
  const heights = new BlockHeights(50);
  expect(heights.touching(0, 200, 100)).toEqual({ from: 0, to: 4 });
  // At 50 each, block 2 reaches from 100 to 150 and so contains 125.
  expect(heights.touching(125, 200, 100)).toEqual({ from: 2, to: 4 });
  expect(heights.touching(-400, -100, 100)).toEqual({ from: 0, to: 0 });
  // 100 blocks end at 5000, so a range beyond them gives an empty span at the end.
  expect(heights.touching(10_000, 10_400, 100)).toEqual({ from: 100, to: 100 });

  heights.set(0, 30);
  heights.set(1, 70);
  // Replaces the 70 instead of adding to it: (30 + 90) / 2 = 60 is the new average.
  heights.set(1, 90);
  // The others count as 60 now.
  expect(heights.between(0, 3)).toBe(180);
  // Block 0 ends exactly at 30 and is left out. Block 1 ends at 120, so 121 just reaches into
  // block 2.
  expect(heights.touching(30, 121, 100)).toEqual({ from: 1, to: 3 });
});

describe('the order in which the rows around the view are rendered', () => {
  // Repeats the step until the same object comes back. An equal copy instead would make this
  // recursion endless.
  const way = (drawn: Span, inView: Span, around: Span): string[] => {
    const next = oneBlockMore(drawn, inView, around);
    return next === drawn ? [] : [`${next.from}-${next.to}`, ...way(next, inView, around)];
  };

  it.each([
    ['nothing left to do', { from: 6, to: 18 }, ''],
    ['a step down: blocks out of range are removed', { from: 4, to: 16 }, '6-17 6-18'],
    ['a step up', { from: 8, to: 20 }, '7-18 6-18'],
    ['a longer way: rows in view come first', { from: 2, to: 12 }, '6-13 6-14 6-15 6-16 6-17 6-18'],
    [
      'far away: starts at the middle of the view',
      { from: 40, to: 52 },
      '12-13 11-13 11-14 10-14 10-15 9-15 9-16 8-16 8-17 7-17 7-18 6-18',
    ],
  ])('%s', (_what, drawn, expected) => {
    expect(way(drawn, { from: 10, to: 14 }, { from: 6, to: 18 }).join(' ')).toBe(expected);
  });

  it("ends if the list isn't in view", () => {
    const nothing = { from: 0, to: 0 };
    expect(way({ from: 0, to: 8 }, nothing, { from: 0, to: 3 })).toEqual(['0-3']);
    expect(way({ from: 0, to: 8 }, nothing, nothing)).toEqual(['0-0']);
    // With nothing drawn it starts at the middle, floor(3 / 2) = 1, and grows downwards first
    // because more is missing there.
    expect(way(nothing, nothing, { from: 0, to: 3 })).toEqual(['1-2', '1-3', '0-3']);
  });
});
