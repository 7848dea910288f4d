import { memo } from 'react';
import { FlatList, View, type LayoutChangeEvent, type ViewStyle } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { flagPicture } from '#/foundation/display';
import type { AirportRecord, FlightEnd } from '#/foundation/records/islamic';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { platformOS } from '#/platform/device';
import { cardShadow } from '#/ui/atoms/shadows';
import { GenericText, lineHeightOf } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainInput } from '#/ui/inputs/MainInput';
import { underMenu } from '#/ui/inputs/underMenu';
import { ListButton } from '#/ui/lists/ListButton';
import { isAirport, isComplete, type Side } from '../lib/form';

interface AirportFieldProps {
  side: Side;
  end: FlightEnd;
  /** Matching airports, while the user types. */
  suggestions: readonly AirportRecord[];
  /** The list of the other field covers this one. */
  isCovered: boolean;
  /** The user types here, or has typed here last. */
  isTyped: boolean;
  /** The search for the typed text is still running. */
  isSearching: boolean;
  onType: (text: string) => void;
  onChoose: (side: Side, code: string) => void;
  onDate: () => void;
  onTime: () => void;
  tutorialRegister: (id: string, event: LayoutChangeEvent) => void;
}

const rowsShown = 3;
/** A row has two lines, 4 points above and below them. */
const rowHeight = lineHeightOf(16) + lineHeightOf(12) + 8;
/** Large texts of the phone make the rows higher, but not the list. */
const listHeight = rowsShown * rowHeight + 2;

/**
 * A style for the views around an open list. Android only scrolls a list that lies within the bounds of its parents. So a
 * transparent border extends them up to its top, and a negative margin keeps their content in place.
 */
export const aroundList = (isOpen: boolean, marginTop = 0): ViewStyle =>
  isOpen && platformOS === 'android'
    ? {
        marginTop: marginTop - listHeight,
        borderTopWidth: listHeight,
        borderColor: 'transparent',
        // Touches beside the list reach what lies behind.
        pointerEvents: 'box-none',
      }
    : { marginTop };

/** One end of a flight: its airport, with the date and the time there. */
export function AirportField({ side, end, suggestions, isSearching, tutorialRegister, ...props }: AirportFieldProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { airport, date, time } = end;
  const isDeparture = side === 'departure';
  const isKnown = isAirport(airport);
  // While suggestions are shown, the text isn't an airport code yet.
  const isTyping = airport === '' || isSearching || suggestions.length > 0;
  const borderColor = isTyping ? colors.listBorder : isComplete(end) ? colors.greenText : colors.redText;
  const icon = isDeparture ? ImageUri.departureTimezoneIcon : ImageUri.arrivalTimezoneIcon;
  return (
    <View
      onLayout={(event) => tutorialRegister(`av_airports_${side}`, event)}
      style={[
        // On phones, a field can lose the focus when this changes. So it doesn't follow the list, which comes and goes
        // while the user types.
        { width: '100%', zIndex: props.isTyped ? 10 : 0 },
        aroundList(suggestions.length > 0),
      ]}
    >
      <MainInput
        testID={`${side}_input`}
        label={fluent(`${isDeparture ? langText.Departure : langText.Arrival} ${langText.Airport}`)}
        value={airport}
        onChangeText={props.onType}
        smallCorner
        fontSize={isKnown ? 24 : 14}
        leftIcon={airport ? icon : undefined}
        rightElement={
          date && time ? (
            <View style={{ alignItems: 'flex-end', marginHorizontal: 8 }}>
              <GenericText colors={colors} text={date} fontSize={12} fontWeight="400" />
              <GenericText colors={colors} text={time} fontSize={16} fontWeight="800" />
            </View>
          ) : undefined
        }
        rightIcon2={ImageUri.calenderIcon}
        rightIconName2={langText.Date}
        rightAction2={props.onDate}
        rightIcon={ImageUri.clockIcon}
        rightIconName={langText.Time}
        rightAction={props.onTime}
        style={{ borderColor }}
        containerStyle={underMenu(props.isCovered)}
      />
      {isDeparture && (
        <View
          onLayout={(event) => tutorialRegister('av_datetime', event)}
          style={{ position: 'absolute', end: '5%', top: 8, width: 96, height: 40, pointerEvents: 'none' }}
        />
      )}
      {suggestions.length > 0 && <Suggestions side={side} airports={suggestions} onChoose={props.onChoose} />}
    </View>
  );
}

interface SuggestionsProps extends Pick<AirportFieldProps, 'side' | 'onChoose'> {
  airports: readonly AirportRecord[];
}

/** Memoised, so that it isn't redrawn at each key press. */
const Suggestions = memo(function Suggestions({ side, airports, onChoose }: SuggestionsProps) {
  const { colors } = useTheme();
  return (
    <View
      style={[
        {
          position: 'absolute',
          // Opens upwards, over the content above the field.
          bottom: '100%',
          alignSelf: 'center',
          width: '90%',
          maxHeight: listHeight,
          borderWidth: 1,
          borderRadius: 12,
          borderColor: colors.listBorder,
          backgroundColor: colors.newThemeBG,
          overflow: 'hidden',
        },
        cardShadow(colors),
      ]}
    >
      <FlatList
        data={airports}
        keyExtractor={({ code }) => code}
        keyboardShouldPersistTaps="handled"
        initialNumToRender={rowsShown}
        windowSize={3}
        renderItem={({ item: { code, city, name, country } }) => (
          <ListButton
            colors={colors}
            testId={`airport_${code}`}
            t1={code}
            t2={city}
            t4={name}
            icon={{ uri: flagPicture(country) }}
            iconNotRound
            buttonsHeight={rowHeight}
            action={() => onChoose(side, code)}
          />
        )}
      />
    </View>
  );
});
