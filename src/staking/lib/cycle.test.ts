/*
 * Pins the staking week to UTC by running the same instants under two phone time zones, then
 * checks the lock dates and the countdown texts. Times are passed in explicitly, so the real clock
 * plays no part.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import {
  currentPhase,
  formateTime,
  getExpirationDate,
  getStartLock,
  lockPeriodEnd,
  lockPeriodLeft,
  vestingPeriodEnd,
  vestingPeriodLeft,
  votingPeriodEnd,
  votingPeriodLeft,
} from './cycle';

const at = (time: string) => Date.parse(`${time}Z`);

// The zones lie on either side of UTC: at Monday 00:00 UTC it is still Sunday in Los Angeles, so a
// local weekday getter would fail here.
describe.each(['Pacific/Auckland', 'America/Los_Angeles'])('on a phone in %s', (zone) => {
  const home = process.env.TZ;
  beforeEach(() => void (process.env.TZ = zone));
  afterEach(() => {
    // Assigning undefined to an environment variable would store the text "undefined", so an unset
    // zone has to be deleted.
    if (home === undefined) delete process.env.TZ;
    else process.env.TZ = home;
  });

  test.each([
    // A week across the end of a year: 2024-12-30 was a Monday.
    ['2024-12-30T00:00:00', 100, 100, 100, 'locking', '1d'],
    ['2024-12-30T12:30:00', 50, 100, 100, 'locking', '11h 30m'],
    ['2024-12-30T23:59:59', 4.17, 100, 100, 'locking', '1m'],
    ['2024-12-31T00:00:00', 0, 75, 100, 'vesting', '3d'],
    ['2025-01-02T23:59:59', 0, 0, 100, 'vesting', '1m'],
    ['2025-01-03T00:00:00', 0, 0, 100, 'voting', '3d'],
    ['2025-01-04T00:00:00', 0, 0, 66.67, 'voting', '2d'],
    ['2025-01-05T00:00:00', 0, 0, 33.33, 'voting', '1d'],
    ['2025-01-05T09:40:20', 0, 0, 19.9, 'voting', '14h 20m'],
  ])('%s', (time, locking, vesting, voting, phase, countdown) => {
    // Locking counts whole hours, so 12:30 leaves 50 percent. Voting counts seconds: at 09:40:20
    // on Sunday 51,580 of 259,200 are left, or 19.9 percent, while the countdown starts from 09:40
    // and says 14h 20m.
    const now = at(time);
    expect(lockPeriodLeft(now)).toBeCloseTo(locking, 2);
    expect(vestingPeriodLeft(now)).toBeCloseTo(vesting, 2);
    expect(votingPeriodLeft(now)).toBeCloseTo(voting, 2);
    expect(currentPhase(now)).toEqual({ phase, countdown });
  });

  test('start and end of a lock, for lockers started on different weekdays', () => {
    const days = (from: string, to: number) => (to - at(from)) / 86_400_000;
    const start = (time: string) => at(time) / 1000;
    const [monday, wednesday, sunday] = ['2024-01-01T06:00:00', '2024-01-03T06:00:00', '2024-01-07T06:00:00'] as const;
    expect(days(monday, getExpirationDate(start(monday), 10))).toBe(70);
    // The first Monday is two days before this start. The lock starts after 70 - 2 = 68 days, and
    // its end moves one week on, to 75.
    expect(days(wednesday, getExpirationDate(start(wednesday), 10))).toBe(75);
    expect(days(sunday, getExpirationDate(start(sunday), 10))).toBe(78);
    expect([monday, wednesday, sunday].map((time) => days(time, getStartLock(start(time), 10)))).toEqual([70, 68, 71]);
  });
});

test('countdowns', () => {
  // A span without seconds gets one more space at its end, hence the double space after "1d".
  // Fractions of a second are dropped.
  expect([3661, 86_400, 0, 29_030_400 + 2_419_200 + 604_800 + 1.5].map(formateTime)).toEqual([
    '1h 1m 1s ',
    '1d  ',
    ' ',
    '1y 1M 1w 1s ',
  ]);
  const noon = at('2024-12-30T12:30:00');
  expect([lockPeriodEnd(noon), votingPeriodEnd(noon), vestingPeriodEnd(noon)]).toEqual([
    '11h 30m  ',
    0,
    '3d 11h 30m  ',
  ]);
  expect(vestingPeriodEnd(at('2025-01-03T00:00:00'))).toBe(0);
});
