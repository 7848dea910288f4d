/** Turns history records into list rows, grouped by date. */
import type { ViewStyle } from 'react-native';
import { shortenText } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import { timeAdj } from '#/foundation/format/time';
import { worthText } from '#/foundation/format/worth';
import { findContact } from '#/foundation/rules/contacts';
import { sameText } from '#/foundation/rules/wallets';
import type {
  ContactEntry,
  ContactList,
  CurData,
  FamilyAddresses,
  HistoryItem,
  ServerSettings,
  SupportedChain,
  UserToken,
} from '#/foundation/types';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import { coinPictures } from '#/ui/lists/coinPictures';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { avatarOf } from '../people/contactPicture';
import { isListed, isSentBy, labelOf, outcomeOf, type HistoryTab } from './records';

/** Everything else that the rows depend on. */
export interface HistoryView {
  tab: HistoryTab;
  wallet: FamilyAddresses;
  /** Shows only payments with this contact. */
  contact?: ContactEntry;
  contactList: ContactList;
  chains: Readonly<Record<number, SupportedChain>>;
  settings: ServerSettings;
  langText: LangText;
  colors: Pick<ThemeColors, 'listBorder'>;
  cur: Pick<CurData, 'sign' | 'rate'>;
  /** In USD, by upper-case symbol; 0 where there is none. */
  prices: Readonly<Record<string, number>>;
  /** The selected token. Its price is used for its payments. */
  token?: Pick<UserToken, 'symbol' | 'price'>;
  open: (receipt: { historyItem: HistoryItem; contact?: ContactEntry }) => void;
}

function paymentRow(record: HistoryItem, view: HistoryView): listButtonObj {
  const { tab, wallet, langText, contactList, token, prices, cur } = view;
  const { symbol, amount } = record;
  const isSent = isSentBy(wallet, record);
  const contact = findContact({ contactList, historyItem: record, from: isSent });
  const sign = isSent ? '-' : '';
  const price = (sameText(token?.symbol, symbol) && token?.price) || prices[symbol];
  const worth = worthText(price === undefined || amount === '' ? undefined : Number(amount) * price, cur);
  return {
    ...coinPictures(record.tokenIcon, view.chains[record.blockChain]?.icon, view.colors),
    t1: contact?.n || shortenText(isSent ? record.toAddr : record.fromAddr, 5),
    t1IsName: Boolean(contact?.n),
    label: labelOf(record, { tab, isSent, settings: view.settings, langText }),
    t2: langText[outcomeOf(record)],
    t3: amount === '' ? symbol : `${sign}${numAdj.c(amount)} ${symbol}`,
    t4: worth.startsWith(cur.sign) ? sign + worth : worth,
    icon: avatarOf(contact),
    action: () => view.open({ historyItem: record, contact }),
  };
}

const dateRow: ViewStyle = { paddingBottom: 2 };
/** The tabs above bring their own space. */
const firstDateRow: ViewStyle = { ...dateRow, paddingTop: 0 };

/**
 * Returns a function that makes the rows. It caches each record's row, so that a row is redrawn only when something in
 * it has changed.
 */
export function createHistoryRows(view: HistoryView): (records: readonly HistoryItem[]) => listButtonObj[] {
  const made = new WeakMap<HistoryItem, listButtonObj>();
  const rowOf = (record: HistoryItem): listButtonObj => {
    const row = made.get(record) ?? paymentRow(record, view);
    made.set(record, row);
    return row;
  };
  return (records) => {
    const rows: listButtonObj[] = [];
    const ids = new Set<number>();
    let date = '';
    for (const record of records) {
      // Skips duplicates: a new payment shifts the last record of a page onto the next page.
      if (ids.has(record.id) || !isListed(record, view)) continue;
      if (record.id) ids.add(record.id);
      const day = timeAdj.monthDayYear(record.createdAt);
      if (day !== date)
        rows.push({ t1: day, t1Heading: true, heightFlexible: true, style: date ? dateRow : firstDateRow });
      date = day;
      rows.push(rowOf(record));
    }
    return rows;
  };
}
