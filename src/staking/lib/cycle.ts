/**
 * The staking week, in UTC whatever the phone's time zone: locking on Monday, vesting until Thursday, voting from
 * Friday to Sunday.
 */

/** Seconds */
export const day = 86_400;
export const week = 7 * day;
export const month = 4 * week;
export const year = 12 * month;

const seconds = (now: number): number => now / 1000;
const midnight = (now: number): number => Math.floor(seconds(now) / day) * day;
const weekday = (now: number): number => new Date(now).getUTCDay();
/** 0 on Monday, 6 on Sunday. */
const sinceMonday = (now: number): number => (weekday(now) + 6) % 7;

/** Seconds from now until a day of this week: 0 is Monday, 7 is next Monday. */
const until = (dayOfWeek: number, now: number): number =>
  midnight(now) + (dayOfWeek - sinceMonday(now)) * day - seconds(now);

const friday = 4;
const nextMonday = 7;

/** Time left in each phase, in percent. */
export const lockPeriodLeft = (now = Date.now()): number =>
  sinceMonday(now) === 0 ? 100 - (new Date(now).getUTCHours() / 24) * 100 : 0;

export function vestingPeriodLeft(now = Date.now()): number {
  if (sinceMonday(now) === 0) return 100;
  return sinceMonday(now) < friday ? (100 * until(friday, now)) / (4 * day) : 0;
}

export const votingPeriodLeft = (now = Date.now()): number =>
  sinceMonday(now) < friday ? 100 : (100 * until(nextMonday, now)) / (3 * day);

/** Time left in each phase, as text. */
export const lockPeriodEnd = (now = Date.now()): string => formateTime(midnight(now) + day - seconds(now));
export const vestingPeriodEnd = (now = Date.now()): string | 0 =>
  sinceMonday(now) < friday ? formateTime(until(friday, now)) : 0;
export const votingPeriodEnd = (now = Date.now()): string | 0 =>
  sinceMonday(now) < friday ? 0 : formateTime(until(nextMonday, now));

/** "1d 2h 3m 4s ", without the parts that are 0. */
export function formateTime(span: number): string {
  const parts: [count: number, unit: string][] = [
    [span / year, 'y'],
    [(span % year) / month, 'M'],
    [(span % month) / week, 'w'],
    [(span % week) / day, 'd'],
    [(span % day) / 3600, 'h'],
    [(span % 3600) / 60, 'm'],
    [span % 60, 's'],
  ];
  const texts = parts.map(([count, unit]) => (count >= 1 ? `${Math.floor(count)}${unit} ` : ''));
  return texts.join('') + (texts.at(-1) ? '' : ' ');
}

export type Phase = 'locking' | 'vesting' | 'voting';

/**
 * The current phase and its time left in whole minutes. Seconds would look frozen, since the text isn't updated every
 * second.
 */
export function currentPhase(now = Date.now()): { phase: Phase; countdown: string } {
  const minute = Math.floor(now / 60_000) * 60_000;
  const [phase, countdown] = lockPeriodLeft(now)
    ? (['locking', lockPeriodEnd(minute)] as const)
    : vestingPeriodLeft(now)
      ? (['vesting', vestingPeriodEnd(minute)] as const)
      : (['voting', votingPeriodEnd(minute)] as const);
  return { phase, countdown: String(countdown).trim() };
}

/** Monday of the locker's first week, at the time of day at which the locker was started. Its weeks begin on Sunday. */
const firstMonday = (startTime: number): number => startTime + (1 - weekday(startTime * 1000)) * day;

/** Start of a lock made in that week, in ms. `startTime`: start of the locker, in seconds. */
export const getStartLock = (startTime: number, weekNumber: number): number =>
  (firstMonday(startTime) + weekNumber * week) * 1000;

/** Time from which a lock that ends in that week can be withdrawn, in ms. */
export function getExpirationDate(startTime: number, weekNumber: number): number {
  const isMonday = firstMonday(startTime) === startTime;
  return getStartLock(startTime, isMonday ? weekNumber : weekNumber + 1);
}

/** Some figures depend on the weekday in the phone's own time zone. */
export const isLocalMonday = (now = Date.now()): boolean => new Date(now).getDay() === 1;
