/*
 * Checks `openingMove` as a table: each row names a rule, the fields that differ from a common
 * start, and the expected move. The rows that expect undefined matter as much as the others, since
 * they keep the screen from acting on half-loaded state.
 */
import { expect, test } from 'vitest';
import { openingMove } from './openingMove';

type Opening = Parameters<typeof openingMove>[0];
/**
 * A finished check that found no sensor, as opposed to undefined (still checking) and null
 * (failed).
 */
const none = { touch: false, face: false };
const ready: Opening = {
  isInPlace: false,
  sensor: none,
  isBiometricOn: true,
  isSocialUser: false,
  isUpdateRequired: false,
};

test.each<[string, Partial<Opening>, ReturnType<typeof openingMove>]>([
  ['without a sensor the passcode field gets the focus', {}, 'type'],
  ['also while an update may be required', { isUpdateRequired: true }, 'type'],
  ['a fingerprint sensor prompts', { sensor: { ...none, touch: true } }, 'prompt'],
  ['no prompt while an update may be required', { sensor: { ...none, face: true }, isUpdateRequired: true }, undefined],
  ['no prompt with biometrics switched off', { sensor: { ...none, face: true }, isBiometricOn: false }, 'type'],
  ['a social user starts the sign-in', { isSocialUser: true }, 'signIn'],
  ['a social user with Face ID gets its prompt', { isSocialUser: true, sensor: { ...none, face: true } }, 'prompt'],
  ['no sign-in when the check of the sensor failed', { isSocialUser: true, sensor: null }, undefined],
  ['nothing starts before the sensor is checked', { sensor: undefined }, undefined],
  ['nothing starts before the kind of user is loaded', { isSocialUser: undefined }, undefined],
  ['nothing starts when another screen embeds the gate', { isInPlace: true }, undefined],
])('%s', (_, opening, move) => {
  // The spread copies keys whose value is undefined too, so `{ sensor: undefined }` really
  // replaces `none` here.
  expect(openingMove({ ...ready, ...opening })).toBe(move);
});
