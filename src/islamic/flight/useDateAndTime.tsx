/*
 * Holds which picker is open, for which side and for which step, and builds the matching bottom
 * sheet on each render. A date chosen for a side that has no time leads straight on to the time
 * sheet. Results leave through `change` as partial updates for one side, so the hook never edits
 * `form` itself. The time being picked is a draft kept here until it is confirmed.
 */
import { useState } from 'react';
import { formatDate } from '#/foundation/display';
import type { Flight, FlightEnd } from '#/foundation/records/islamic';
import { useLang } from '#/foundation/services/useLang';
import type { MainContainerParm } from '#/ui/frame/MainContainer';
import { useCalendar } from '#/ui/inputs/useCalendar';
import type { Side } from './lib/form';
import { TimeSelector } from './parts/TimeSelector';

interface DateAndTime {
  form: Flight;
  change: (side: Side, changed: Partial<FlightEnd>) => void;
}

/**
 * Stands in wherever a time is missing: as the draft's start and as the time of an end that only
 * has a date.
 */
const midnight = '00:00';

/** Bottom sheets that pick the date and the time of departure and arrival. */
export function useDateAndTime({ form, change }: DateAndTime) {
  const { langText } = useLang();
  const [open, setOpen] = useState<{ side: Side; what: 'date' | 'time' }>();
  // One draft serves both sides, so it must be set again whenever the time sheet opens; `openTime`
  // does that.
  const [time, setTime] = useState(midnight);
  const { calendarUI, startDate, clearDates } = useCalendar({ startDateInitial: '' });

  // Sets the draft before the sheet shows, or the picker would start at the time last picked for
  // the other side.
  const openTime = (side: Side) => {
    setTime(form[side].time || midnight);
    setOpen({ side, what: 'time' });
  };
  const close = () => setOpen(undefined);

  const dateSheet = (side: Side): MainContainerParm['popupRollup'] => {
    const select = () => {
      change(side, { date: startDate });
      // Ask for the time next.
      if (startDate && !form[side].time) openTime(side);
      else close();
    };
    const clear = () => {
      clearDates();
      close();
    };
    return {
      name: langText.select_date,
      closeAction: close,
      content: calendarUI,
      buttons: {
        light: { text: langText.Clear, action: clear, testId: 'flight_date_clear' },
        main: { text: langText.Select, action: select, testId: 'flight_date_select' },
      },
    };
  };

  const timeSheet = (side: Side): MainContainerParm['popupRollup'] => {
    const end = form[side];
    // Returns a handler rather than running at once, since the sheet is built during rendering.
    // Select also fills in today if the end has no date, so a time is not stored without one.
    const finish = (changed: Partial<FlightEnd>) => () => {
      change(side, changed);
      close();
    };
    // A date without a time starts at midnight.
    const filled = { time: end.time || (end.date && midnight) };
    return {
      name: langText.Time,
      closeAction: finish(filled),
      height: 'auto',
      content: <TimeSelector time={time} onChange={setTime} />,
      buttons: {
        light: {
          text: langText.Clear,
          action: finish(end.time ? { time: '' } : filled),
          testId: 'flight_time_clear',
        },
        main: {
          text: langText.Select,
          action: finish({ time, date: end.date || formatDate(Date.now()) }),
          testId: 'flight_time_select',
        },
      },
    };
  };

  return {
    openDate: (side: Side) => setOpen({ side, what: 'date' }),
    openTime,
    /** The open sheet, if any. */
    popupRollup: open && (open.what === 'date' ? dateSheet : timeSheet)(open.side),
  };
}
