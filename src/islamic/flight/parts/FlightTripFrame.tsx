/*
 * Draws a trip as a bordered card from rows that are already formatted. Each row is either a stay,
 * with one airport and a duration, or a flight, with a departure block, a plane and an arrival
 * block. The choice depends on the airport codes alone. The card keeps no state: the parent passes
 * the selected index in and hears about taps through a callback, so the same card serves as a
 * plain summary, a link to a trip or a selector of flights.
 */
import { Fragment } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { isRTL } from '#/foundation/constants';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { MaybeTap } from '#/ui/atoms/MaybeTap';
import { Picture } from '#/ui/atoms/Picture';
import { inkOn } from '#/ui/atoms/readable';
import { useTheme } from '#/ui/atoms/useTheme';
import type { TripCardEnd, TripCardRow } from '../lib/trip';

interface FlightTripFrameProps {
  /**
   * A row with the same code at both ends, such as DOH to DOH, is drawn as a stay; with two
   * different codes it is drawn as a flight. Rows are keyed and reported by position, so their
   * order has to match the list the parent indexes.
   */
  tripData: readonly TripCardRow[];
  /** Without it the rows can't be pressed. */
  flightSelector?: (index: number) => void;
  /**
   * Index in tripData of the row to shade. When it is left out, no index equals undefined and no
   * row is shaded.
   */
  flightSelected?: number;
  testID?: string;
}

/** A trip as a card, with a row for each flight and each stay. */
export function FlightTripFrame({ tripData, flightSelector, flightSelected, testID = 'trip' }: FlightTripFrameProps) {
  const { colors } = useTheme();
  // Without this, an empty trip would still leave a bordered box and its margin on the screen.
  if (tripData.length === 0) return null;
  return (
    <View
      testID={testID}
      style={{
        width: '90%',
        marginBottom: 16,
        borderWidth: 1,
        borderRadius: 16,
        borderColor: colors.listBorder,
        overflow: 'hidden',
      }}
    >
      {tripData.map((row, index) => (
        <Fragment key={index}>
          {index > 0 && <View style={{ height: 2, backgroundColor: colors.newThemeColor }} />}
          <MaybeTap
            testID={`${testID}_row_${index}`}
            onPress={flightSelector && (() => flightSelector(index))}
            style={{ backgroundColor: index === flightSelected ? colors.shadedBG : undefined }}
          >
            {row.start.code === row.end.code ? <Stay row={row} /> : <FlightRow row={row} />}
          </MaybeTap>
        </Fragment>
      ))}
    </View>
  );
}

/**
 * Both ends are the same airport here, so the start alone names it, and the dates and times of the
 * row are not shown.
 */
function Stay({ row: { start, duration } }: { row: TripCardRow }) {
  const { langText } = useLang();
  return (
    <View style={{ minHeight: 80, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 }}>
      <Chip text={fluent(`# ${langText.Transit}`, start.code)} isOutlined />
      <Chip text={duration} />
    </View>
  );
}

/**
 * The two ends share the free width equally, which keeps the plane in the middle however long the
 * airport names are. The plane is turned by 90 degrees one way or the other, as its picture is
 * drawn upright.
 */
function FlightRow({ row: { start, end, flightNumber, duration } }: { row: TripCardRow }) {
  const { colors } = useTheme();
  return (
    <View style={{ minHeight: 144, flexDirection: 'row', alignItems: 'center', padding: 16 }}>
      <End {...start} />
      <View style={{ alignItems: 'center', gap: 4, paddingHorizontal: 8 }}>
        {flightNumber && <Chip text={flightNumber} isOutlined />}
        {/* The plane points to the arrival. In right-to-left languages the row is mirrored. */}
        <Picture
          source={ImageUri.FlightIcon}
          tintColor={colors.newThemeColor}
          style={{ width: 44, height: 44, transform: [{ rotate: isRTL ? '-90deg' : '90deg' }] }}
        />
        <Chip text={duration} />
      </View>
      <End {...end} isArrival />
    </View>
  );
}

/**
 * The arrival block is aligned to the far edge and the departure block to the near one, so both
 * texts hug the sides of the card.
 */
function End({ code, name, date, time, isArrival = false }: TripCardEnd & { isArrival?: boolean }) {
  const { colors } = useTheme();
  // Spread into all four texts, so that they can't differ in alignment or theme.
  const text = { colors, left: !isArrival };
  return (
    <View style={{ flex: 1, alignItems: isArrival ? 'flex-end' : 'flex-start' }}>
      <GenericText {...text} text={code} fontSize={24} fontWeight="800" />
      <GenericText {...text} text={name} fontSize={12} fontWeight="400" numberOfLines={2} />
      <GenericText {...text} text={date} fontSize={14} fontWeight="400" styles={{ marginTop: 8 }} />
      <GenericText {...text} text={time} fontSize={18} fontWeight="800" />
    </View>
  );
}

function Chip({ text, isOutlined = false }: { text: string; isOutlined?: boolean }) {
  const { colors } = useTheme();
  // A filled chip needs ink that is readable on labelBG, while an outlined one has no background
  // of its own and shows the card or the shaded row behind it.
  const ink = isOutlined ? colors.primaryText : inkOn(colors.labelBG, colors);
  return (
    <View
      style={{
        paddingHorizontal: 12,
        paddingVertical: 2,
        borderWidth: isOutlined ? 1 : 0,
        borderRadius: 16,
        borderColor: colors.primaryText,
        backgroundColor: isOutlined ? undefined : colors.labelBG,
      }}
    >
      <GenericText colors={colors} text={text} color={ink} fontSize={12} fontWeight="800" />
    </View>
  );
}
