/*
 * Checks the rules around confirming a payment: the label and state of the swipe control, where
 * its knob comes to rest, whether a token would go to its own contract, and whether a payment
 * still fits the current token and wallet. Most cases copy a valid base object and change one or
 * two fields, so a failure points at the field that decides.
 */
import { expect, test } from 'vitest';
import { en } from '#/i18n/en';
import { isTokenItself } from './checks';
import { canSwipe, swipeLabel } from './confirming';
import type { WalletDetail } from '#/foundation/types';
import { isFrom, senderOf } from './payment';
import { dragged, settled } from './swipe';

const ready = {
  isFeeLoading: false,
  isSending: false,
  hasFailed: false,
  isAuthorised: true,
  lowBalance: '',
  isValid: true,
  amount: 'ETH 0.5',
};

// Rows with two changes fix the order of precedence: loading and sending hide an earlier failure,
// and a failure hides missing authorisation.
test.each([
  [{}, 'Swipe to Send ETH 0.5', true],
  [{ isFeeLoading: true, hasFailed: true }, 'Preparing Transaction...', false],
  [{ isSending: true, hasFailed: true }, 'In Progress', false],
  [{ hasFailed: true, isAuthorised: false }, 'Swipe to Retry', true],
  [{ isAuthorised: false }, 'Confirm', true],
  [{ lowBalance: 'Low ETH Balance' }, 'Low ETH Balance', false],
  [{ isValid: false }, 'Swipe to Send ETH 0.5', false],
])('%o: %s', (change, label, isOpen) => {
  const state = { ...ready, ...change };
  expect([swipeLabel(state, en), canSwipe(state)]).toEqual([label, isOpen]);
});

test('a released knob moves to the nearest end, or stays in between', () => {
  const track = { width: 300, knob: 42 };
  // The knob can travel 300 - 42 = 258, and each end zone is 300 * 0.15 = 45 long. So 40 falls
  // back to 0, 150 stays, and 220 is beyond 258 - 45 = 213 and moves on to 258.
  expect([40, 150, 220].map((distance) => settled(track, distance))).toEqual([0, 150, 258]);
  expect([dragged(track, 150, 200), dragged(track, 150, -200), dragged(track, 150, 10)]).toEqual([258, 0, 160]);
});

test('a token is never sent to its own contract', () => {
  // The mixed case matters: the same address in lower case must still match.
  const token = { address: '0xAbC', isNativeToken: false };
  expect(isTokenItself(token, '0xabc')).toBe(true);
  expect(isTokenItself(token, '0xdef')).toBe(false);
  // The address of a native coin is a placeholder.
  expect(isTokenItself({ ...token, isNativeToken: true }, '0xabc')).toBe(false);
});

test('a payment belongs to one token and one wallet', () => {
  const token = { id: 1, symbol: 'ETH', name: '', address: '', blockChain: 60, decimals: 18 };
  const wallet = { masterPubKey: 'me', addressEVM: '0x1' } as WalletDetail;
  const payment = {
    ...senderOf(token, wallet),
    recipientAddress: '0x2',
    coinAmount: '1',
    fiatAmount: '1',
    isMax: false,
  };
  // A new balance or wallet name leaves the payment valid, because only the fields from `senderOf`
  // are compared.
  expect(isFrom(payment, { ...token, bal: '5' }, { ...wallet, name: 'New name' })).toBe(true);
  expect(isFrom(payment, { ...token, id: 2 }, wallet)).toBe(false);
  expect(isFrom(payment, token, { ...wallet, addressEVM: '0x3' })).toBe(false);
  expect(isFrom(payment, null, wallet)).toBe(false);
});
