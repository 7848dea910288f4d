/*
 * Keeps two layers of state: the applied filter (`token` and `days`), which the caller reads, and
 * a draft (`choice` and the dates of the calendar), which the sheet edits. Only the Filter button
 * copies the draft into the applied filter, and Clear empties the applied one at once. One sheet
 * serves both filters, and `open` tells which of them it shows.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { pictureSource } from '#/foundation/display';
import { useChain } from '#/foundation/services/useChain';
import { useLang } from '#/foundation/services/useLang';
import type { MainContainerParm } from '../frame/MainContainer';
import { rangeText, type Days } from '../inputs/calendarDays';
import { useCalendar } from '../inputs/useCalendar';
import { tokenKey, type FilterToken, type FilterTokens } from '../lists/seenTokens';
import { TokenFilter } from '../lists/TokenFilter';
import type { TopIcon } from '../lists/TopIcons';

interface FilterOptions {
  /** Selected at first, and again whenever another one is given. */
  givenToken?: FilterToken;
  /** The owner of the history. A new one clears the dates. */
  owner: string;
  seen: FilterTokens;
  /** False if there are few tokens to choose from. By default, the list decides. */
  searchTokens?: boolean;
}

const allDays: Days = { start: '', end: '' };

/** The two filters of a history: their buttons, the sheet to choose in, and the selection. */
export function useHistoryFilters({ givenToken, owner, seen, searchTokens }: FilterOptions) {
  const { langText } = useLang();
  const { allChainsServer } = useChain();
  const calendar = useCalendar({ startDateInitial: '', endDateInitial: '' });
  const [open, setOpen] = useState<'tokens' | 'calender'>();
  const [days, setDays] = useState(allDays);
  const [token, setToken] = useState(givenToken);
  const [choice, setChoice] = useState<FilterToken>();

  // Compared by key, so that a caller may pass a new object for the same token in each render
  // without resetting the selection.
  const givenKey = givenToken && tokenKey(givenToken);
  const [known, setKnown] = useState({ owner, givenKey });
  // Setting state during the render makes React render again before anything of the old owner's
  // filter is shown. `setKnown` has to be among these calls: without it the condition would stay
  // true and the render would loop.
  if (known.owner !== owner || known.givenKey !== givenKey) {
    setKnown({ owner, givenKey });
    setOpen(undefined);
    // The two resets are independent: a new owner with the same given token loses the dates but
    // keeps the chosen token.
    if (known.givenKey !== givenKey) setToken(givenToken);
    if (known.owner !== owner) {
      setDays(allDays);
      calendar.clearDates();
    }
  }

  // Applies only the draft of the open sheet. If no token is chosen in it, `choice` is undefined
  // and the token filter is lifted.
  const filter = (): void => {
    if (open === 'calender') setDays({ start: calendar.startDate, end: calendar.endDate });
    else setToken(choice);
    setOpen(undefined);
  };
  const clear = (): void => {
    if (open === 'calender') {
      // The calendar keeps its own dates, so they have to be emptied along with the applied ones.
      calendar.clearDates();
      setDays(allDays);
    } else setToken(undefined);
    setOpen(undefined);
  };
  const tokenButton: TopIcon = {
    testId: 'history_filter_token',
    action: () => {
      // Starts the draft from the applied token, which drops a choice that was left without
      // pressing Filter.
      setChoice(token);
      setOpen('tokens');
    },
    ...(token
      ? {
          iconText: `${token.symbol.toUpperCase()} (${allChainsServer[token.blockChain]?.name ?? ''})`,
          icon: pictureSource(token.logoURI) ?? ImageUri.filterIcon,
          noTint: Boolean(token.logoURI),
        }
      : { iconText: langText.filter_token, icon: ImageUri.filterIcon }),
  };
  const dateButton: TopIcon = {
    testId: 'history_filter_date',
    iconText: rangeText(days, langText),
    icon: ImageUri.calenderIcon,
    action: () => setOpen('calender'),
  };
  const contents = {
    tokens: <TokenFilter seen={seen} chosen={choice} choose={setChoice} showSearch={searchTokens} />,
    calender: calendar.calendarUI,
  };
  // The object exists even while nothing is open; then its `content` is undefined.
  const filterPopupRollup: MainContainerParm['popupRollup'] = {
    name: open === 'tokens' ? langText.filter_token : langText.select_date,
    closeAction: () => setOpen(undefined),
    buttons: {
      light: { text: langText.Clear, action: clear, testId: 'history_filter_clear' },
      main: { text: langText.Filter, action: filter, testId: 'history_filter_apply' },
    },
    content: open && contents[open],
  };
  return { token, fromDate: days.start, toDate: days.end, tokenButton, dateButton, filterPopupRollup };
}
