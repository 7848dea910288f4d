import { timeAdj } from '#/foundation/format/time';
import type { Flight, PrayerSettings } from '#/foundation/records/islamic';
import { delayCode } from '#/foundation/timing/delayCode';
import { airportInfo } from './airports';
import { getRelativeQibla, interpolateLocation, type GeoPoint } from './path';
import { getPrayerTimes, prayerTypes, type DayPrayerTimes, type PrayerName } from './prayerTimes';
import { instantOf } from './zones';

interface Beginning {
  prayer: PrayerName;
  timeMS: number;
  /** Position on the path, from 0 to 1. */
  progress: number;
  location: GeoPoint;
  /** The prayer began and ended between two samples, so its time is an estimate. */
  estimated?: true;
}

/** A prayer that begins before, during or after a flight. */
export interface FoundPrayer extends Beginning {
  type: 'pre' | 'in' | 'post';
  /** Degrees clockwise from the aircraft's nose. */
  qibla: number;
}

const { oneMin, oneDay } = timeAdj;

/** How many prayers later `to` comes. Fajr follows isha. */
const placesAfter = (from: PrayerName, to: PrayerName): number =>
  (prayerTypes.indexOf(to) - prayerTypes.indexOf(from) + prayerTypes.length) % prayerTypes.length;

/** The prayer whose time it is. */
function nameInForce(times: DayPrayerTimes, instant: number): PrayerName {
  const next = prayerTypes.findIndex((name) => times[name] > instant);
  return prayerTypes[next - 1] ?? 'isha';
}

/** The last prayer that began at an airport before an instant. */
function lastBefore(instant: number, location: GeoPoint, settings: PrayerSettings): Beginning | undefined {
  for (const day of [instant, instant - oneDay]) {
    const times = getPrayerTimes(location, day, settings);
    const prayer = prayerTypes.findLast((name) => times[name] < instant);
    if (prayer) return { prayer, timeMS: times[prayer], progress: 0, location };
  }
  return undefined;
}

/** The first prayer that begins at an airport after an instant, except `last`, which was due during the flight. */
function firstAfter(
  instant: number,
  location: GeoPoint,
  settings: PrayerSettings,
  last: PrayerName,
): Beginning | undefined {
  for (const day of [instant - oneDay, instant, instant + oneDay]) {
    const times = getPrayerTimes(location, day, settings);
    const prayer = prayerTypes
      .filter((name) => name !== last && times[name] > instant)
      .sort((a, b) => times[a] - times[b])[0];
    if (prayer) return { prayer, timeMS: times[prayer], progress: 1, location };
  }
  return undefined;
}

/** Longer tasks block touches. */
const portionMs = 8;

/** Lets the event loop run between chunks of long work, so that the app stays responsive. */
function createBreaks(): () => Promise<void> {
  let start = Date.now();
  return async () => {
    if (Date.now() - start < portionMs) return;
    await delayCode();
    start = Date.now();
  };
}

/**
 * Minutes between two samples, while the same prayer's time goes on. Far from the equator a prayer's time can last only
 * minutes, as fajr does in summer nights. One that lasts a single minute is ignored.
 */
const stepAt = ({ latitude }: GeoPoint): number => (Math.abs(latitude) < 50 ? 10 : 2);

/**
 * A moment counts as cruising when it is further than this from take-off or from landing. Either is enough, on purpose:
 * on a flight of more than 30 minutes every minute is cruising.
 */
const cruisingMargin = 15 * oneMin;

/**
 * The prayers of a flight: the last one before take-off, those that begin on the way, by the sun at the aircraft's
 * position, and the first one after landing. Undefined if an airport or a time is unknown.
 */
export async function findPrayers(
  { departure, arrival }: Flight,
  settings: PrayerSettings,
): Promise<FoundPrayer[] | undefined> {
  const [from, to] = [airportInfo(departure.airport), airportInfo(arrival.airport)];
  const [start, end] = [instantOf(departure), instantOf(arrival)];
  const first = from && lastBefore(start, from, settings);
  if (!from || !to || !first) return undefined;

  const found = [first];
  let last = first.prayer;
  const length = end - start;
  const minutes = Math.round(length / oneMin);
  const momentAt = (minute: number) => {
    const progress = minute / minutes;
    const elapsed = Math.round(length * progress);
    return { progress, elapsed, timeMS: start + elapsed, location: interpolateLocation(from, to, progress) };
  };
  const names: PrayerName[] = [];
  const nameAt = (minute: number): PrayerName => {
    const { elapsed, timeMS, location } = momentAt(minute);
    const isCruising = minute < minutes && (elapsed > cruisingMargin || length - elapsed > cruisingMargin);
    return (names[minute] ??= nameInForce(getPrayerTimes(location, timeMS, settings, isCruising), timeMS));
  };
  const isNew = (minute: number): boolean => {
    const places = placesAfter(last, nameAt(minute));
    return places === 1 || places === 2;
  };

  const takeBreak = createBreaks();
  for (let minute = 0; minutes > 0 && minute <= minutes; minute++) {
    await takeBreak();
    const { progress, timeMS, location } = momentAt(minute);
    if (!isNew(minute)) {
      const next = minute + stepAt(location);
      if (next <= minutes && nameAt(next) === nameAt(minute)) minute = next - 1;
      continue;
    }
    if (minute < minutes && !isNew(minute + 1)) continue;
    const prayer = nameAt(minute);
    if (placesAfter(last, prayer) === 2) {
      const between = prayerTypes.find((name) => placesAfter(last, name) === 1) ?? prayer;
      found.push({ prayer: between, timeMS, progress, location, estimated: true });
    }
    found.push({ prayer, timeMS, progress, location });
    last = prayer;
  }

  const next = firstAfter(end, to, settings, last);
  if (!next) return undefined;
  return [...found, next].map((beginning) => ({
    ...beginning,
    type: beginning.timeMS < start ? 'pre' : beginning.timeMS > end ? 'post' : 'in',
    qibla: getRelativeQibla(from, to, beginning.progress),
  }));
}
