/*
 * Renders one month as a grid of days, below arrows to the neighbouring months and boxes with the
 * selected days. The selection and the month belong to the parent: taps only report through onDay,
 * onClear and onMonth, and the calendar looks different once new props arrive. monthCells works
 * out the state of each day, which is then turned into a background, a text style and a label for
 * screen readers.
 */
import { useState } from 'react';
import { View, type ViewStyle } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { hexToRgbaColor } from '#/foundation/display';
import { useLang } from '#/foundation/services/useLang';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { inkOn } from '../atoms/readable';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';
import { useTheme } from '../atoms/useTheme';
import {
  dayText,
  monthCells,
  monthName,
  nextMonth,
  weekDays,
  type DayCell,
  type Days,
  type Month,
} from './calendarDays';

interface CalendarProps {
  /**
   * The start and end of the selection. An empty string stands for a day that isn't selected yet.
   */
  days: Days;
  month: Month;
  /**
   * Hides the box of the end day. The grid then treats the start as the end too, so that the one
   * selected day is round on both sides.
   */
  isSingle: boolean;
  /**
   * Only handed on to monthCells. What blocks a tap in the grid is isDisabled of the cell.
   */
  maxDay: string;
  /**
   * Gets the month to show, not the step towards it.
   */
  onMonth: (month: Month) => void;
  /**
   * Gets the tapped day but not which end it is for; that is up to the parent.
   */
  onDay: (day: string) => void;
  /**
   * Called only for a day that is set, as the box of an empty one is disabled.
   */
  onClear: (end: keyof Days) => void;
}

/**
 * Also sets how round the ends of a range are, see below.
 */
const cellHeight = 38;

/** One month to pick days from. */
export function Calendar({ days, month, isSingle, maxDay, onMonth, onDay, onClear }: CalendarProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // React calls the function once, on the first render, so monthCells gets the same time on each
  // later one.
  const [now] = useState(Date.now);
  // A flat list in reading order. Each cell is a seventh of the width, so the grid wraps after
  // seven, and the first cell lands under the first name of weekDays.
  const cells = monthCells(month, days, { now, maxDay });
  return (
    <View style={{ width: '90%', paddingBottom: 8 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
        <MonthButton step={-1} month={month} onMonth={onMonth} />
        <GenericText colors={colors} text={monthName(month, langText)} fontSize={22} fontWeight="800" />
        <MonthButton step={1} month={month} onMonth={onMonth} />
      </View>
      <View
        style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, marginVertical: 12 }}
      >
        <DayBox
          text={days.start ? dayText(days.start, langText) : langText.start_date}
          isSet={days.start !== ''}
          hint={langText.Clear}
          onPress={() => onClear('start')}
          testID="calendar_start"
        />
        {!isSingle && (
          <>
            <GenericText colors={colors} text="-" fontSize={16} fontWeight="800" />
            <DayBox
              text={days.end ? dayText(days.end, langText) : langText.end_date}
              isSet={days.end !== ''}
              hint={langText.Clear}
              onPress={() => onClear('end')}
              testID="calendar_end"
            />
          </>
        )}
      </View>
      <View style={{ flexDirection: 'row' }}>
        {weekDays.map((name, column) => (
          <View key={name} style={{ width: `${100 / 7}%`, alignItems: 'center' }}>
            <GenericText colors={colors} text={langText[name]} fontWeight="800" testId={`day_name_${column}`} />
          </View>
        ))}
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
        {cells.map((cell) => (
          <Day
            key={cell.day}
            cell={isSingle ? { ...cell, isEnd: cell.isStart } : cell}
            colors={colors}
            onPress={onDay}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * An arrow to the month before (-1) or after (1). Its label is the name of the month it leads to,
 * so a screen reader announces where the tap goes.
 */
function MonthButton({ step, month, onMonth }: { step: 1 | -1; month: Month; onMonth: (month: Month) => void }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // The label and the tap share this value, so they can't name different months.
  const target = nextMonth(month, step);
  return (
    <Tap
      testID={step === 1 ? 'calendar_next' : 'calendar_previous'}
      accessibilityLabel={monthName(target, langText)}
      onPress={() => onMonth(target)}
      style={{ width: 44, height: 44, alignItems: 'center', justifyContent: 'center' }}
    >
      <Icon
        image={step === 1 ? ImageUri.forwardArrowIcon : ImageUri.backIcon}
        size={20}
        tintColor={colors.primaryText}
        turns
      />
    </Tap>
  );
}

interface DayBoxProps {
  /**
   * The selected day, or what the box is for while it is empty.
   */
  text: string;
  /**
   * If false, the box can't be tapped, its text is faded and the cross is missing.
   */
  isSet: boolean;
  /** For screen readers: the action of a tap. */
  hint: string;
  onPress: () => void;
  testID: string;
}

/** A selected day. A tap clears it. */
function DayBox({ text, isSet, hint, onPress, testID }: DayBoxProps) {
  const { colors } = useTheme();
  return (
    <Tap
      testID={testID}
      accessibilityLabel={isSet ? `${hint}: ${text}` : text}
      disabled={!isSet}
      onPress={onPress}
      style={{
        flex: 1,
        minHeight: 44,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 8,
        borderWidth: 1,
        borderRadius: 12,
        borderColor: colors.listBorder,
        backgroundColor: colors.newThemeBG,
      }}
    >
      <GenericText
        colors={colors}
        text={text}
        fontSize={14}
        fontWeight={isSet ? '800' : '400'}
        styles={{ opacity: isSet ? 1 : 0.7 }}
      />
      {isSet && <Icon image={ImageUri.closeIcon} size={12} tintColor={colors.primaryText} />}
    </Tap>
  );
}

/**
 * Half of 38 is 19, which turns a side with both corners rounded into a half circle.
 */
const rounded = cellHeight / 2;

/** The background of a day. A range has round ends. */
function groundOf({ isStart, isEnd, isInRange }: DayCell, { labelBG }: ThemeColors): ViewStyle | undefined {
  // This check comes first, so a day in the range is square and half transparent even if it were
  // also an end. The ends get their look only if isInRange is false for them.
  if (isInRange) return { backgroundColor: hexToRgbaColor(labelBG, 0.5) };
  if (!isStart && !isEnd) return undefined;
  // A start day is round only at its start and an end day only at its end, so both join the days
  // between them. A day that is both gets 19 at all corners. Start and end, unlike left and right,
  // follow the direction of the script.
  const [start, end] = [isStart ? rounded : 0, isEnd ? rounded : 0];
  return {
    backgroundColor: labelBG,
    borderTopStartRadius: start,
    borderBottomStartRadius: start,
    borderTopEndRadius: end,
    borderBottomEndRadius: end,
  };
}

/**
 * A day is drawn at 0.25 if it is disabled, even when selected. A faded day gets 0.5, unless it is
 * selected: then it is fully visible.
 */
function Day({ cell, colors, onPress }: { cell: DayCell; colors: ThemeColors; onPress: (day: string) => void }) {
  const { langText } = useLang();
  // Only the ends count, not the days between them. They have the full labelBG behind them, so
  // their text needs a colour made for it.
  const isChosen = cell.isStart || cell.isEnd;
  return (
    <Tap
      testID={`day_${cell.day}`}
      accessibilityLabel={dayText(cell.day, langText)}
      accessibilityState={{ selected: isChosen, disabled: cell.isDisabled }}
      disabled={cell.isDisabled}
      onPress={() => onPress(cell.day)}
      style={[
        {
          width: `${100 / 7}%`,
          height: cellHeight,
          marginVertical: 2,
          alignItems: 'center',
          justifyContent: 'center',
        },
        groundOf(cell, colors),
      ]}
    >
      <GenericText
        colors={colors}
        text={String(cell.number)}
        color={isChosen ? inkOn(colors.labelBG, colors) : colors.primaryText}
        fontSize={16}
        fontWeight={isChosen ? '800' : '400'}
        styles={{ opacity: cell.isDisabled ? 0.25 : cell.isFaded && !isChosen ? 0.5 : 1 }}
      />
      {cell.isToday && (
        <View
          style={{
            position: 'absolute',
            bottom: 5,
            width: 5,
            height: 5,
            borderRadius: 3,
            backgroundColor: colors.greenText,
          }}
        />
      )}
    </Tap>
  );
}
