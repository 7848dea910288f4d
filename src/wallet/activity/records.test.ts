/*
 * Checks the rules that sort history records into tabs and name them: direction, contact filter,
 * outcome and label. The records come from `payment()`, which by default goes from the test wallet
 * to the contact, so each case overrides only what it is about. The label cases also need server
 * settings, since some labels depend on the recipient's address.
 */
import { expect, test } from 'vitest';
import { en } from '#/i18n/en';
import type { ServerSettings } from '#/foundation/types';
import { isListed, isSentBy, labelOf, outcomeOf } from './records';
import { friend, payment, stranger, wallet } from './testRecord';

const sent = payment();
const received = payment({ fromAddr: friend.a, toAddr: wallet.evm?.toLowerCase() });
const toSelf = payment({ toAddr: wallet.btc });

test.each([
  { name: 'sent', record: sent, lists: ['all', 'sent'] },
  { name: 'received', record: received, lists: ['all', 'received'] },
  { name: 'to another own address', record: toSelf, lists: ['all', 'sent'] },
])('$name is listed under $lists', ({ record, lists }) => {
  const tabs = ['all', 'sent', 'received'] as const;
  expect(tabs.filter((tab) => isListed(record, { tab, wallet }))).toEqual(lists);
});

test("a contact's history shows only payments with this contact", () => {
  // The changed case shows that contacts are matched without regard to it. `toSelf` is left out of
  // the result although the wallet sent it, as neither end is the contact.
  const contact = { ...friend, a: friend.a.toUpperCase() };
  const listed = [sent, received, toSelf, payment({ toAddr: stranger })].map((record) =>
    isListed(record, { tab: 'all', wallet, contact }),
  );
  expect(listed).toEqual([true, true, false, false]);
});

test.each([
  ['CONFIRMED', 'Confirmed'],
  ['FAILED', 'Failed'],
  ['PENDING', 'Pending'],
  ['QUEUED', 'Pending'],
])('%s is %s', (status, outcome) => {
  expect(outcomeOf({ status })).toBe(outcome);
});

/**
 * Addresses here are in mixed case, while the records below use lower case, so a match proves a
 * case-insensitive comparison.
 */
const settings: ServerSettings = {
  zakatCalc: { zakatOrgs: [], feeReceiverWallets: { evm: '0xFEE', svm: 'fee' } },
  screeningConfig: {
    walletAddresses: [
      { chainType: 'svm', walletAddress: 'screening' },
      { chainType: 'evm', walletAddress: '0xSCREEN' },
    ],
  },
};
const receivedSOL = payment({ fromAddr: 'x', toAddr: 'y', blockChain: 501 });

// The second column is the label on the "all" tab, the third the one on the record's own direction
// tab; without a third, both are the same. The payment to "screening" stays a plain one because
// that address belongs to the svm family and the record to evm.
test.each([
  [payment({ type: 'ZAKAT', toAddr: '0xfee' }), 'KOVA'],
  // The fee address of another chain family.
  [payment({ type: 'ZAKAT', toAddr: 'fee' }), 'Zakat'],
  [payment({ type: 'PARVANTA' }), 'Parvanta'],
  [payment({ type: 'SWAP', toAddr: '0xscreen' }), 'Swap'],
  [payment({ type: 'KOVA_STORE' }), 'KOVA Store'],
  [payment({ type: 'HALAL SCREENER' }), 'Purevia'],
  [payment({ toAddr: '0xscreen' }), 'Purevia'],
  [payment({ toAddr: 'screening' }), 'Sent', 'ETH'],
  [payment({ type: 'SENT' }), 'Sent', 'ETH'],
  [payment({ type: 'MINI APP', blockChain: 20000714 }), 'Sent', 'BSC'],
  [receivedSOL, 'Received', 'SOL'],
])('%o is labelled %s', (record, onAll, onOwnTab = onAll) => {
  const isSent = isSentBy(wallet, record);
  const label = (tab: 'all' | 'sent' | 'received') => labelOf(record, { tab, isSent, settings, langText: en });
  expect([label('all'), label(isSent ? 'sent' : 'received')]).toEqual([onAll, onOwnTab]);
});
