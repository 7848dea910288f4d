/*
 * Checks both limits for the default divisor: beyond 400 / 4 = 100 is a swipe, below 10 a tap.
 */
import { expect, it } from 'vitest';
import { swipeSideways } from './swipeSideways';

it.each([
  [101, 'right'],
  [-101, 'left'],
  [100, undefined],
  [-100, undefined],
  [10, undefined],
  [9, 'press'],
  [-9, 'press'],
])('moving by %i in a window of 400 is %s', (travel, meant) => {
  expect(swipeSideways({ travel, windowWidth: 400 })).toBe(meant);
});
