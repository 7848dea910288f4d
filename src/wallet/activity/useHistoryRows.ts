/*
 * Prepares everything a history row shows besides the record itself: contacts, chains, currency,
 * language, colours and the way to the receipt. This happens in two memoized steps: the first
 * builds a row maker from these values, the second applies it to the records. New records
 * therefore reuse the maker, while a change of language or currency replaces it and with it the
 * rows.
 */
import { useMemo } from 'react';
import { useChain } from '#/foundation/services/useChain';
import { useContacts } from '#/foundation/services/useContacts';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import type { HistoryItem, UserToken } from '#/foundation/types';
import { useTheme } from '#/ui/atoms/useTheme';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { createHistoryRows, type HistoryView } from './historyRows';

interface RowsOptions extends Pick<HistoryView, 'tab' | 'wallet' | 'contact' | 'prices'> {
  selectedToken: UserToken | undefined;
}

/** Turns records into rows, which are rebuilt only when something in them has changed. */
export function useHistoryRows(
  records: readonly HistoryItem[],
  { tab, wallet, contact, prices, selectedToken }: RowsOptions,
): readonly listButtonObj[] {
  const navigation = useScreenNavigation();
  const { colors } = useTheme();
  const { langText } = useLang();
  const { contactList } = useContacts();
  const { allChainsServer: chains } = useChain();
  const { curSign: sign, curRate: rate } = useCur();
  const settings = useAppSelector(({ setting }) => setting.serverSettings);
  // Only these two values are taken, so a new token object with the same symbol and price doesn't
  // cause a rebuild.
  const { symbol = '', price } = selectedToken ?? {};
  const makeRows = useMemo(() => {
    // Built inside the memo, as a new object among the dependencies would defeat it. Whatever is
    // used in here must also be in the list below, or rows would show outdated values.
    const own = { tab, wallet, contact, prices, token: { symbol, price }, cur: { sign, rate } };
    const open: HistoryView['open'] = (receipt) => Navigation.goToTransactionDetail(navigation, receipt);
    return createHistoryRows({ ...own, contactList, chains, settings, langText, colors, open });
  }, [
    tab,
    wallet,
    contact,
    prices,
    symbol,
    price,
    sign,
    rate,
    contactList,
    chains,
    settings,
    langText,
    colors,
    navigation,
  ]);
  return useMemo(() => makeRows(records), [makeRows, records]);
}
