import { expect, it } from 'vitest';
import { BlockHeights, drawnAtOnce } from './blockHeights';

it('finds the blocks in a space, whether they are measured or not', () => {
  const heights = new BlockHeights(50);
  expect(heights.touching(0, 200, 100)).toEqual({ from: 0, to: 4 });
  expect(heights.touching(125, 200, 100)).toEqual({ from: 2, to: 4 });
  expect(heights.touching(-400, -100, 100)).toEqual({ from: 0, to: 0 });
  expect(heights.touching(10_000, 10_400, 100)).toEqual({ from: 100, to: 100 });

  heights.set(0, 30);
  heights.set(1, 70);
  heights.set(1, 90);
  // The others count as 60 now.
  expect(heights.between(0, 3)).toBe(180);
  expect(heights.touching(30, 121, 100)).toEqual({ from: 1, to: 3 });
});

it.each([
  ['a small step keeps what is drawn', { from: 4, to: 16 }, { from: 4, to: 16 }],
  ['what has left the space around goes', { from: 0, to: 12 }, { from: 3, to: 12 }],
  ['a long way draws only what is in view', { from: 40, to: 52 }, { from: 8, to: 12 }],
])('%s', (_what, drawn, expected) => {
  expect(drawnAtOnce(drawn, { from: 8, to: 12 }, { from: 3, to: 17 })).toEqual(expected);
});
