import { CalculationMethod, Coordinates, HighLatitudeRule, Madhab, PolarCircleResolution, PrayerTimes } from 'adhan';
import { timeAdj } from '#/foundation/format/time';
import type { PrayerSettings } from '#/foundation/records/islamic';
import type { GeoPoint } from './path';
import { withSunriseNear } from './polarDays';

/** In the order of the day. Sunrise is in the list because it ends the time of fajr. */
export const prayerTypes = ['fajr', 'sunrise', 'dhuhr', 'asr', 'maghrib', 'isha'] as const;
export type PrayerName = (typeof prayerTypes)[number];

/** Instants in milliseconds. */
export type DayPrayerTimes = Record<PrayerName, number>;

export const CALC_METHODS = Object.keys(CalculationMethod);
export const ASR_METHODS: readonly string[] = Object.values(Madhab);
export const POLAR_METHODS = Object.keys(PolarCircleResolution);

const isIn = <Table extends object>(name: PropertyKey, table: Table): name is keyof Table => Object.hasOwn(table, name);

function parametersOf({ calcMethod, asrMethod, polarCircle }: PrayerSettings, isCruising: boolean) {
  const parameters = CalculationMethod[isIn(calcMethod, CalculationMethod) ? calcMethod : 'MoonsightingCommittee']();
  parameters.madhab = asrMethod === Madhab.Hanafi ? Madhab.Hanafi : Madhab.Shafi;
  parameters.polarCircleResolution = isIn(polarCircle, PolarCircleResolution) ? polarCircle : 'AqrabYaum';
  if (isCruising) {
    parameters.highLatitudeRule = HighLatitudeRule.SeventhOfTheNight;
    parameters.ishaAngle = 17;
  }
  return parameters;
}

/** The solar date at a longitude. The library reads a Date's local fields, so it is made in the phone's time zone. */
function solarDay(instant: number, longitude: number): Date {
  const day = new Date(instant + 4 * timeAdj.oneMin * longitude);
  return new Date(day.getUTCFullYear(), day.getUTCMonth(), day.getUTCDate(), 12);
}

/** The prayer times at a point on the solar day of an instant. While cruising, the night is divided by another rule. */
export function getPrayerTimes(
  { latitude, longitude }: GeoPoint,
  instant: number,
  settings: PrayerSettings,
  isCruising = false,
): DayPrayerTimes {
  const parameters = parametersOf(settings, isCruising);
  const day = solarDay(instant, longitude);
  const date = parameters.polarCircleResolution === 'AqrabYaum' ? withSunriseNear(day, latitude) : day;
  const times = new PrayerTimes(new Coordinates(latitude, longitude), date, parameters);
  return {
    fajr: times.fajr.getTime(),
    sunrise: times.sunrise.getTime(),
    dhuhr: times.dhuhr.getTime(),
    asr: times.asr.getTime(),
    maghrib: times.maghrib.getTime(),
    isha: times.isha.getTime(),
  };
}
