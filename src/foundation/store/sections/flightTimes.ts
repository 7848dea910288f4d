/*
 * Keeps the user's trips, the chosen one, the prayer settings and the airports for the search. The
 * choice is a position, so it depends on the order of the trips: with a new trip put in front,
 * index 0 means the new one, and the former choice is at 1.
 */
import { createSlice } from '@reduxjs/toolkit';
import type { AirportSearchMap, PrayerSettings, Trip } from '../../records/islamic';
import { setterOf } from '../section';

export interface FlightTimesState {
  /** Index in `allFlights`. */
  selectedTrip: number;
  allSettings: PrayerSettings;
  /** Newest first. */
  allFlights: readonly Trip[];
  allAirports: AirportSearchMap;
}

/**
 * Index 0 finds no trip while the list is empty.
 */
const initialState: FlightTimesState = {
  selectedTrip: 0,
  allSettings: { calcMethod: 'MoonsightingCommittee', asrMethod: 'shafi', polarCircle: 'AqrabYaum' },
  allFlights: [],
  allAirports: {},
};

const set = setterOf<FlightTimesState>();

const slice = createSlice({
  name: 'userFlightTimes',
  initialState,
  reducers: {
    setSelectedTripRedux: set('selectedTrip'),
    setAllSettingsRedux: set('allSettings'),
    setAllFlightsRedux: set('allFlights'),
    setAllAirportsRedux: set('allAirports'),
  },
});

export const { setSelectedTripRedux, setAllSettingsRedux, setAllFlightsRedux, setAllAirportsRedux } = slice.actions;
export const flightTimes = slice.reducer;
