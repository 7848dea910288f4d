/*
 * Checks that a dApp's description of itself is cut down before it is shown, and that a profile
 * with a field of the wrong type is turned down.
 */
import { expect, test } from 'vitest';
import { introduction, isProfile, nameOf } from './profile';

const profile = { name: 'Souq', description: 'A market', url: 'https://souq.example/app', icons: [] };

// In the first URL, `bank.example` is only the user name before the "@". In the second it stands
// in the fragment.
test.each([
  ['a URL that begins like another site', { url: 'https://bank.example@souq.example/' }],
  ['a URL that ends like another site', { url: 'https://souq.example/#https://bank.example' }],
])('a dApp is introduced with its own site: %s', (_, change) => {
  expect(introduction({ ...profile, ...change })).toEqual(['A market', 'https://souq.example']);
});

test('a name is cut to one short line', () => {
  expect(nameOf(profile)).toBe('Souq');
  // "Souq very " takes 10 characters and the class 40, which makes the limit of 50 before the "…".
  expect(nameOf({ name: `Souq\n\n${'very '.repeat(1000)}` })).toMatch(/^Souq very [a-z ]{40}…$/);
});

test.each([
  ['', true],
  ['"name": 5', false],
  ['"name": {"a": 1}', false],
  ['"description": null', false],
  ['"icons": null', false],
  ['"icons": [1]', false],
])('a profile with {%s} can be shown: %s', (change, expected) => {
  expect(isProfile({ ...profile, ...JSON.parse(`{${change}}`) })).toBe(expected);
});
