import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { findPrayers } from './prayerList';

const settings = { calcMethod: 'MoonsightingCommittee', asrMethod: 'shafi', polarCircle: 'AqrabYaum' };

/**
 * Airport, local date and time of take-off and landing; then the expected prayers, in the arrival airport's time; then
 * the calculation method, where it isn't that of `settings`.
 */
const flights: [flight: string, prayers: string, calcMethod?: string][] = [
  [
    'JFK 2025-01-15 11:00 DXB 2025-01-16 08:30 +04:00',
    '15 16:17 sunrise pre, 15 20:46 dhuhr, 15 21:56 asr, 15 23:05 maghrib, 15 23:48 isha, 16 06:41 fajr, 16 07:37 sunrise, 16 12:33 dhuhr post',
  ],
  [
    // Lands after isha.
    'LHR 2025-01-15 14:00 DXB 2025-01-16 01:00 +04:00',
    '15 16:16 dhuhr pre, 15 18:03 asr, 15 19:33 maghrib, 15 20:34 isha, 16 05:45 fajr post',
  ],
  [
    // Flies with the sun.
    'DXB 2025-01-15 05:00 LHR 2025-01-15 08:36 +00:00',
    '14 15:10 isha pre, 15 02:21 fajr, 15 06:08 sunrise, 15 12:16 dhuhr post',
  ],
  ['CGK 2025-03-20 10:00 JED 2025-03-20 15:30 +03:00', '20 01:58 sunrise pre, 20 09:51 dhuhr, 20 15:56 asr post'],
  [
    // London's clocks changed that night.
    'LHR 2025-10-26 12:00 DXB 2025-10-26 23:00 +04:00',
    '26 15:51 dhuhr pre, 26 17:24 asr, 26 19:05 maghrib, 26 20:01 isha, 27 05:06 fajr post',
  ],
  [
    // Lands before take-off, by local time.
    'SYD 2025-01-15 10:00 LAX 2025-01-15 04:30 -08:00',
    '14 11:00 sunrise pre, 14 17:06 dhuhr, 14 19:23 asr, 14 21:23 maghrib, 14 22:06 isha, 15 05:31 fajr post',
  ],
  [
    'LAX 2025-09-10 22:00 SYD 2025-09-12 06:30 +10:00',
    '11 13:21 isha pre, 12 03:17 fajr, 12 05:29 sunrise, 12 11:57 dhuhr post',
  ],
  [
    // A summer night over the Atlantic, in which the time of fajr is short.
    'YYZ 2025-07-10 21:00 LHR 2025-07-11 09:00 +01:00',
    '10 22:29 asr pre, 11 02:03 maghrib, 11 02:58 isha, 11 05:33 fajr, 11 06:34 sunrise, 11 13:12 dhuhr post',
  ],
  [
    // Near the pole.
    'LAX 2025-09-10 16:00 DXB 2025-09-11 18:45 +04:00',
    '10 23:55 dhuhr pre, 11 03:22 asr, 11 06:09 maghrib, 11 07:19 isha, 11 09:51 fajr, 11 09:57 sunrise, 11 13:05 dhuhr, 11 16:01 asr, 11 18:32 maghrib, 11 19:42 isha post',
  ],
  [
    // Fajr begins minutes after take-off, and the rules for cruising hold already: without them it would be at 05:38.
    'LHR 2025-04-20 03:30 IST 2025-04-20 09:00 +03:00',
    '20 00:10 isha pre, 20 06:10 fajr, 20 07:05 sunrise, 20 13:05 dhuhr post',
    'MuslimWorldLeague',
  ],
];

const tolerance = 3 * 60_000;

describe.each([
  ['Pacific/Auckland', -780],
  ['Europe/London', 0],
  ['America/Los_Angeles', 480],
])('with a phone in %s', (zone, minutesWest) => {
  const own = process.env.TZ;
  beforeAll(() => void (process.env.TZ = zone));
  afterAll(() => {
    if (own === undefined) delete process.env.TZ;
    else process.env.TZ = own;
  });

  test.each(flights)('%s', async (flight, expected, calcMethod = settings.calcMethod) => {
    expect(new Date(2025, 0, 15).getTimezoneOffset()).toBe(minutesWest);
    const [from = '', left = '', at = '', to = '', landed = '', then = '', offset = ''] = flight.split(' ');
    const leg = {
      departure: { airport: from, date: left, time: at },
      arrival: { airport: to, date: landed, time: then },
    };
    const found = (await findPrayers(leg, { ...settings, calcMethod })) ?? [];
    const list = expected.split(', ').map((text) => text.split(' '));
    expect(found.map(({ prayer, type }) => `${prayer} ${type}`)).toEqual(
      list.map(([, , prayer, type = 'in']) => `${prayer} ${type}`),
    );
    for (const [index, [day, time]] of list.entries()) {
      const instant = Date.parse(`${left.slice(0, 8)}${day}T${time}:00${offset}`);
      expect(Math.abs((found[index]?.timeMS ?? 0) - instant)).toBeLessThanOrEqual(tolerance);
    }
  });
});
