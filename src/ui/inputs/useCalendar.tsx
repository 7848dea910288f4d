import { useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { Calendar } from './Calendar';
import { chooseDay, monthOf, rangeText, readDay, type Days } from './calendarDays';

interface CalendarOptions {
  /** Days as "2026-12-23". Only the initial value counts. */
  startDateInitial?: string | null;
  /** Without it, the calendar picks single days. With "", it picks a range. */
  endDateInitial?: string | null;
  /** The last day that can be selected. */
  maxDate?: string | null;
  /** Called for each tapped day, even if it was selected already. */
  onPick?: () => void;
}

/** A month calendar for a popup. It keeps the selection while the screen is mounted. */
export function useCalendar({ startDateInitial, endDateInitial, maxDate, onPick }: CalendarOptions = {}) {
  const { langText } = useLang();
  const [days, setDays] = useState<Days>(() => ({ start: readDay(startDateInitial), end: readDay(endDateInitial) }));
  const [month, setMonth] = useState(() => monthOf(days.start ? Date.parse(`${days.start}T12:00`) : Date.now()));
  const isSingle = endDateInitial == null;
  return {
    calendarUI: (
      <Calendar
        days={days}
        month={month}
        isSingle={isSingle}
        maxDay={readDay(maxDate)}
        onMonth={setMonth}
        onDay={(day) => {
          setDays((before) => chooseDay(before, day, isSingle));
          onPick?.();
        }}
        onClear={(end) => setDays((before) => ({ ...before, [end]: '' }))}
      />
    ),
    startDate: days.start,
    endDate: days.end,
    /** "5 Jan 24 - 9 Jan 24", or a prompt to choose. */
    rangeString: rangeText(days, langText),
    clearDates: (): void => setDays({ start: '', end: '' }),
  };
}
