/** Time zones from a table of our own: a phone's JavaScript engine can't convert times to another zone. */
import tzLookup from '@photostructure/tz-lookup';
import { formatDate } from '#/foundation/display';
import { timeAdj } from '#/foundation/format/time';
import type { AirportRecord, Flight, FlightEnd } from '#/foundation/records/islamic';
import table from '../tables/zones.json';
import { airportInfo } from './airports';

interface ZoneTable {
  /** Zones by airport code, where the look-up by coordinates returns a neighbouring zone. */
  corrected: Readonly<Record<string, string>>;
  /** Index in `rules`, by name of the zone. */
  ruleOf: Readonly<Record<string, number>>;
  /** UTC offset in minutes, then two numbers for each change: the minute since 1970, and the new offset. */
  rules: readonly (readonly number[])[];
}

const { corrected, ruleOf, rules }: ZoneTable = table;

function zoneOf(airport: AirportRecord | undefined): string {
  if (!airport) return 'UTC';
  return corrected[airport.code] ?? tzLookup(airport.latitude, airport.longitude);
}

/** A zone's UTC offset at an instant, in milliseconds. */
function offsetAt(instant: number, zone: string): number {
  const [first = 0, ...changes] = rules[ruleOf[zone] ?? -1] ?? [];
  let offset = first;
  for (let at = 0; at < changes.length; at += 2) {
    if ((changes[at] ?? 0) * timeAdj.oneMin > instant) break;
    offset = changes[at + 1] ?? 0;
  }
  return offset * timeAdj.oneMin;
}

/** Converts an airport's local time to an instant; NaN without a date or a time. */
export function instantOf({ date, time, airport }: FlightEnd): number {
  const local = Date.parse(`${date}T${time}:00Z`);
  const zone = zoneOf(airportInfo(airport));
  // The first offset may be from the wrong side of a clock change; the second look-up corrects it.
  return local - offsetAt(local - offsetAt(local, zone), zone);
}

/** Local date and time in a zone. */
function localTexts(instant: number, zone: string): { date: string; time: string } {
  const text = new Date(instant + offsetAt(instant, zone)).toISOString();
  return { date: text.slice(0, 10), time: text.slice(11, 16) };
}

/** The time zones to show prayers in: that of either airport, or the phone's. */
export const timeZones = ['departure', 'current', 'arrival'] as const;
export type Clocks = (typeof timeZones)[number];

export const timeBy = (clocks: Clocks, instant: number, flight: Flight): { date: string; time: string } =>
  clocks === 'current'
    ? { date: formatDate(instant), time: timeAdj.time24(instant) }
    : localTexts(instant, zoneOf(airportInfo(flight[clocks].airport)));
