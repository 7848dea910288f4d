import { timeAdj } from '#/foundation/format/time';
import type { AirportRecord, Flight, FlightEnd, Trip } from '#/foundation/records/islamic';
import { airportInfo } from './airports';
import { instantOf } from './zones';

/** True for a stay at an airport between two flights. */
export const isTransitCheck = ({ departure, arrival }: Flight): boolean => departure.airport === arrival.airport;

/** The flights of a trip with the stays between them. */
export const addTransitTimes = (trip: Trip): Flight[] =>
  trip.flatMap((flight, index) => {
    const next = trip[index + 1];
    return next ? [flight, { departure: flight.arrival, arrival: next.departure }] : [flight];
  });

/** The duration of a flight or stay. A departure or arrival without a time counts as 0 (1970). */
export const getFlightDurationMS = ({ departure, arrival }: Flight): number =>
  (instantOf(arrival) || 0) - (instantOf(departure) || 0);

export interface TripCardEnd extends Partial<Pick<AirportRecord, 'code' | 'name'>> {
  date: string;
  time: string;
}

/** A flight or a stay as the trip card shows it. */
export interface TripCardRow {
  flightNumber?: string;
  start: TripCardEnd;
  end: TripCardEnd;
  duration: string;
}

function cardEnd({ date, time, airport }: FlightEnd): TripCardEnd {
  const { code, name } = airportInfo(airport) ?? {};
  return { code, name, date, time };
}

export const getFlightUI = (legs: readonly Flight[]): TripCardRow[] =>
  legs.map((leg) => ({
    flightNumber: leg.flightNumber,
    start: cardEnd(leg.departure),
    end: cardEnd(leg.arrival),
    duration: `${(getFlightDurationMS(leg) / timeAdj.oneHr).toFixed(1)} hrs`,
  }));
