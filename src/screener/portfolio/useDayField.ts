import { useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import type { MainContainerParm } from '#/ui/frame/MainContainer';
import { useCalendar } from '#/ui/inputs/useCalendar';
import { utcDay } from './lib/transactionForm';

/** Formats a day like the phone, and independent of the time zone. */
const written = (day: string): string =>
  new Date(`${day}T00:00:00Z`).toLocaleDateString(undefined, {
    dateStyle: 'medium',
    timeZone: 'UTC',
    numberingSystem: 'latn',
  });

/** A field for a past day, picked from a calendar in the frame's sheet. It starts with `time`, or with today. */
export function useDayField(time: number | undefined) {
  const { langText } = useLang();
  const [today] = useState(() => utcDay(Date.now()));
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const { calendarUI, startDate: day } = useCalendar({
    startDateInitial: time ? utcDay(time) : today,
    maxDate: today,
    onPick: close,
  });
  const popupRollup: MainContainerParm['popupRollup'] = isOpen
    ? { height: 440, name: langText.select_date, content: calendarUI, closeAction: close }
    : undefined;
  return { day, text: day && written(day), open: () => setOpen(true), popupRollup };
}
