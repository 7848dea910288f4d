/*
 * Shows the prayer times of one leg of the selected trip, with the trip card on top as the
 * selector of legs. The saved flights are first extended by the stays between them, and the chosen
 * leg then goes to usePrayers, whose result carries the leg it was made for. Until that matches
 * the chosen leg, the screen counts as loading and the dial gets no prayers. The tabs only change
 * the clock in which times are written, not the prayers.
 */
import { useMemo, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { FLIGHT_TIMES_NAME } from '#/foundation/constants';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { addTransitTimes, getFlightUI, isTransitCheck } from '../lib/trip';
import { timeBy, timeZones, type Clocks } from '../lib/zones';
import { FlightDial } from '../parts/FlightDial';
import { FlightTripFrame } from '../parts/FlightTripFrame';
import { phaseOf, prayerPictures } from '../parts/prayerLook';
import { useFlightTimesData } from '../useFlightTimesData';
import { usePrayerDetails } from '../usePrayerDetails';
import { usePrayers } from '../usePrayers';

/** The prayers before, during and after each flight of the chosen trip. */
export default function FlightTimes({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allFlights, selectedTrip, allSettings, deleteTrip } = useFlightTimesData();
  const { alone, isBusy: isDeleting } = useAlone();
  const [tab, setTab] = useState<Clocks>('current');

  // Undefined when the selection points to no trip, for example after the last one is deleted. The
  // card, the dial and the tabs then stay away.
  const trip = allFlights[selectedTrip];
  // The leg is stored along with its trip, so it counts only for that very trip. With leg 2
  // chosen, a switch to another trip falls back to leg 0 without an effect to reset it.
  const [chosen, choose] = useState({ trip, leg: 0 });
  // Another screen may have changed the trip meanwhile.
  const selected = chosen.trip === trip ? chosen.leg : 0;
  // Stays are legs of their own: two flights with a stay between them give the indexes 0, 1 and 2.
  // The memo also keeps each leg the same object between renders, which the comparisons with
  // found.leg need.
  const legs = useMemo(() => addTransitTimes(trip ?? []), [trip]);
  const card = useMemo(() => getFlightUI(legs), [legs]);
  const leg = legs[selected];
  // May be undefined, or still belong to the leg chosen before, while new times are being worked
  // out.
  const found = usePrayers(leg, allSettings);

  // Asks the leg of the found prayers, not the chosen one, so that rows still on screen keep the
  // right texts and clocks until new ones arrive.
  const isTransit = found !== undefined && isTransitCheck(found.leg);
  // A stay begins and ends at the same airport, so its local clock is used and the tabs are
  // hidden. The chosen tab is kept and applies again on the next flight.
  const clocks = isTransit ? 'departure' : tab;
  const names = { departure: langText.Departure, current: langText.Current, arrival: langText.Arrival };
  const { showDetails, detailsRollup } = usePrayerDetails();
  const rows = found?.prayers.map((prayer, index) => {
    // Converted with the leg that the prayers were found for, as the clock depends on that leg.
    const { date, time } = timeBy(clocks, prayer.timeMS, found.leg);
    // Shared by the row and the popup with the details, so both show the same texts. An estimated
    // time gets a tilde, such as ~14:05.
    const shown = {
      prayer,
      date,
      time: prayer.estimated ? `~${time}` : time,
      phase: langText[phaseOf(prayer, isTransit)],
    };
    return {
      testId: `prayer_${index}`,
      img: prayerPictures[prayer.prayer],
      imgNotRound: true,
      tintMainImg: colors.primaryText,
      t1: prayer.prayer.toUpperCase(),
      label: shown.phase,
      t3: shown.time,
      t4: date,
      icon: ImageUri.NavDirectionIcon,
      tintRightIcon: colors.primaryText,
      iconRightRotate: prayer.qibla,
      iconNotRound: true,
      iconS: ImageUri.kaabaIcon,
      buttonBackgroundColor: prayer.type === 'in' ? colors.newThemeBG : undefined,
      // The popup also gets the name of the clock, since a time alone doesn't tell which zone it
      // is in.
      action: () => showDetails({ ...shown, clocks: names[clocks] }),
    };
  });

  const icons = {
    departure: ImageUri.departureTimezoneIcon,
    current: ImageUri.prayerTimesIcon,
    arrival: ImageUri.arrivalTimezoneIcon,
  };
  // Marked by the chosen tab and not by clocks, which can differ from it during a stay.
  const tabs = timeZones.map((zone) => ({
    text: names[zone],
    icon: icons[zone],
    selected: zone === tab,
    action: () => setTab(zone),
    testId: `${zone}_tab`,
  }));
  const loading = fluent(`${langText.Loading} ${langText.prayer_times}...`);

  const remove = () =>
    alone(async () => {
      // Counted before the deletion. If this was the only trip, the list of trips would be empty,
      // so the form for a new one opens instead.
      const isLast = allFlights.length === 1;
      // When the trip isn't deleted, the screen stays where it is.
      if (!(await deleteTrip(selectedTrip))) return;
      if (isLast) Navigation.goToFlightTimesInput(navigation);
      else Navigation.goToFlightTimesHistory(navigation);
    });
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      loadingSoft={leg !== undefined && found?.leg !== leg}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: FLIGHT_TIMES_NAME,
        mainHeading: fluent(`${langText.inflight} ${langText.prayer_times}`),
        rightIcon: ImageUri.fendoxHistoryIcon,
        rightAction: () => Navigation.goToFlightTimesHistory(navigation),
        rightIconLarge: true,
      }}
      content={
        <>
          <FlightTripFrame tripData={card} flightSelected={selected} flightSelector={(leg) => choose({ trip, leg })} />
          {leg && <FlightDial leg={leg} prayers={found?.leg === leg ? found.prayers : []} />}
          <MainButton
            small
            text={langText.buy_travel_esim}
            onPress={() => Navigation.goToKestroESim(navigation)}
            testID="buy_travel_esim"
            // As wide as other small buttons, or as the text needs.
            style={{ width: 'auto', minWidth: '45%', marginTop: 0, marginBottom: 16, paddingHorizontal: 16 }}
          />
          <MainList
            list={rows ?? []}
            tabs={leg && !isTransitCheck(leg) ? tabs : undefined}
            showSearch={false}
            noDataText={loading}
          />
          <GenericText
            colors={colors}
            text={found ? `* ${langText.prayer_buffer_note}` : loading}
            fontSize={12}
            styles={{ marginTop: 12, textAlign: 'center' }}
          />
        </>
      }
      footerInContent
      footerButtons={{
        horizontal: true,
        light: {
          text: isDeleting ? langText.in_progress : langText.Delete,
          disabled: isDeleting,
          action: remove,
          testId: 'flight_delete',
        },
        main: {
          text: langText.Settings,
          action: () => Navigation.goToFlightTimesSettings(navigation),
          testId: 'flight_settings',
        },
      }}
      popupRollup={detailsRollup}
    />
  );
}
