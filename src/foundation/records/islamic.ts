export interface FlightEnd {
  /** YYYY-MM-DD at the airport */
  date: string;
  /** HH:mm at the airport */
  time: string;
  airport: string;
}

export interface Flight {
  flightNumber?: string;
  departure: FlightEnd;
  arrival: FlightEnd;
}

/** The flights of a journey, in the order flown. */
export type Trip = readonly Flight[];

export interface PrayerSettings {
  calcMethod: string;
  asrMethod: string;
  polarCircle: string;
}

export interface AirportRecord {
  name: string;
  city?: string;
  country: string;
  code: string;
  latitude: number;
  longitude: number;
  altitude?: number;
}

/** By lower-case search text. */
export type AirportSearchMap = Readonly<Record<string, AirportRecord>>;
