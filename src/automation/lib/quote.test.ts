import { expect, test } from 'vitest';
import { settled, takesMore } from './quote';

test.each([
  ['3', { text: '3', months: '3' }],
  ['2.5', { text: '3', months: '3' }],
  ['0.4', { text: '0', months: '0' }],
  ['30', { text: '24' }],
  ['0', undefined],
  ['', undefined],
  ['x', undefined],
])('typed months: %j', (typed, expected) => expect(settled(typed)).toEqual(expected));

const word = (value: bigint) => value.toString(16).padStart(64, '0');
const approve = (units: bigint) => ({ data: `0x095ea7b3${word(1n)}${word(units)}` });

test('an allowance beyond the price is not given', () => {
  const pay = { data: `0x12345678${word(2n ** 255n)}${word(2n ** 255n)}` };
  expect(takesMore({ amount: '30', txs: [approve(30n), pay] })).toBe(false);
  expect(takesMore({ amount: '30', txs: [approve(31n), pay] })).toBe(true);
  expect(takesMore({ amount: 30, txs: [approve(2n ** 256n - 1n)] })).toBe(true);
});
