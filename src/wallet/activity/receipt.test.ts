/*
 * Checks a receipt's rows, its PDF data, its fee text and the choice of its first button. The row
 * and PDF tests start from one complete view and replace only the fields they are about. Rows are
 * compared as joined texts or picked by their index, so these tests depend on the order in which
 * receiptRows builds them.
 */
import { expect, test } from 'vitest';
import { sameText } from '#/foundation/rules/wallets';
import type { HistoryItem } from '#/foundation/types';
import { en } from '#/i18n/en';
import { Themes } from '#/ui/atoms/themes';
import { feeText, followUp, receiptDocument, receiptRows, type ReceiptView } from './receipt';
import { friend, payment, stranger, wallet } from './testRecord';

/**
 * Collects what the two callbacks receive: a name when a contact is opened, an address when one is
 * to be saved.
 */
const pressed: string[] = [];
const viewOf = (record: HistoryItem, changes: Partial<ReceiptView> = {}): ReceiptView => ({
  record,
  wallet,
  walletName: 'Everyday',
  walletColor: '#7b8fbf',
  contactOf: (address) => (sameText(address, friend.a) ? friend : undefined),
  chain: { chainValueForMob: 60, name: 'Ethereum', icon: '', isEvmChain: true, nativeTokenSymbol: 'ETH' },
  token: undefined,
  price: 2000,
  fee: '',
  swapStatus: undefined,
  explorerUrl: 'https://explorer/tx/1',
  cur: { sign: '$', rate: 1 },
  langText: en,
  colors: Themes[0].colors,
  openContact: ({ n }) => pressed.push(n),
  saveContact: (address) => pressed.push(address),
  ...changes,
});
/**
 * The chip with the chain's name (label) comes before the worth and the second line (subT2) after
 * it, so the joined text also shows which layout was chosen.
 */
const texts = (view: ReceiptView) =>
  receiptRows(view).map(({ t1, label, t2, subT2, t3, t4 }) =>
    [t1, label, t2, subT2, t3, t4].filter((text) => text !== undefined).join(' | '),
  );

test('shows sender, recipient, amount and status', () => {
  expect(texts(viewOf(payment({ status: 'PENDING', unit: ' g' }), { fee: '$0.042', swapStatus: 'Done' }))).toEqual([
    '0x7d4e1b...c92fa036 | Hash | 19:42 | 22-12-2026',
    'Swap Status | Done',
    'Sent From',
    'Everyday | 0x9858EfFD23...EC34EcaEda94',
    'Sent To',
    'Amina | 0x6Fac4D18c9...Dd4E424Ab9C0',
    'Amount',
    'ETH 0.5 g | Ethereum | $1,000 | Pending | Status',
    'Fee',
    'Transaction Fee | $0.042',
  ]);
});

// Without a swap status, row 2 is the sender and row 4 the recipient, each below its own heading.
test("an address shows its contact's name, and an unknown one can be saved", () => {
  const rows = receiptRows(viewOf(payment({ fromAddr: stranger })));
  expect([rows[2]?.t1, rows[2]?.t3, rows[4]?.t1, rows[4]?.t3]).toEqual(['From Wallet', 'Save', 'Amina', undefined]);
  rows[2]?.action?.();
  rows[4]?.action?.();
  expect(pressed).toEqual([stranger, 'Amina']);
});

// The limit is 25 letters. "ETH 1,234.56" has 12 and "Confirmed" 9, so 21 fit, but the chain's 8 /
// 1.5 make it 26.3 and move the chain below. The 18 decimals give 24 + 9 = 33, so the status gets
// a row of its own too.
test.each([
  { amount: '1234.56', lines: ['ETH 1,234.56 | $2,469,120 | Ethereum | Confirmed | Status'] },
  {
    amount: '0.012345678912345678',
    lines: ['ETH 0.012345678912345678 | $24.7 | Ethereum', 'Status | Confirmed'],
  },
  { amount: 1e-8, lines: ['ETH 0.00000001 | $0.00002 | Ethereum | Confirmed | Status'] },
])('the amount $amount is shown in full', ({ amount, lines }) => {
  expect(texts(viewOf(payment({ amount }))).slice(6)).toEqual(lines);
});

// toMatchObject ignores fields that are not listed here, but the arrays must have exactly these
// lengths, so the fee has to be the third entry.
test('the PDF shortens nothing', () => {
  const record = payment({ symbol: '../X', amount: '1234.5678' });
  const { fileName, data } = receiptDocument(viewOf(record, { fee: '$0.042' }));
  expect(fileName).toBe('../X_Transaction_0x7d4...fa036');
  expect(data).toMatchObject({
    orderTimeStamp: '19:42',
    infoTxt: [{ t2: record.txHash, t2Link: 'https://explorer/tx/1' }, { t2: '../X 1,234.5678' }],
    contentTxts: [{ t2: wallet.evm }, { t2: friend.a }, { t1: 'Fee', t2: '$0.042' }],
  });
});

/**
 * With 18 decimals this is 0.000021 coins, and at a price of 2000 it costs $0.042.
 */
const gasFee = '21000000000000';
const gasFeeTokenId = { id: 1, decimals: 18 };

test.each([
  { name: 'gas times the price of the native coin', record: { gasFee, gasFeeTokenId }, fee: '$0.042' },
  { name: 'unknown gas', record: { gasFeeTokenId }, fee: '' },
  { name: 'no price', record: { gasFee, gasFeeTokenId }, nativePrice: undefined, fee: '' },
  { name: 'fixed on Solana', record: { blockChain: 501 }, fee: '$0.02' },
])('fee: $name', ({ record, fee, ...sources }) => {
  const cur = { sign: '$', rate: 1 };
  // The sources are spread last, so a case that lists nativePrice as undefined removes the 2000,
  // while the others keep it.
  const known = { platformFee: 0.02, nativePrice: 2000, feeDecimals: undefined, cur, ...sources };
  expect(feeText(payment(record), known)).toBe(fee);
});

// A swap is tracked whoever sent it, so those cases leave isSender out. For letsexchange its own
// id "b" wins over swapId "a", and without a protocol that id neither tracks nor allows a repeat.
// Sending again needs the sender, no swap data and a repeatable type.
test.each([
  { record: {}, isSender: true, next: { kind: 'again' } },
  { record: {}, isSender: false, next: undefined },
  { record: { protocol: 'lifi', swapId: 'a' }, isSender: true, next: undefined },
  { record: { protocol: 'change now', swapId: 'a' }, next: { kind: 'track', protocol: 'change now', swapId: 'a' } },
  {
    record: { protocol: 'letsexchange', swapId: 'a', letsExcSwapId: 'b' },
    next: { kind: 'track', protocol: 'letsexchange', swapId: 'b' },
  },
  { record: { letsExcSwapId: 'b' }, isSender: true, next: undefined },
  { record: { type: 'ZAKAT' }, isSender: true, next: { kind: 'again' } },
  { record: { type: 'SENT' }, isSender: true, next: { kind: 'again' } },
  { record: { type: 'KOVA STORE' }, isSender: true, next: undefined },
])('the button for $record is $next', ({ record, isSender = false, next }) => {
  expect(followUp(payment(record), isSender)).toEqual(next);
});
