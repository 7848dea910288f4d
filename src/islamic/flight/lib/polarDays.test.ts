/*
 * Checks `withSunriseNear` against adhan's own search: prayer times from the day it returns must
 * equal, to the millisecond, those from the original day.
 */
import { CalculationMethod, Coordinates, PolarCircleResolution, PrayerTimes } from 'adhan';
import { expect, test } from 'vitest';
import { withSunriseNear } from './polarDays';

const parameters = CalculationMethod.MoonsightingCommittee();
parameters.polarCircleResolution = PolarCircleResolution.AqrabYaum;

const timesOn = (date: Date, latitude: number): number[] => {
  const { fajr, sunrise, dhuhr, asr, maghrib, isha } = new PrayerTimes(new Coordinates(latitude, 20), date, parameters);
  return [fajr, sunrise, dhuhr, asr, maghrib, isha].map((time) => time.getTime());
};

test.each([40, 67, 78, 89, -68, -85])('finds the same day as the library at latitude %s', (latitude) => {
  // 45 days, 8 apart, run from 1 January to 19 December 2026, so polar night and midnight sun both
  // occur.
  const days = Array.from({ length: 45 }, (_, index) => new Date(2026, 0, 1 + index * 8, 12));
  const quick = days.map((day) => timesOn(withSunriseNear(day, latitude), latitude));
  expect(quick).toEqual(days.map((day) => timesOn(day, latitude)));
});
