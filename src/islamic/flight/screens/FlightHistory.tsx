/*
 * Lists the saved trips as cards and leads on to the prayers of a trip or to the form for a new
 * one. Trips are known by their position in allFlights: a tap on any row of a card stores that
 * position as the selection, and the prayer screen reads it from the shared flight data. With no
 * trips, an empty list shows a hint instead.
 */
import { useEffect } from 'react';
import { ImageUri } from '#/assets/pictures';
import { FLIGHT_TIMES_NAME } from '#/foundation/constants';
import { useLang } from '#/foundation/services/useLang';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { getFlightUI } from '../lib/trip';
import { FlightTripFrame } from '../parts/FlightTripFrame';
import { useFlightTimesData } from '../useFlightTimesData';

/** All trips. A tap on one opens its prayers. */
export default function FlightHistory({ navigation }: ScreenProps) {
  const { langText } = useLang();
  const { allFlights, selectTrip, dropEmptyTrips } = useFlightTimesData();
  // The void makes the effect return undefined, as React would take a returned value for a cleanup
  // function.
  useEffect(() => void dropEmptyTrips(), [dropEmptyTrips]);
  // The selection is set first, so that the next screen opens with this trip and not the one
  // chosen before.
  const open = (trip: number) => {
    selectTrip(trip);
    Navigation.goToFlightTimesPrayers(navigation);
  };
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: FLIGHT_TIMES_NAME,
        mainHeading: langText.trips_list,
        rightIcon: ImageUri.addIcon,
        rightAction: () => Navigation.goToFlightTimesInput(navigation),
        rightIconLarge: true,
      }}
      content={
        allFlights.length > 0 ? (
          allFlights.map((trip, index) => (
            <FlightTripFrame
              key={index}
              testID={`trip_${index}`}
              tripData={getFlightUI(trip)}
              flightSelector={() => open(index)}
            />
          ))
        ) : (
          <MainList list={[]} noDataText={langText.av_flight_details} />
        )
      }
    />
  );
}
