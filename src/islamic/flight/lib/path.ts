/** Great-circle path of a flight: the aircraft's position and heading, and the direction of the qibla. */
import { Coordinates, Qibla } from 'adhan';
import { numAdj } from '#/foundation/format/numbers';

/** Degrees, north and east positive. */
export interface GeoPoint {
  latitude: number;
  longitude: number;
}

const radians = Math.PI / 180;
const sin = (degrees: number): number => Math.sin(degrees * radians);
const cos = (degrees: number): number => Math.cos(degrees * radians);
const full = (degrees: number): number => (degrees + 360) % 360;

const isSamePoint = (a: GeoPoint, b: GeoPoint): boolean => a.latitude === b.latitude && a.longitude === b.longitude;

/** The point at `progress` along the path, from 0 to 1. */
export function interpolateLocation(from: GeoPoint, to: GeoPoint, progress: number): GeoPoint {
  if (isSamePoint(from, to)) return from;
  const part = Math.min(Math.max(progress, 0), 1);
  const a =
    sin((to.latitude - from.latitude) / 2) ** 2 +
    cos(from.latitude) * cos(to.latitude) * sin((to.longitude - from.longitude) / 2) ** 2;
  const angle = 2 * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a));
  const [start, end] = [Math.sin((1 - part) * angle) / Math.sin(angle), Math.sin(part * angle) / Math.sin(angle)];
  const x = start * cos(from.latitude) * cos(from.longitude) + end * cos(to.latitude) * cos(to.longitude);
  const y = start * cos(from.latitude) * sin(from.longitude) + end * cos(to.latitude) * sin(to.longitude);
  const z = start * sin(from.latitude) + end * sin(to.latitude);
  return {
    latitude: numAdj.r(Math.atan2(z, Math.hypot(x, y)) / radians, 10),
    longitude: numAdj.r(Math.atan2(y, x) / radians, 10),
  };
}

/** Initial bearing in degrees, clockwise from north. */
function bearing(from: GeoPoint, to: GeoPoint): number {
  const turn = to.longitude - from.longitude;
  const east = sin(turn) * cos(to.latitude);
  const north = cos(from.latitude) * sin(to.latitude) - sin(from.latitude) * cos(to.latitude) * cos(turn);
  return full(Math.atan2(east, north) / radians);
}

/** The aircraft's heading; north when both airports are the same. */
function courseAt(from: GeoPoint, to: GeoPoint, progress: number): number {
  if (isSamePoint(from, to)) return 0;
  // At the destination there is no path ahead: take the bearing back to the start, and reverse it.
  return progress < 1 ? bearing(interpolateLocation(from, to, progress), to) : full(bearing(to, from) + 180);
}

/** Direction of the qibla in degrees, clockwise from the aircraft's nose. */
export function getRelativeQibla(from: GeoPoint, to: GeoPoint, progress: number): number {
  const { latitude, longitude } = interpolateLocation(from, to, progress);
  return full(Qibla(new Coordinates(latitude, longitude)) - courseAt(from, to, progress));
}
