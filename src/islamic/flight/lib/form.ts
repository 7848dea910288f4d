import { timeAdj } from '#/foundation/format/time';
import type { Flight, FlightEnd } from '#/foundation/records/islamic';
import { airportInfo } from './airports';
import { getFlightDurationMS } from './trip';

export type Side = 'departure' | 'arrival';

const emptyEnd: FlightEnd = { airport: '', date: '', time: '' };
export const emptyForm: Flight = { departure: emptyEnd, arrival: emptyEnd };

/** Only airports that are known: of others nobody can tell when their prayers are. */
export const isAirport = (code: string): boolean => airportInfo(code) !== undefined;

export const isComplete = ({ airport, date }: FlightEnd): boolean => isAirport(airport) && date !== '';

/** The flight that a form describes, once it can be one; or that it would take no time, or longer than any flight. */
export function checkForm(form: Flight): { flight?: Flight; isInvalid?: boolean } {
  if (!isComplete(form.departure) || !isComplete(form.arrival)) return {};
  const duration = getFlightDurationMS(form);
  if (duration > 0 && duration <= timeAdj.oneDay) return { flight: form };
  return { isInvalid: duration !== 0 };
}
