/*
 * Checks the calendar's rules on plain values, without rendering a calendar. Taps are replayed
 * through chooseDay one after another, and month grids are checked by cell position and by their
 * marks. Days are texts throughout, just as the rules compare them.
 */
import { expect, test } from 'vitest';
import { en } from '#/i18n/en';
import { chooseDay, monthCells, nextMonth, rangeText, readDay, type Days } from './calendarDays';

const none: Days = { start: '', end: '' };
/**
 * The padding matters because days compare as texts: without it, "2026-12-5" would come after
 * "2026-12-10".
 */
const december = (day: number) => `2026-12-${String(day).padStart(2, '0')}`;
/**
 * Date counts months from 0, so 11 is December. The empty maxDay disables no day.
 */
const surroundings = { now: new Date(2026, 11, 23, 12).getTime(), maxDay: '' };

// After 10 and 15, a tap on 12 moves the start and keeps the end. A tap on 5 lies before the
// start, so a new range begins without an end, and a second tap on 5 closes it as a range of one
// day.
test.each([
  { taps: [10, 15], expected: [10, 15] },
  { taps: [10, 15, 20], expected: [10, 20] },
  { taps: [10, 15, 12], expected: [12, 15] },
  { taps: [10, 15, 12, 5], expected: [5] },
  { taps: [10, 15, 12, 5, 5], expected: [5, 5] },
])('taps on $taps select $expected', ({ taps, expected: [start = 0, end] }) => {
  const days = taps.reduce((chosen, day) => chooseDay(chosen, december(day), false), none);
  expect(days).toEqual({ start: december(start), end: end ? december(end) : '' });
});

// With only an end of 15 left, 12 becomes the start and keeps it, while 20 would lie after it and
// so drops it.
test("a range whose start was cleared can't start after its end", () => {
  const cleared = { start: '', end: december(15) };
  expect(chooseDay(cleared, december(12), false)).toEqual({ start: december(12), end: december(15) });
  expect(chooseDay(cleared, december(20), false)).toEqual({ start: december(20), end: '' });
});

test('a single date is both start and end', () => {
  const days = chooseDay({ start: december(20), end: december(20) }, december(3), true);
  expect(days).toEqual({ start: december(3), end: december(3) });
  expect(rangeText(days, en)).toBe('3 Dec 26 - 3 Dec 26');
  expect(rangeText({ ...days, start: '' }, en)).toBe('Select Date');
});

// February 2024 starts on a Thursday, so 4 cells come before it, and its 29 days leave 42 - 33 = 9
// after it.
test.each([
  { month: [2024, 1], first: '2024-01-28', faded: 4 + 9, after: '2024-03-01' },
  // This month starts on a Sunday.
  { month: [2026, 1], first: '2026-02-01', faded: 14, after: '2026-03-01' },
  { month: [2026, 0], first: '2025-12-28', faded: 4 + 7, after: '2026-02-01' },
] as const)('six weeks from $first', ({ month: [year, month], first, faded, after }) => {
  const cells = monthCells({ year, month }, none, surroundings);
  expect(cells).toHaveLength(42);
  expect(cells[0]?.day).toBe(first);
  expect(cells.filter(({ isFaded }) => isFaded)).toHaveLength(faded);
  const last = cells.findLastIndex(({ isFaded }) => !isFaded);
  expect(cells[last + 1]).toMatchObject({ day: after, number: 1 });
});

test('marks today, the range, and days that are too late', () => {
  const days = { start: december(10), end: december(13) };
  const cells = monthCells({ year: 2026, month: 11 }, days, { ...surroundings, maxDay: december(23) });
  const marked = (mark: 'isToday' | 'isStart' | 'isEnd' | 'isInRange' | 'isDisabled') =>
    cells.filter((cell) => cell[mark]).map(({ number }) => number);
  expect(marked('isToday')).toEqual([23]);
  expect([marked('isStart'), marked('isInRange'), marked('isEnd')]).toEqual([[10], [11, 12], [13]]);
  // The last allowed day itself stays enabled. December 2026 fills cells 3 to 33, so the grid ends
  // with 1 to 9 January, which are too late as well.
  expect(marked('isDisabled')).toEqual([24, 25, 26, 27, 28, 29, 30, 31, 1, 2, 3, 4, 5, 6, 7, 8, 9]);
});

test('the year changes with the months', () => {
  expect(nextMonth({ year: 2026, month: 11 }, 1)).toEqual({ year: 2027, month: 0 });
  expect(nextMonth({ year: 2026, month: 0 }, -1)).toEqual({ year: 2025, month: 11 });
});

// Date rolls 30 February over to 2 March, so the text no longer matches its own date and is
// refused.
test.each([
  ['2026-12-23', '2026-12-23'],
  ['2026-02-30', ''],
  ['soon', ''],
  ['', ''],
  [undefined, ''],
])('%j is the day %j', (text, day) => {
  expect(readDay(text)).toBe(day);
});
