/*
 * Checks which move `socialMove` picks after a sign-in, one row per situation. Several rows set
 * two conditions at once to pin down their order: an import wins over a first run, and a first run
 * over a social user.
 */
import { expect, test } from 'vitest';
import { socialMove } from './socialMove';

/**
 * On its own this state gives "refuse", so any other result comes from the fields that a row adds.
 */
const locked = { isFrom: undefined, isFirstRun: false, isSocialUser: false, isUnlocked: false };

test.each<[string, Partial<Parameters<typeof socialMove>[0]>, ReturnType<typeof socialMove>]>([
  ['a first run sets up its passcode', { isFirstRun: true }, 'setUp'],
  ['also with a half left over from an earlier try', { isFirstRun: true, isSocialUser: true }, 'setUp'],
  ['a social user unlocks the app', { isSocialUser: true }, 'open'],
  ['a social user switches to digits', { isSocialUser: true, isUnlocked: true, isFrom: 'socialMediaOff' }, 'open'],
  ['an unlocked user switches to social login', { isUnlocked: true, isFrom: 'socialMediaOn' }, 'change'],
  ['no switch while the app is locked', { isFrom: 'socialMediaOn' }, 'refuse'],
  ['no switch unless the security settings asked for it', { isUnlocked: true }, 'refuse'],
  ['an import of a backup code always gets the half', { isFrom: 'importWalletInput', isFirstRun: true }, 'import'],
])('%s', (_, signedIn, move) => {
  expect(socialMove({ ...locked, ...signedIn })).toBe(move);
});
