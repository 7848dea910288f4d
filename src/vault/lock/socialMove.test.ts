import { expect, test } from 'vitest';
import { socialMove } from './socialMove';

const locked = { isFrom: undefined, isFirstRun: false, isSocialUser: false, isUnlocked: false };

test.each<[string, Partial<Parameters<typeof socialMove>[0]>, ReturnType<typeof socialMove>]>([
  ['a first run gets its passcode', { isFirstRun: true }, 'setUp'],
  ['also when an earlier try left its half behind', { isFirstRun: true, isSocialUser: true }, 'setUp'],
  ['a social user opens the app', { isSocialUser: true }, 'open'],
  ['or leaves the social login', { isSocialUser: true, isUnlocked: true, isFrom: 'socialMediaOff' }, 'open'],
  ['a passcode gives way to a social login', { isUnlocked: true, isFrom: 'socialMediaOn' }, 'change'],
  ['but not while the app is locked', { isFrom: 'socialMediaOn' }, 'refuse'],
  ['nor unasked', { isUnlocked: true }, 'refuse'],
  ['a backup code is opened at any time', { isFrom: 'importWalletInput', isFirstRun: true }, 'import'],
])('%s', (_, signedIn, move) => {
  expect(socialMove({ ...locked, ...signedIn })).toBe(move);
});
