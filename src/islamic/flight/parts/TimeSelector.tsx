/*
 * Lets the user pick a time from two scrolling columns, and reports every pick as a whole new
 * "hour:minute" string. The parent owns the time: a column only derives its position from the
 * chosen entry, so a pick becomes visible once the parent passes the new time back. Taps go
 * straight from an entry to the callback, while keys and screen reader actions go through a step
 * function that keeps to the range and scrolls.
 */
import { useRef, type KeyboardEvent, type MouseEvent } from 'react';
import { ScrollView, View } from 'react-native';
import { twoDigits } from '#/foundation/format/time';
import { useLang } from '#/foundation/services/useLang';
import { platformOS } from '#/platform/device';
import { GenericText } from '#/ui/atoms/GenericText';
import { inkOn } from '#/ui/atoms/readable';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';

interface TimeSelectorProps {
  /** "07:30" */
  time: string;
  onChange: (time: string) => void;
}

/**
 * The index of an entry equals its number, from '00' up to end - 1. The slider values of a column
 * rely on this.
 */
const countTo = (end: number): string[] => Array.from({ length: end }, (_, index) => twoDigits(index));
const hours = countTo(24);
const minutes = countTo(60);

/** Time picker with a column for hours and one for minutes. */
export function TimeSelector({ time, onChange }: TimeSelectorProps) {
  const { langText } = useLang();
  // A time without a colon leaves the minute empty. It then matches no entry, and that column
  // shows nothing as chosen.
  const [hour = '', minute = ''] = time.split(':');
  return (
    <View style={{ width: '80%', flexDirection: 'row', justifyContent: 'center', gap: 24 }}>
      <Column
        heading={langText.Hours}
        testID="hour"
        entries={hours}
        chosen={hour}
        choose={(entry) => onChange(`${entry}:${minute}`)}
      />
      <Column
        heading={langText.Minutes}
        testID="minute"
        entries={minutes}
        chosen={minute}
        choose={(entry) => onChange(`${hour}:${entry}`)}
      />
    </View>
  );
}

interface ColumnProps {
  heading: string;
  testID: string;
  entries: readonly string[];
  chosen: string;
  choose: (entry: string) => void;
}

/**
 * The height of each entry, on which the scroll positions are based. The box is 5 * 52 + 8 = 268
 * high, where the 8 makes up for its border of 4 above and below.
 */
const rowHeight = 52;
/**
 * Odd, so that there is a middle row with (5 - 1) / 2 = 2 rows above it. To centre entry 9, the
 * list scrolls to (9 - 2) * 52 = 364.
 */
const rowsShown = 5;

/** A click would focus the entry, which screen readers don't know. */
const takeFocus = (event: MouseEvent<HTMLElement>) => {
  // Keeps the browser from moving the focus by itself. The column takes it instead, so that arrow
  // keys work right after a click.
  event.preventDefault();
  // Without preventScroll the page could jump to bring the column into view.
  event.currentTarget.focus({ preventScroll: true });
};

function Column({ heading, testID, entries, chosen, choose }: ColumnProps) {
  const { colors } = useTheme();
  const list = useRef<ScrollView>(null);
  // -1 when the chosen text is not an entry. A step up then lands on 0, and go limits a step down
  // to 0 as well.
  const at = entries.indexOf(chosen);
  /** Puts an entry in the middle. */
  const scrollTo = (index: number) =>
    list.current?.scrollTo({ y: (index - (rowsShown - 1) / 2) * rowHeight, animated: false });
  // Used by keys and screen reader actions, which may lead to an entry out of sight, hence the
  // scroll. A tap on an entry skips this, so the list stays still under the finger.
  const go = (index: number) => {
    // Steps stop at the ends and don't wrap: in the hours, 24 becomes 23 and -1 becomes 0.
    const entry = entries[Math.min(Math.max(index, 0), entries.length - 1)];
    // Only an empty list gets here, as its limits leave an index of -1.
    if (entry === undefined) return;
    choose(entry);
    scrollTo(entries.indexOf(entry));
  };
  const onKeyDown = (event: KeyboardEvent) => {
    // ArrowUp raises the value, as on a slider, although higher entries lie further down the list.
    // Other keys give undefined and keep their normal effect, so Tab still leaves the column.
    const next = { ArrowUp: at + 1, ArrowDown: at - 1, Home: 0, End: entries.length - 1 }[event.key];
    if (next === undefined) return;
    // The browser would scroll.
    event.preventDefault();
    go(next);
  };
  return (
    // For keys and screen readers, the column is one slider.
    <View
      testID={testID}
      accessible
      tabIndex={0}
      accessibilityRole="adjustable"
      aria-label={heading}
      aria-valuemin={0}
      aria-valuemax={entries.length - 1}
      aria-valuenow={Number(chosen)}
      aria-valuetext={`${chosen} ${heading}`}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => go(nativeEvent.actionName === 'increment' ? at + 1 : at - 1)}
      {...(platformOS === 'web' && { onKeyDown, onMouseDown: takeFocus })}
      style={{ width: 120, alignItems: 'center', gap: 8 }}
    >
      <GenericText colors={colors} text={heading} fontSize={14} fontWeight="800" />
      <View
        aria-hidden
        style={{
          width: '100%',
          height: rowsShown * rowHeight + 8,
          borderWidth: 4,
          borderRadius: 16,
          borderColor: colors.labelBG,
          overflow: 'hidden',
        }}
      >
        <ScrollView
          ref={list}
          tabIndex={-1}
          onLayout={() => scrollTo(at)}
          showsVerticalScrollIndicator={false}
          nestedScrollEnabled
        >
          {entries.map((entry) => (
            <Entry key={entry} text={entry} testID={testID} isChosen={entry === chosen} choose={choose} />
          ))}
        </ScrollView>
      </View>
    </View>
  );
}

interface EntryProps extends Pick<ColumnProps, 'testID' | 'choose'> {
  text: string;
  isChosen: boolean;
}

/**
 * Neither focusable nor accessible on its own, as the column around it speaks for all its entries.
 * Otherwise Tab would stop at every hour and minute.
 */
function Entry({ text, testID, isChosen, choose }: EntryProps) {
  const { colors } = useTheme();
  const backgroundColor = isChosen ? colors.labelBG : colors.shadedBG;
  return (
    <Tap
      testID={`${testID}_${text}`}
      accessible={false}
      focusable={false}
      accessibilityRole="none"
      onPress={() => choose(text)}
      style={{ height: rowHeight, alignItems: 'center', justifyContent: 'center', backgroundColor }}
    >
      <GenericText colors={colors} text={text} color={inkOn(backgroundColor, colors)} fontSize={20} fontWeight="800" />
    </Tap>
  );
}
