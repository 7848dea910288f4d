import { expect, test } from 'vitest';
import { globalApiErrorResponse, isJson, omitUndefinedFields, sortArrayObjects, toHexString, uniqueKey } from './data';

test('lists and records', () => {
  const list = [{ n: 'b' }, { n: 'a' }];
  expect(sortArrayObjects(list, 'n')).toBe(list);
  expect(list.map(({ n }) => n)).toEqual(['a', 'b']);
  expect(Object.keys(omitUndefinedFields({ a: undefined, b: null, c: 0 }))).toEqual(['b', 'c']);
  expect(['{}', '', undefined, '{'].map(isJson)).toEqual([true, false, false, false]);
});

test('hex', () => {
  const bytes = new Uint8Array([0, 255]);
  expect([toHexString(bytes), toHexString(bytes, false), toHexString(undefined)]).toEqual(['0x00ff', '00ff', '']);
  expect(uniqueKey(5)).toMatch(/^[\da-f]{5}$/);
  expect(uniqueKey(10)).not.toBe(uniqueKey(10));
});

test('a failed request tells what is known of it', () => {
  const message = 'Network request failed';
  const failures = [
    { response: { data: { message: 'No such wallet' } }, request: {}, message },
    { request: {}, message },
    { message },
  ];
  expect(failures.map(globalApiErrorResponse)).toEqual(['No such wallet', 'Unable to proceed', message]);
});
