import { timeAdj } from '#/foundation/format/time';
import type { Flight, FlightEnd } from '#/foundation/records/islamic';
import { airportInfo } from './airports';
import { getFlightDurationMS } from './trip';

export type Side = 'departure' | 'arrival';

const emptyEnd: FlightEnd = { airport: '', date: '', time: '' };
export const emptyForm: Flight = { departure: emptyEnd, arrival: emptyEnd };

/** Only known airports: prayer times need their coordinates. */
export const isAirport = (code: string): boolean => airportInfo(code) !== undefined;

export const isComplete = ({ airport, date }: FlightEnd): boolean => isAirport(airport) && date !== '';

/**
 * Returns the flight once the form is complete; `isInvalid` if it lands before take-off or takes more than a day. A
 * duration of 0 is no error yet, because both times start at midnight.
 */
export function checkForm(form: Flight): { flight?: Flight; isInvalid?: boolean } {
  if (!isComplete(form.departure) || !isComplete(form.arrival)) return {};
  const duration = getFlightDurationMS(form);
  if (duration > 0 && duration <= timeAdj.oneDay) return { flight: form };
  return { isInvalid: duration !== 0 };
}
