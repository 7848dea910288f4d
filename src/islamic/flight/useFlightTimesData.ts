/** Trips, the selected trip and the prayer settings, in the state store and in storage. */
import { useEffect } from 'react';
import { currentTexts } from '#/foundation/appState';
import type { PrayerSettings, Trip } from '#/foundation/records/islamic';
import { asTexts, loadData, saveData, saveTexts } from '#/foundation/storage/cache';
import type { StoredValues } from '#/foundation/storage/stored';
import { useAppSelector } from '#/foundation/store/hooks';
import {
  setAllAirportsRedux,
  setAllFlightsRedux,
  setAllSettingsRedux,
  setSelectedTripRedux,
  type FlightTimesState,
} from '#/foundation/store/sections/flightTimes';
import { stateStore } from '#/foundation/store/stateStore';
import { inTurn } from '#/foundation/timing/inTurn';
import { showToast } from '#/foundation/toast';
import { buildSearchMap } from './lib/airports';

type Kept = Partial<Pick<StoredValues, 'allFlightsData' | 'selectedFlightTrip' | 'allFlightSettings'>>;

function show({ allFlightsData, selectedFlightTrip, allFlightSettings }: Kept): void {
  const { dispatch } = stateStore;
  if (allFlightsData) dispatch(setAllFlightsRedux(allFlightsData));
  if (selectedFlightTrip !== undefined) dispatch(setSelectedTripRedux(selectedFlightTrip));
  if (allFlightSettings)
    dispatch(setAllSettingsRedux({ ...stateStore.getState().flightTimes.allSettings, ...allFlightSettings }));
}

async function readStored(): Promise<boolean> {
  try {
    const [allFlightsData, selectedFlightTrip, allFlightSettings] = await Promise.all([
      loadData('allFlightsData'),
      loadData('selectedFlightTrip'),
      loadData('allFlightSettings'),
    ]);
    show({ allFlightsData, selectedFlightTrip, allFlightSettings });
    return true;
  } catch (error) {
    console.debug('The trips could not be read', error);
    return false;
  }
}

let reading: Promise<boolean> | undefined;

/** Loads the stored trips once per run of the app. Returns false if they can't be read; the next call tries again. */
async function restoreFlights(): Promise<boolean> {
  reading ??= readStored();
  const isRead = await reading;
  if (!isRead) reading = undefined;
  return isRead;
}

/**
 * Saves a change, then updates the state store. If saving fails, the user is told. Data that could not be read is never
 * overwritten, and changes are made one after the other, so none is lost.
 */
const keep = (change: (kept: FlightTimesState) => Kept): Promise<boolean> =>
  inTurn('flights', async () => {
    const isRead = await restoreFlights();
    const changed = change(stateStore.getState().flightTimes);
    const isKept = isRead && (await saveTexts(asTexts(changed)));
    if (isKept) show(changed);
    else showToast(currentTexts().try_again_later);
    return isKept;
  });

/** Puts the new trip first and selects it. */
const addTrip = (trip: Trip): Promise<boolean> =>
  keep(({ allFlights }) => ({ allFlightsData: [trip, ...allFlights], selectedFlightTrip: 0 }));

/** Selects the trip after the deleted one, or else the last. */
const deleteTrip = (index: number): Promise<boolean> =>
  keep(({ allFlights }) => {
    const allFlightsData = allFlights.filter((_, place) => place !== index);
    return { allFlightsData, selectedFlightTrip: Math.max(Math.min(index, allFlightsData.length - 1), 0) };
  });

/** Deletes trips without flights: users can't open them, so they couldn't delete them either. */
async function dropEmptyTrips(): Promise<void> {
  const isEmpty = (trip: Trip) => trip.length === 0;
  if (!(await restoreFlights()) || !stateStore.getState().flightTimes.allFlights.some(isEmpty)) return;
  await keep(({ allFlights }) => ({ allFlightsData: allFlights.filter((trip) => !isEmpty(trip)) }));
}

function selectTrip(index: number): void {
  show({ selectedFlightTrip: index });
  void saveData('selectedFlightTrip', index);
}

const updateSettings = (change: Partial<PrayerSettings>): Promise<boolean> =>
  keep(({ allSettings }) => ({ allFlightSettings: { ...allSettings, ...change } }));

let areAirportsWanted = false;

/** Builds the airport search index, once per run of the app. */
export async function loadAirports(): Promise<void> {
  if (areAirportsWanted) return;
  areAirportsWanted = true;
  stateStore.dispatch(setAllAirportsRedux(await buildSearchMap()));
}

export function useFlightTimesData() {
  useEffect(() => void restoreFlights(), []);
  return {
    allFlights: useAppSelector(({ flightTimes }) => flightTimes.allFlights),
    selectedTrip: useAppSelector(({ flightTimes }) => flightTimes.selectedTrip),
    allSettings: useAppSelector(({ flightTimes }) => flightTimes.allSettings),
    addTrip,
    deleteTrip,
    dropEmptyTrips,
    selectTrip,
    updateSettings,
  };
}
