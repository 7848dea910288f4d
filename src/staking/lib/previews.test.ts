/*
 * Checks the previews shown before a lock is made, extended or topped up, with amounts that can be
 * followed by hand.
 */
import { expect, test } from 'vitest';
import { extendPreview, roundedMax, stakePreview, toppedUpWeight, withoutLock } from './previews';

const tiers = { goldAmount: '10000', goldTime: 52, silverAmount: '1000', silverTime: 26 };

test('a new lock counts at once if it is Monday on the phone, and from next week on otherwise', () => {
  // Built from local date parts, since the preview asks for the weekday in the phone's zone. Noon
  // keeps the next day a Tuesday even if the clocks change.
  const monday = new Date(2025, 0, 13, 12).getTime();
  const params = {
    kovaTokenBalance: '750',
    tiers,
    currentWeek: 20,
    totalWeight: '900',
    weeklyTotalWeight: '855',
    depositAmount: '100',
  };
  const preview = (day: number, others = {}) =>
    stakePreview('100', '52', { ...params, ...others }, monday + day * 86_400_000);
  // The weight is 100 * 0.45 = 45, and 45 / 900 * 100 * 52 = 260 on a stake of 100.
  expect(preview(0)).toMatchObject({ coefficient: 0.45, vROI: '260.000', tier: 'BRONZE' });
  // On Tuesday the lock's own weight is added to the weekly total: 855 + 45 = 900 again.
  expect(preview(1).vROI).toBe('260.000');
  // In week 0 the current total is used instead: 1755 + 45 = 1800 halves the return.
  expect(preview(1, { currentWeek: 0, totalWeight: '1755' }).vROI).toBe('130.000');
  expect(stakePreview('', '13', {}).vROI).toBe(0);
});

test('extending a lock, up to 104 weeks from now', () => {
  const params = {
    userData: { unlockableAmount: 1000, startWeek: 10, endWeek: 30 },
    userWeight: '450',
    contractStartTime: 0,
    currentWeek: 20,
    totalWeight: '1000',
    depositAmount: '100',
    tiers,
  };
  // 30 - 20 = 10 weeks are left. The tier counts the whole lock, 13 + 30 - 10 = 33 weeks.
  expect(extendPreview('13', params)).toMatchObject({ left: 10, weight: 550, tier: 'SILVER', isTooLong: false });
  expect(extendPreview('104', params).isTooLong).toBe(true);
  const long = { ...params, userData: { ...params.userData, endWeek: 111 } };
  // 91 + 13 is exactly 104: allowed, but without extra weight.
  expect(extendPreview('13', long)).toMatchObject({ left: 91, weight: 450, isTooLong: false });
});

test('topping up a lock, and the amount for Max', () => {
  expect(toppedUpWeight('10', '45', { unlockableAmount: 100, startWeek: 0, endWeek: 1 })).toBe(49.5);
  // Without a lock the coefficient is 0 rather than 0 / 0.
  expect(toppedUpWeight('', '0', withoutLock.userData)).toBe(0);
  // Above 1000 only whole coins remain, otherwise three significant digits. Rounding down keeps
  // the amount within the balance.
  expect(['1234.567', '12.3456', '0.00000012345', '999.999999999999999999'].map(roundedMax)).toEqual([
    '1234',
    '12.3',
    '0.000000123',
    '999',
  ]);
});
