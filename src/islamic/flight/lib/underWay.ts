import { timeAdj } from '#/foundation/format/time';
import type { Flight } from '#/foundation/records/islamic';
import { airportInfo } from './airports';
import { getRelativeQibla } from './path';
import type { FoundPrayer } from './prayerList';
import { instantOf } from './zones';

/** The qibla of an aircraft that is in the air at this moment, in degrees clockwise from its nose. */
export function qiblaNow({ departure, arrival }: Flight, now: number): number | undefined {
  const [from, to] = [airportInfo(departure.airport), airportInfo(arrival.airport)];
  const [start, end] = [instantOf(departure), instantOf(arrival)];
  if (!from || !to || !(now >= start && now <= end)) return undefined;
  return getRelativeQibla(from, to, (now - start) / (end - start));
}

/** The next prayer, with the minutes from the one before it (`total`) and from now (`left`). */
export function nextPrayer(prayers: readonly FoundPrayer[], now: number) {
  const index = prayers.findIndex(({ timeMS }) => timeMS > now);
  const [before, next] = [prayers[index - 1], prayers[index]];
  if (!before || !next) return undefined;
  const minutesFrom = (time: number) => Math.ceil((next.timeMS - time) / timeAdj.oneMin);
  return { prayer: next.prayer, total: minutesFrom(before.timeMS), left: minutesFrom(now) };
}
