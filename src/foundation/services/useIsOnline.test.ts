/*
 * Checks when `isOnlineCheck` lets the stored result of a request replace the state that the app
 * shows.
 */
import { expect, test } from 'vitest';
import { asTexts, saveTexts } from '../storage/cache';
import { setIsOnlineRedux } from '../store/sections/isonline';
import { stateStore } from '../store/stateStore';
import { isOnlineCheck } from './useIsOnline';

// The held state has time 1, so 2 is newer and 0.5 older. A newer result that says the same isn't
// taken either, and the held time stays 1.
test.each([
  { name: 'newer and different', stored: { isOnline: false, time: 2 }, isTaken: true },
  { name: 'newer and the same', stored: { isOnline: true, time: 2 }, isTaken: false },
  { name: 'older', stored: { isOnline: false, time: 0.5 }, isTaken: false },
  { name: 'nothing stored', stored: undefined, isTaken: false },
])('result of a request: $name', async ({ stored, isTaken }) => {
  const held = { isOnline: true, time: 1 };
  stateStore.dispatch(setIsOnlineRedux(held));
  await saveTexts(asTexts({ isOnline: stored }));
  await isOnlineCheck();
  expect(stateStore.getState().isonline.isOnlineObj).toEqual(isTaken ? stored : held);
});
