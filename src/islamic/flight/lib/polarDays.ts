/**
 * Near the poles the sun doesn't rise for months, and the prayer times are those of the nearest day with a sunrise. The
 * library tries one day after the other, which takes a phone a tenth of a second for each point of a flight. This file
 * finds that day with the same formula for sunrise alone.
 */
import { timeAdj } from '#/foundation/format/time';

const radians = Math.PI / 180;
const sin = (degrees: number): number => Math.sin(degrees * radians);
const cos = (degrees: number): number => Math.cos(degrees * radians);

const { oneDay } = timeAdj;
/** Noon on 1 January 2000. */
const epoch = Date.UTC(2000, 0, 1, 12);
/** The sun's altitude in degrees at sunrise. */
const altitude = -50 / 60;
const halfYear = 183;

/** The sun's declination in degrees at midnight (Meeus, Astronomical Algorithms, chapter 25). */
function declination(midnight: number): number {
  const t = (midnight - epoch) / oneDay / 36_525;
  const longitude = 280.4664567 + 36_000.76983 * t + 0.0003032 * t * t;
  const anomaly = 357.52911 + 35_999.05029 * t - 0.0001537 * t * t;
  const centre =
    (1.914602 - 0.004817 * t - 0.000014 * t * t) * sin(anomaly) +
    (0.019993 - 0.000101 * t) * sin(2 * anomaly) +
    0.000289 * sin(3 * anomaly);
  const node = 125.04 - 1_934.136 * t;
  const seen = longitude + centre - 0.00569 - 0.00478 * sin(node);
  const tilt = 23.439291 - 0.013004167 * t + 0.00256 * cos(node);
  return Math.asin(sin(tilt) * sin(seen)) / radians;
}

function rises(midnight: number, latitude: number): boolean {
  const sun = declination(midnight);
  return Math.abs(sin(altitude) - sin(latitude) * sin(sun)) <= cos(latitude) * cos(sun);
}

/**
 * Returns the day. If the sun doesn't rise on it, its `getTime()` is moved next to the nearest sunrise, so that the
 * library's search succeeds at its first step.
 */
export function withSunriseNear(day: Date, latitude: number): Date {
  const midnight = Date.UTC(day.getFullYear(), day.getMonth(), day.getDate());
  // The night ends with the next day's sunrise, so that is needed, too.
  const isWhole = (days: number) =>
    rises(midnight + days * oneDay, latitude) && rises(midnight + (days + 1) * oneDay, latitude);
  if (isWhole(0)) return day;
  for (let days = 1; days <= halfYear; days++) {
    const found = [days, -days].find(isWhole);
    if (found === undefined) continue;
    const before = new Date(day.getFullYear(), day.getMonth(), day.getDate() + found - 1, 12).getTime();
    return Object.assign(new Date(day), { getTime: () => before });
  }
  return day;
}
