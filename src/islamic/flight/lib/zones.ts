/** Time zones without the phone's own knowledge of them: its script engine can't read another zone's time. */
import tzLookup from '@photostructure/tz-lookup';
import { formatDate } from '#/foundation/display';
import { timeAdj } from '#/foundation/format/time';
import type { AirportRecord, Flight, FlightEnd } from '#/foundation/records/islamic';
import table from '../tables/zones.json';
import { airportInfo } from './airports';

interface ZoneTable {
  /** Zones of airports where the look-up by place gives a neighbour's. */
  corrected: Readonly<Record<string, string>>;
  /** Index in `rules`, by zone. */
  ruleOf: Readonly<Record<string, number>>;
  /** Minutes ahead of UTC, then each change: the minute since 1970, and what holds from there on. */
  rules: readonly (readonly number[])[];
}

const { corrected, ruleOf, rules }: ZoneTable = table;

function zoneOf(airport: AirportRecord | undefined): string {
  if (!airport) return 'UTC';
  return corrected[airport.code] ?? tzLookup(airport.latitude, airport.longitude);
}

/** How far a zone's clocks are ahead of UTC at an instant, in milliseconds. */
function offsetAt(instant: number, zone: string): number {
  const [first = 0, ...changes] = rules[ruleOf[zone] ?? -1] ?? [];
  let offset = first;
  for (let at = 0; at < changes.length; at += 2) {
    if ((changes[at] ?? 0) * timeAdj.oneMin > instant) break;
    offset = changes[at + 1] ?? 0;
  }
  return offset * timeAdj.oneMin;
}

/** When it is so late at the airport. Not a number without a date or a time. */
export function instantOf({ date, time, airport }: FlightEnd): number {
  const local = Date.parse(`${date}T${time}:00Z`);
  const zone = zoneOf(airportInfo(airport));
  // The offset before or after a change of clocks near by is good enough to find the one that holds.
  return local - offsetAt(local - offsetAt(local, zone), zone);
}

/** What calendar and clocks of a zone show. */
function localTexts(instant: number, zone: string): { date: string; time: string } {
  const text = new Date(instant + offsetAt(instant, zone)).toISOString();
  return { date: text.slice(0, 10), time: text.slice(11, 16) };
}

/** Whose clocks tell the times of a flight's prayers: those of an airport, or the phone's own. */
export const timeZones = ['departure', 'current', 'arrival'] as const;
export type Clocks = (typeof timeZones)[number];

export const timeBy = (clocks: Clocks, instant: number, flight: Flight): { date: string; time: string } =>
  clocks === 'current'
    ? { date: formatDate(instant), time: timeAdj.time24(instant) }
    : localTexts(instant, zoneOf(airportInfo(flight[clocks].airport)));
