/*
 * Checks the written formats of `timeAdj` and what it does without a date or with an invalid one.
 * The dates are built from local parts, so the expected texts hold in whatever time zone the tests
 * run.
 */
import { expect, test } from 'vitest';
import { timeAdj } from './time';

const { time24, time12, monthDay, monthDayYear, dayMonthYear, dayNamedMonth } = timeAdj;

test("dates are written in the phone's time zone, whatever their type", () => {
  const date = new Date(2024, 0, 5, 9, 3);
  for (const value of [date, date.getTime(), date.toISOString()]) {
    expect([time24, time12, monthDay, monthDayYear, dayMonthYear, dayNamedMonth].map((write) => write(value))).toEqual([
      '09:03',
      '09:03 am',
      'Jan 5',
      'Jan 5, 2024',
      '05-01-2024',
      '05 Jan 2024',
    ]);
  }
  expect(time24(new Date(2024, 0, 5, 0, 0))).toBe('00:00');
  // Hours 0 and 12 both leave 0 after `% 12`, which becomes 12, while 23 leaves 11.
  expect([0, 12, 23].map((hour) => time12(new Date(2024, 0, 5, hour, 5)))).toEqual([
    '12:05 am',
    '12:05 pm',
    '11:05 pm',
  ]);
});

test('without a date it is now, and an invalid date gives an empty text', () => {
  // The clock is read before and after, so the test also passes if midnight falls between the
  // calls.
  const [before, written, after] = [monthDayYear(Date.now()), monthDayYear(), monthDayYear(Date.now())];
  expect([before, after]).toContain(written);
  expect(monthDayYear('soon')).toBe('');
  expect(timeAdj.ms('soon')).toBeNaN();
  expect([timeAdj.zero(5), timeAdj.zero(12), timeAdj.zero(0)]).toEqual(['05', '12', '']);
});
