/*
 * Checks the list rows made from history records by flattening each row to one line of text. A
 * shared view fixes the contacts, prices and currency rate, and a test overrides single fields of
 * it where needed. Taps on rows collect in one array, which the last test compares whole.
 */
import { expect, test } from 'vitest';
import type { HistoryItem } from '#/foundation/types';
import { en } from '#/i18n/en';
import { createHistoryRows, type HistoryView } from './historyRows';
import { friend, payment, stranger, wallet } from './testRecord';

const opened: unknown[] = [];
const view: HistoryView = {
  tab: 'all',
  wallet,
  contactList: { 7: friend },
  chains: {},
  settings: {},
  langText: en,
  colors: { listBorder: '#000' },
  cur: { sign: '€', rate: 0.5 },
  prices: { ETH: 2000, SPAM: 0 },
  open: (receipt) => opened.push(receipt),
};
/**
 * Each record gets a new id, because a repeated id would be dropped as a duplicate.
 */
let lastId = 0;
const at = (day: number, fields: Partial<HistoryItem> = {}) =>
  payment({ id: ++lastId, createdAt: new Date(2026, 11, day, 9).toISOString(), ...fields });
const texts = (records: readonly HistoryItem[], changes: Partial<HistoryView> = {}) =>
  createHistoryRows({ ...view, ...changes })(records).map(({ t1, label, t2, t3, t4 }) =>
    [t1, label, t2, t3, t4].filter((text) => text !== undefined).join(' | '),
  );

// The received payment of the 21st is skipped before its day is compared, so the two payments
// around it share one heading.
test('payments are grouped by day, and a filtered one does not split a group', () => {
  const toFriend = 'Amina | ETH | Confirmed | -0.5 ETH | -€500';
  const received = { fromAddr: stranger, toAddr: wallet.evm };
  expect(texts([at(22), at(21, received), at(22), at(20)], { tab: 'sent' })).toEqual([
    'Dec 22, 2026',
    toFriend,
    toFriend,
    'Dec 20, 2026',
    toFriend,
  ]);
});

// Worth is amount × price × rate: 0.5 × 2000 × 0.5 = €500. A price of 0 counts as known and gives
// -€0, while a missing one gives dots without a minus sign.
test.each([
  {
    name: 'received from a stranger, though the receiver is a contact too',
    record: payment({ fromAddr: stranger, toAddr: friend.a }),
    row: '0x19E...Aff2A | Received | Confirmed | 0.5 ETH | €500',
  },
  {
    name: 'no price known',
    record: payment({ symbol: 'SPAM', amount: 3, status: 'FAILED' }),
    row: 'Amina | Sent | Failed | -3 SPAM | -€0',
  },
  {
    name: 'price still loading',
    record: payment({ symbol: 'NEW', status: 'PENDING' }),
    row: 'Amina | Sent | Pending | -0.5 NEW | ...',
  },
])('$name', ({ record, row }) => {
  // Index 0 is the date heading.
  expect(texts([record])[1]).toBe(row);
});

// A selected price of 4000 gives 0.5 × 4000 × 0.5 = €1,000; 0 is falsy, so the listed 2000
// applies.
test('the price of the selected token is used for its payments, unless it is 0', () => {
  const worth = (price: number) =>
    texts([payment()], { token: { symbol: 'ETH', price } })[1]
      ?.split(' | ')
      .at(-1);
  expect([worth(4000), worth(0)]).toEqual(['-€1,000', '-€500']);
});

// The cache belongs to one call of createHistoryRows and is keyed by the record object, so both
// calls must use the same function and the same record.
test('loading another page keeps the existing rows, and a tap opens the receipt', () => {
  const makeRows = createHistoryRows(view);
  const [first, second] = [payment(), payment({ id: 2 })];
  const row = makeRows([first])[1];
  expect(makeRows([first, second])[1]).toBe(row);
  // A new payment shifted the pages, so the backend returned this one twice.
  expect(makeRows([first, first, second])).toHaveLength(3);
  row?.action?.();
  expect(opened).toEqual([{ historyItem: first, contact: friend }]);
});
