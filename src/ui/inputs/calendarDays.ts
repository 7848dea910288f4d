/** The calendar's rules. A day is a text like "2026-12-23" in the phone's time zone, so days compare as texts. */
import { formatDate } from '#/foundation/display';
import type { LangText, TextKey } from '#/i18n/keys';

export interface Month {
  year: number;
  /** From 0. */
  month: number;
}

/** The selected days, or "" for none. */
export interface Days {
  start: string;
  end: string;
}

export interface DayCell {
  day: string;
  /** The day of the month. */
  number: number;
  isFaded: boolean;
  isToday: boolean;
  isStart: boolean;
  isEnd: boolean;
  /** Between start and end. */
  isInRange: boolean;
  isDisabled: boolean;
}

const monthNames = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
] as const satisfies TextKey[];

const shortMonthNames = [
  'Jan',
  'Feb',
  'Mar',
  'Apr',
  'May',
  'Jun',
  'Jul',
  'Aug',
  'Sept',
  'Oct',
  'Nov',
  'Dec',
] as const satisfies TextKey[];

export const weekDays = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'] as const satisfies TextKey[];

const dayOf = (date: Date): string => formatDate(date.getTime());

/** Returns the text if it is a valid day, else "". */
export function readDay(text: string | null | undefined): string {
  const [year = 0, month = 0, day = 0] = (text ?? '').split('-').map(Number);
  return text && dayOf(new Date(year, month - 1, day)) === text ? text : '';
}

export function monthOf(time: number): Month {
  const date = new Date(time);
  return { year: date.getFullYear(), month: date.getMonth() };
}

export function nextMonth({ year, month }: Month, step: 1 | -1): Month {
  return monthOf(new Date(year, month + step).getTime());
}

export const monthName = ({ year, month }: Month, langText: LangText): string =>
  `${langText[monthNames[month] ?? 'January']} ${year}`;

/** Six weeks that contain the month, starting on a Sunday. */
export function monthCells(
  { year, month }: Month,
  { start, end }: Days,
  { now, maxDay }: { now: number; maxDay: string },
): DayCell[] {
  const before = new Date(year, month).getDay();
  const today = formatDate(now);
  return Array.from({ length: 42 }, (_, place) => {
    const date = new Date(year, month, place - before + 1);
    const day = dayOf(date);
    return {
      day,
      number: date.getDate(),
      isFaded: date.getMonth() !== month,
      isToday: day === today,
      isStart: day === start,
      isEnd: day === end,
      isInRange: Boolean(start && end) && day > start && day < end,
      isDisabled: Boolean(maxDay) && day > maxDay,
    };
  });
}

/** The selection after a tap on a day. A range never ends before it starts. */
export function chooseDay({ start, end }: Days, day: string, isSingle: boolean): Days {
  if (isSingle) return { start: day, end: day };
  if (start && day >= start && (!end || day >= end)) return { start, end: day };
  const isEndKept = end >= day && !(start && day < start);
  return { start: day, end: isEndKept ? end : '' };
}

/** 5 Jan 2024, or 5 Jan 24. */
export function dayText(day: string, langText: LangText, isShort = false): string {
  const [year = '', month = '', number = ''] = day.split('-');
  const name = langText[shortMonthNames[Number(month) - 1] ?? 'Jan'];
  return `${Number(number)} ${name} ${isShort ? year.slice(-2) : year}`;
}

export const rangeText = ({ start, end }: Days, langText: LangText): string =>
  start && end ? `${dayText(start, langText, true)} - ${dayText(end, langText, true)}` : langText.select_date;
