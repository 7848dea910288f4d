/*
 * Checks the helpers for lists, records, JSON and random hex.
 */
import { expect, test } from 'vitest';
import { isJson, omitUndefinedFields, sortArrayObjects, uniqueKey } from './data';

test('lists and records', () => {
  const list = [{ n: 'b' }, { n: 'a' }];
  // `toBe` pins that the caller's own list is sorted, not a copy.
  expect(sortArrayObjects(list, 'n')).toBe(list);
  expect(list.map(({ n }) => n)).toEqual(['a', 'b']);
  expect(Object.keys(omitUndefinedFields({ a: undefined, b: null, c: 0 }))).toEqual(['b', 'c']);
  expect(['{}', '', undefined, '{'].map(isJson)).toEqual([true, false, false, false]);
});

test('random hex', () => {
  // An odd length needs rounding up: 3 bytes give 6 digits, cut to 5.
  expect(uniqueKey(5)).toMatch(/^[\da-f]{5}$/);
  expect(uniqueKey(10)).not.toBe(uniqueKey(10));
});
