import { useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { Calendar } from './Calendar';
import { chooseDay, monthOf, rangeText, readDay, type Days } from './calendarDays';

interface CalendarOptions {
  /** Days as "2026-12-23". Read when the calendar is made, not followed. */
  startDateInitial?: string | null;
  /** A calendar without one picks single days; with "" it picks a range. */
  endDateInitial?: string | null;
  /** No later day can be chosen. */
  maxDate?: string | null;
  /** Called for each day that is tapped, also for one that is selected already. */
  onPick?: () => void;
}

/** A month calendar for a popup. It keeps the chosen days for as long as the screen that uses it is there. */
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
    /** "5 Jan 24 - 9 Jan 24", or the invitation to choose. */
    rangeString: rangeText(days, langText),
    clearDates: (): void => setDays({ start: '', end: '' }),
  };
}
