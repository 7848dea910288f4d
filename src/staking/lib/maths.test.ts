/*
 * Checks the forecast formulas with round numbers, mostly at the edges where a step or a fallback
 * sets in.
 */
import { expect, test } from 'vitest';
import {
  depositWeek,
  get_vKOVA,
  getNew_vKOVA,
  getNewCoef,
  getTimeCoeffient,
  getVROI,
  plannedTier,
  weeklyRewards,
} from './maths';

test('voting weight of a lock', () => {
  // A duration takes the coefficient of the longest step it reaches; below 13 weeks the first one
  // applies.
  expect([1, 13, 25, '26', 51, 52, 103, 104, 200].map(getNewCoef)).toEqual([
    0.1, 0.1, 0.1, 0.21, 0.21, 0.45, 0.45, 1, 1,
  ]);
  expect(get_vKOVA(100, getNewCoef(52))).toBe(45);
  expect(getNew_vKOVA('13', 10, 45, 100, 0.1)).toBe(55);
  // 13 + 90 = 103 weeks still adds 100 * 0.1 to 45. One week more reaches 104 and leaves the
  // weight at 45.
  expect(getNew_vKOVA('13', 90, 45, 100, 0.1)).toBe(55);
  expect(getNew_vKOVA('13', 91, 45, 100, 0.1)).toBe(45);
  expect(45 + get_vKOVA(10, getTimeCoeffient(45, 100))).toBe(49.5);
});

test('earnings of a lock', () => {
  // 10 / 100 of a deposit of 100 over 52 weeks is 520, as much as the stake.
  expect(getVROI(10, 100, 520, 100)).toBe('100.000');
  // A total of 0 is replaced by 1, which avoids a division by zero.
  expect(getVROI(10, 0, 520, 1)).toBe('100.000');
  expect([getVROI(10, 100, 0, 100), getVROI(Number.NaN, 100, 1, 100)]).toEqual([0, 0]);
  // (1000 + 200) * 10 / 100 = 120.
  expect(weeklyRewards(1000, 100, 10, 200)).toBe(120);
  expect([depositWeek(20, 5), depositWeek(20, 4), depositWeek(3, 4)]).toEqual([15, 16, 0]);
});

test('tiers need both the amount and the time', () => {
  const tiers = { goldAmount: '1000', goldTime: 52, silverAmount: '100', silverTime: 26 };
  const plans: [number, number][] = [
    [1000, 52],
    [1000, 51],
    [999, 104],
    [1000, 13],
    [99, 104],
  ];
  expect(plans.map(([amount, time]) => plannedTier(amount, time, tiers))).toEqual([
    'GOLD',
    'SILVER',
    'SILVER',
    'BRONZE',
    'BRONZE',
  ]);
  expect(plannedTier(1000, 104, undefined)).toBe('BRONZE');
});
