/*
 * Keeps the typed text of a search field and decides when it no longer fits the list. Changes of
 * rows, tiles or tab are noticed during rendering, while the server and the hiding of the list are
 * handled in effects.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { byText } from '#/foundation/rules/tokens';
import type { gridObj } from './gridObj';
import type { listButtonObj } from './listButtonObj';

interface Search {
  isShown: boolean;
  rows: readonly listButtonObj[] | undefined;
  tiles: readonly gridObj[] | undefined;
  /** The text of the selected tab. */
  tab: string | undefined;
  serverSearch?: (text: string) => void;
}

/**
 * Sorted, so that rows which only change places, as after a change of prices, give the same
 * string.
 */
const names = ({ rows, tiles }: Pick<Search, 'rows' | 'tiles'>): string =>
  [...(rows ?? []).map(({ t1 = '' }) => t1), ...(tiles ?? []).map(({ name = '' }) => name)].sort(byText).join('\n');

/** The text in a list's search field. It is cleared when other rows are shown, but not when prices change. */
export function useSearch({ isShown, rows, tiles, tab, serverSearch }: Search) {
  const [text, setText] = useState('');
  const [shown, setShown] = useState({ rows, tiles, tab });

  if (shown.rows !== rows || shown.tiles !== tiles || shown.tab !== tab) {
    setShown({ rows, tiles, tab });
    // With a server search, new rows are the results for this text, so only another tab clears it.
    const areOther = () => !serverSearch && names(shown) !== names({ rows, tiles });
    if (text && (shown.tab !== tab || areOther())) setText('');
  }

  // An effect event sees the latest callback, so a new function from the parent doesn't repeat the
  // search.
  const tellServer = useEffectEvent((typed: string) => {
    serverSearch?.(typed);
  });
  useEffect(() => tellServer(text), [text]);

  const forget = useEffectEvent(() => {
    if (!text) return;
    if (serverSearch) serverSearch('');
    else setText('');
  });
  const wasShown = useRef(isShown);
  useEffect(() => {
    const isHidden = wasShown.current && !isShown;
    wasShown.current = isShown;
    if (!isHidden) return undefined;
    // Showing the list again within 50 ms cancels this.
    const timer = setTimeout(() => forget(), 50);
    return () => clearTimeout(timer);
  }, [isShown]);

  return [text, setText] as const;
}
