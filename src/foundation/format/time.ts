/** Times in ms, and dates for display: in the phone's time zone, with English month names. */
type DateValue = number | string | Date | null | undefined;

const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

export const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** Makes a function that formats a date, by default the present. An invalid date gives an empty text. */
const written =
  (write: (date: Date) => string) =>
  (value?: DateValue): string => {
    const date = new Date(value || Date.now());
    return Number.isNaN(date.getTime()) ? '' : write(date);
  };

export const timeAdj = {
  now: (): number => Date.now(),
  ms: (value: number | string | Date): number => new Date(value).getTime(),
  oneMin: 60_000,
  oneHr: 3_600_000,
  oneDay: 86_400_000,
  /** 31.25 days, which subscriptions count as a month. */
  oneMon: 2_700_000_000,
  zero: (value?: number | null): string => (value ? twoDigits(value) : ''),
  /** 09:30 */
  time24: written((date) => `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`),
  /** 09:30 pm */
  time12: written(
    (date) =>
      `${twoDigits(date.getHours() % 12 || 12)}:${twoDigits(date.getMinutes())} ${date.getHours() < 12 ? 'am' : 'pm'}`,
  ),
  /** 05 Jan 2024 */
  dayNamedMonth: written((date) => `${twoDigits(date.getDate())} ${months[date.getMonth()]} ${date.getFullYear()}`),
  /** Jan 5 */
  monthDay: written((date) => `${months[date.getMonth()]} ${date.getDate()}`),
  /** Jan 5, 2024 */
  monthDayYear: written((date) => `${months[date.getMonth()]} ${date.getDate()}, ${date.getFullYear()}`),
  /** 05-01-2024 */
  dayMonthYear: written(
    (date) => `${twoDigits(date.getDate())}-${twoDigits(date.getMonth() + 1)}-${date.getFullYear()}`,
  ),
};
