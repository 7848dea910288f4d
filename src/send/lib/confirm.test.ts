import { expect, test } from 'vitest';
import { en } from '#/i18n/en';
import { canSwipe, swipeLabel } from './confirming';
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

test('a released knob goes to the end that it is near to', () => {
  const track = { width: 300, knob: 42 };
  expect([40, 150, 220].map((distance) => settled(track, distance))).toEqual([0, 150, 258]);
  expect([dragged(track, 150, 200), dragged(track, 150, -200), dragged(track, 150, 10)]).toEqual([258, 0, 160]);
});
