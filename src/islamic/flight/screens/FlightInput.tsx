/*
 * Collects the flights of a new trip one at a time and saves them together. Typing, choosing an
 * airport and the date and time popups all write to one form state, from which checkForm derives
 * either a complete flight or an invalid duration. Complete flights gather in local state, and
 * only the Continue button hands them to addTrip and moves on to the prayers. Airport suggestions
 * follow the side that was typed in last.
 */
import { useCallback, useDeferredValue, useEffect, useMemo, useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { FLIGHT_TIMES_NAME } from '#/foundation/constants';
import type { Flight, FlightEnd } from '#/foundation/records/islamic';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useTutorial } from '#/ui/tours/useTutorial';
import { findAirports } from '../lib/airports';
import { checkForm, emptyForm, type Side } from '../lib/form';
import { getFlightUI } from '../lib/trip';
import { AirportField, aroundList } from '../parts/AirportField';
import { FlightTripFrame } from '../parts/FlightTripFrame';
import { useDateAndTime } from '../useDateAndTime';
import { loadAirports, useFlightTimesData } from '../useFlightTimesData';

const sides: readonly Side[] = ['departure', 'arrival'];
/**
 * How long the form has to rest before the message about an invalid duration appears.
 */
const pauseMs = 1000;

/** Form for a new trip, flight by flight. */
export default function FlightInput({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { tutorialRegister } = useTutorial({ tourId: 'aerivo' });
  const { allFlights, addTrip } = useFlightTimesData();
  const { alone } = useAlone();
  const [legs, setLegs] = useState<readonly Flight[]>([]);
  const [form, setForm] = useState(emptyForm);
  // Merges into the latest form, not the one of the last render, so two changes in a row both
  // survive. It never changes identity, which keeps choose stable too.
  const change = useCallback(
    (side: Side, changed: Partial<FlightEnd>) =>
      setForm((before) => ({ ...before, [side]: { ...before[side], ...changed } })),
    [],
  );
  const { openDate, openTime, popupRollup } = useDateAndTime({ form, change });

  // The flight is undefined until the form is complete and valid, and this is what enables the
  // button to add it.
  const { flight, isInvalid = false } = useMemo(() => checkForm(form), [form]);
  // While a popup is open the user is still picking, and a half-changed date or time would bring
  // up errors too early.
  const isSettled = !popupRollup;
  const refusal = fluent(`${langText.Flight} ${langText.Duration} ${langText.Invalid}`);
  const invalidDuration = fluent(`${langText.Invalid} ${langText.Duration}`);
  // Every change of the form clears the timer and starts a new one, so the toast comes 1000 ms
  // after the last edit and not once per keystroke.
  useEffect(() => {
    if (!isInvalid || !isSettled) return undefined;
    const timer = setTimeout(() => showToast(refusal), pauseMs);
    return () => clearTimeout(timer);
  }, [form, isInvalid, isSettled, refusal]);

  // The side whose list of airports may be open. Undefined closes both lists.
  const [typedSide, setTypedSide] = useState<Side>();
  const allAirports = useAppSelector(({ flightTimes }) => flightTimes.allAirports);
  const typed = typedSide ? form[typedSide].airport : '';
  // Lags behind the typing, so that the search through all airports doesn't hold up the keys.
  // While the two differ, the field shows that it is searching.
  const searched = useDeferredValue(typed);
  const suggestions = useMemo(() => findAirports(allAirports, searched), [allAirports, searched]);
  // Closing the list together with the choice matters, since the chosen airport would otherwise be
  // searched for like typed text.
  const choose = useCallback(
    (side: Side, airport: string) => {
      change(side, { airport });
      setTypedSide(undefined);
    },
    [change],
  );
  useEffect(() => void loadAirports(), []);

  // Counts a complete flight that is still in the form. With two flights added and a third filled
  // in, Continue saves all three without a press on the add button.
  const trip = flight ? [...legs, flight] : legs;
  // Sets the flights to keep and empties the form for the next one. Adding a flight passes the
  // whole trip; a finished trip passes an empty list.
  const clear = (entered: readonly Flight[]) => {
    setLegs(entered);
    setForm(emptyForm);
  };
  const finish = () =>
    alone(async () => {
      // When the trip isn't added, the flights and the form stay as they are for another try.
      if (!(await addTrip(trip))) return;
      clear([]);
      Navigation.goToFlightTimesPrayers(navigation);
    });
  const leave = () => Navigation.goToAppScreen(navigation);
  // The system's back control takes the same way out as the close icon.
  useBackControl({ customBackNav: leave });

  const isListOpen = suggestions.length > 0;
  // Only the typed side gets suggestions. The departure field is told when the open list belongs
  // to the arrival, so that the two don't get in each other's way.
  const field = (side: Side) => (
    <AirportField
      key={side}
      side={side}
      end={form[side]}
      suggestions={side === typedSide ? suggestions : []}
      isCovered={side === 'departure' && typedSide === 'arrival' && isListOpen}
      isTyped={side === typedSide}
      isSearching={side === typedSide && searched !== typed}
      onType={(airport) => {
        change(side, { airport });
        setTypedSide(side);
      }}
      onChoose={choose}
      onDate={() => {
        // Opening a popup closes the list of airports first.
        setTypedSide(undefined);
        openDate(side);
      }}
      onTime={() => {
        setTypedSide(undefined);
        openTime(side);
      }}
      tutorialRegister={tutorialRegister}
    />
  );
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.closeIcon,
        leftAction: leave,
        prefixHeading: FLIGHT_TIMES_NAME,
        mainHeading: langText.add_flight,
        rightIcon: allFlights.length > 0 ? ImageUri.fendoxHistoryIcon : undefined,
        rightAction: () => Navigation.goToFlightTimesHistory(navigation),
        rightIconLarge: true,
        rightIconTestId: 'av_history',
      }}
      bannerContent={
        <View style={[{ width: '100%', zIndex: 10 }, aroundList(isListOpen, 32)]}>{sides.map(field)}</View>
      }
      content={
        <>
          {isInvalid && isSettled && <ErrorText colors={colors} text={invalidDuration} testId="av_duration_invalid" />}
          <FlightTripFrame tripData={getFlightUI(legs)} />
        </>
      }
      footerInContent
      footerButtons={{
        horizontal: true,
        light: {
          text: isInvalid ? invalidDuration : langText.add_flight,
          disabled: !flight,
          // The trip already contains the flight from the form, so storing it as the entered
          // flights is what adds the flight.
          action: () => clear(trip),
          testId: 'av_flight_details',
        },
        main: { text: langText.Continue, disabled: trip.length === 0, action: finish, testId: 'av_continue' },
      }}
      popupRollup={popupRollup}
    />
  );
}
