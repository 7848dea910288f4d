/*
 * Checks the size and centres of a circular menu's options on a half circle and on a crowded full
 * one.
 */
import { expect, it } from 'vitest';
import { circlePlaces } from './circle';

const rounded = ({ x, y }: { x: number; y: number }) => [Math.round(x), Math.round(y)];

// Each option gets a quarter turn. The first angle is -225°, so x is 48 - 34 = 14 and y is 48 + 34
// = 82, which is lower on the screen.
it('spreads two options over the left half, with the lower one first', () => {
  const { size, centres } = circlePlaces({ count: 2, radius: 48, ratioAllowed: 0.5, direction: 'left' });
  expect(size).toBe(36);
  expect(centres.map(rounded)).toEqual([
    [14, 82],
    [14, 14],
  ]);
});

it("shrinks many options, so that they don't touch", () => {
  const { size, centres } = circlePlaces({ count: 12, radius: 48 });
  expect(size).toBeCloseTo((2 * Math.PI * 48) / 12 - 4);
  const [first, second] = centres;
  if (!first || !second) throw new Error('No options');
  expect(Math.hypot(first.x - second.x, first.y - second.y)).toBeGreaterThan(size);
});
