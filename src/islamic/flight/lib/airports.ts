/*
 * Finds airports by exact code or by typed text, both from one table whose rows separate their
 * fields with `|`. A look-up by code scans the rows and remembers the result. The text search
 * needs an index, which `buildSearchMap` makes first and the caller hands to `findAirports`. Index
 * keys and typed words both pass through `plain`, or they wouldn't match.
 */
import type { AirportRecord, AirportSearchMap } from '#/foundation/records/islamic';
import { delayCode } from '#/foundation/timing/delayCode';
import rows from '../tables/airports.json';

function readRow(row: string): AirportRecord {
  const [code = '', name = '', city, country = '', latitude, longitude, altitude] = row.split('|');
  return {
    code,
    name,
    city: city || undefined,
    country,
    latitude: Number(latitude),
    longitude: Number(longitude),
    altitude: Number(altitude),
  };
}

/**
 * Unknown codes are kept too, as undefined, so `has` decides whether a scan is needed.
 */
const known = new Map<string, AirportRecord | undefined>();

export function airportInfo(code: string): AirportRecord | undefined {
  if (!known.has(code)) {
    // The `|` demands the whole code: without it, "JF" would find JFK.
    const row = rows.find((text) => text.startsWith(`${code}|`));
    known.set(code, row === undefined ? undefined : readRow(row));
  }
  return known.get(code);
}

/**
 * NFD doesn't split these letters into a base letter and an accent, so they are replaced one by
 * one.
 */
const plainLetters: Readonly<Record<string, string>> = { ı: 'i', ø: 'o', ł: 'l', đ: 'd', ß: 'ss', æ: 'ae', œ: 'oe' };

/** Drops accents, so that a search typed without them still matches. */
const plain = (text: string): string =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[ıøłđßæœ]/g, (letter) => plainLetters[letter] ?? letter);

const portion = 100;

/** Builds the search index in chunks: in one go it would block a phone's UI for a tenth of a second. */
export async function buildSearchMap(): Promise<AirportSearchMap> {
  const all: Record<string, AirportRecord> = {};
  for (let from = 0; from < rows.length; from += portion) {
    await delayCode();
    for (const airport of rows.slice(from, from + portion).map(readRow)) {
      const { name, code, city, country } = airport;
      // The code in the key keeps airports of the same name and city apart.
      all[plain([name, code, city, country].filter(Boolean).join(' '))] = airport;
    }
  }
  return all;
}

const most = 30;
const byCode = (a: AirportRecord, b: AirportRecord): number => (a.code < b.code ? -1 : 1);

/** Matches by airport code first, then by name, town or country. */
export function findAirports(all: AirportSearchMap, typed: string): AirportRecord[] {
  const text = typed.trim();
  // Every key includes the empty string, so blank input would match all airports.
  if (!text) return [];
  const byTheirCode = Object.values(all)
    .filter(({ code }) => code.includes(text.toUpperCase()))
    .slice(0, most);
  const words = plain(text);
  const byTheirText = Object.keys(all)
    .filter((key) => key.includes(words))
    .flatMap((key) => all[key] ?? [])
    .filter((airport) => !byTheirCode.includes(airport))
    .slice(0, most);
  // Each group was cut to 30 before this sort, so at most 60 airports are returned.
  return [...byTheirCode.sort(byCode), ...byTheirText.sort(byCode)];
}
