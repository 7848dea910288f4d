/*
 * Checks the dial's arc and needle paths at both ends and the middle of the scale.
 */
import { expect, test } from 'vitest';
import { angleOf, drawArc, needle } from './dialShapes';

/**
 * Rounds only numbers with decimals, including tiny exponents such as 6e-15, which trigonometry
 * leaves where 0 is meant.
 */
const rounded = (path: string) =>
  path.replaceAll(/-?\d+\.\d+(e-\d+)?/g, (number) => String(Math.round(Number(number))));

test.each([
  // The left end, the top, the right end.
  [0, 'M 32 172 A 140 140 0 0 0 32 172', 'M172,188 L0,172 L172,156 Z'],
  [50, 'M 172 32 A 140 140 0 0 0 32 172', 'M156,172 L172,0 L188,172 Z'],
  [100, 'M 312 172 A 140 140 0 0 0 32 172', 'M172,156 L344,172 L172,188 Z'],
])('%i percent', (percent, arc, hand) => {
  expect(rounded(drawArc(172, 172, 140, -90, angleOf(percent)))).toBe(arc);
  expect(rounded(needle(172, 172, 172, 16, angleOf(percent)))).toBe(hand);
});
