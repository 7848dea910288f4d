/*
 * Checks the pure rules of a frame: the notice text, the throttle for loading more, the space
 * below the content and the names taken from headings. Nothing is rendered, and the throttle gets
 * its clock from the test.
 */
import { expect, test } from 'vitest';
import { en } from '#/i18n/en';
import { createThrottle, headingOf, noticeText, screenNameOf, spaceBelow } from './frameRules';

test.each([
  [false, true, ''],
  [false, undefined, ''],
  [false, false, 'Offline'],
  [true, undefined, 'Staging BE | App v1.2.3 | Online'],
  [true, false, 'Staging BE | App v1.2.3 | Offline'],
])('staging %s, online %s: "%s"', (isStaging, isOnline, notice) => {
  expect(noticeText({ isStaging, isOnline, appVersion: '1.2.3' }, en)).toBe(notice);
});

test('more is loaded at most every two seconds, from the first render on', () => {
  let time = 0;
  const isTime = createThrottle(() => time);
  // The pause starts at 0, and exactly 2000 is still too soon. The load at 2001 restarts it, so
  // 3500 is refused after 1499 ms and 4002 is accepted after 2001.
  const answers = [1500, 2000, 2001, 3500, 4002].map((moment) => {
    time = moment;
    return isTime(undefined);
  });
  expect(answers).toEqual([false, false, true, false, true]);
  // The last load was at 4002, so 101 ms have passed: just over the given pause of 100.
  time += 101;
  expect(isTime(100)).toBe(true);
});

test('a frame without tab bar keeps its space when the keyboard opens', () => {
  expect(spaceBelow({ footerBarSelection: 'hide', isKeyboardVisible: true, loadsMore: true })).toBe(24);
  expect(spaceBelow({ isKeyboardVisible: true, loadsMore: true })).toBe(200);
});

test('screens are named by their headings', () => {
  expect(screenNameOf({ prefixHeading: 'Wallet', mainHeading: 'Receipt' })).toBe('Wallet_Receipt');
  expect(screenNameOf()).toBe('_');
  const mainHeading = [{ text: 'Fendox by' }, { text: 'Zemra' }];
  expect(headingOf({ headingBar: { mainHeading, subHeading: 'Trade gold and silver' } })).toBe('Fendox by Zemra');
});
