import { expect, test } from 'vitest';
import { openingMove } from './openingMove';

type Opening = Parameters<typeof openingMove>[0];
const none = { touch: false, face: false };
const ready: Opening = {
  isInPlace: false,
  sensor: none,
  isBiometricOn: true,
  isSocialUser: false,
  isUpdateRequired: false,
};

test.each<[string, Partial<Opening>, ReturnType<typeof openingMove>]>([
  ['without a sensor the user types at once', {}, 'type'],
  ['also while nobody knows of a newer version', { isUpdateRequired: true }, 'type'],
  ['a finger is asked for', { sensor: { ...none, touch: true } }, 'prompt'],
  ['but not under the note of a newer version', { sensor: { ...none, face: true }, isUpdateRequired: true }, undefined],
  ['nor when the user has switched it off', { sensor: { ...none, face: true }, isBiometricOn: false }, 'type'],
  ['a social user signs in', { isSocialUser: true }, 'signIn'],
  ['unless his face will do', { isSocialUser: true, sensor: { ...none, face: true } }, 'prompt'],
  ['he is not sent away while the sensor is unknown', { isSocialUser: true, sensor: null }, undefined],
  ['everything waits for the sensor', { sensor: undefined }, undefined],
  ['and for the kind of user', { isSocialUser: undefined }, undefined],
  ['a screen that uses the gate in place starts it itself', { isInPlace: true }, undefined],
])('%s', (_, opening, move) => {
  expect(openingMove({ ...ready, ...opening })).toBe(move);
});
