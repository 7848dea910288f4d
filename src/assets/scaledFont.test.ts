/*
 * Runs scaledFont over lists of nominal sizes for three screens and compares the rounded results
 * in order.
 */
import { expect, test } from 'vitest';
import { scaledFont } from './scaledFont';

/**
 * Leaves 720 - 24 = 696 points, so 22 becomes 22.52 and rounds to 23, while 20 becomes 20.47 and
 * stays 20.
 */
const portrait = { width: 360, height: 720, statusBar: 24 };

test.each([
  [
    'on a longer phone only the five largest sizes grow',
    portrait,
    [32, 28, 26, 24, 22, 20, 8],
    [33, 29, 27, 25, 23, 20, 8],
  ],
  ['a height of 680 points changes nothing', { width: 400, height: 700, statusBar: 20 }, [32, 8], [32, 8]],
  ['in landscape the width counts, including the status bar', { width: 720, height: 360, statusBar: 24 }, [32], [34]],
])('%s', (_, screen, nominal, sizes) => {
  expect(nominal.map((size) => scaledFont(size, screen))).toEqual(sizes);
});
