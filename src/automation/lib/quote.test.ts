/*
 * Checks which months, prices and transactions of a quote are accepted before a payment. The
 * helpers build token calls as hex text, so each case can vary the amount, the receiving contract
 * or the native value on its own.
 */
import { expect, test } from 'vitest';
import { tokenCall } from '#/foundation/rules/tokenCall';
import { isDearer, settled, soundTxs, type PayTxs, type ServerTx } from './quote';

// 2.5 rounds up to 3 and 0.4 down to 0, while 30 is cut to 24. For 30 the expected result has no
// months, unlike for 3.
test.each([
  ['3', { text: '3', months: '3' }],
  ['2.5', { text: '3', months: '3' }],
  ['0.4', { text: '0', months: '0' }],
  ['30', { text: '24' }],
  ['0', undefined],
  ['', undefined],
  ['x', undefined],
])('typed months: %j', (typed, expected) => expect(settled(typed)).toEqual(expected));

/**
 * The mixed case matters: the calls below use the lower-case address, so the comparison must
 * ignore case.
 */
const kova = { address: '0x00000000000000000000000000000000000000Aa', isNativeToken: false };
/**
 * One 32-byte argument as 64 hex digits; 30n becomes "1e" after 62 zeros.
 */
const word = (value: bigint) => value.toString(16).padStart(64, '0');
const call = (method: string, units: bigint, more = {}): ServerTx => ({
  to: kova.address.toLowerCase(),
  data: `0x${method}${word(1n)}${word(units)}`,
  value: '0x0',
  ...more,
});
const approve = (units: bigint, more = {}) => call('095ea7b3', units, more);
const transfer = (units: bigint, more = {}) => call('a9059cbb', units, more);
/**
 * A call of some other method. Its huge arguments must not be counted as token amounts.
 */
const pay = { to: '0x2', data: `0x12345678${word(2n ** 255n)}${word(2n ** 255n)}` };

test.each<[string, readonly (ServerTx | null)[], boolean]>([
  ['leave to take the price', [approve(30n), pay], true],
  ['the price itself', [transfer(30n)], true],
  ['more than the price', [transfer(31n)], false],
  ['the price twice', [transfer(30n), transfer(30n)], false],
  ['another token', [transfer(30n, { to: '0x3' })], false],
  ['an allowance for another token', [approve(30n, { to: '0x3' }), pay], false],
  ['native coins in addition', [approve(30n), { ...pay, value: '1' }], false],
  ['a value that is no number', [{ ...pay, value: 'all' }], false],
  ['nothing, as the payment is missing', [approve(30n), null], false],
  ['nothing, as an approval comes last', [approve(30n)], false],
  ['nothing, as it only creates a contract', [{ ...pay, to: undefined }], false],
])('a quote that takes %s', (_, txs, isSound) => {
  expect(soundTxs({ amount: '30', txs }, kova)).toEqual(isSound ? txs : undefined);
});

test('accepts a price in the native coin', () => {
  const coin = { address: '', isNativeToken: true };
  // 0x1e is 30, so the price of 30 covers it and 29 doesn't.
  const txs = [{ ...pay, value: '0x1e' }];
  expect(soundTxs({ amount: '30', txs }, coin)).toEqual(txs);
  expect(soundTxs({ amount: '29', txs }, coin)).toBeUndefined();
});

test.each<[string, PayTxs, boolean]>([
  ['the same price', {}, false],
  ['a lower price', { amount: '29' }, false],
  ['a higher price', { amount: '31' }, true],
  ['the same figure in another token', { token: { symbol: 'USDT' } }, true],
])('whether %s needs a new confirmation', (_, change, isNews) => {
  const seen = { amount: '30', token: { symbol: 'KOVA' }, chainId: 56 };
  expect(isDearer({ ...seen, ...change }, seen)).toBe(isNews);
});

test('cuts a higher allowance to the price', () => {
  expect(soundTxs({ amount: '30', txs: [approve(2n ** 256n - 1n), pay] }, kova)).toEqual([approve(30n), pay]);
});

test('a price that was rounded as a JSON number still covers its payment', () => {
  for (let step = 1n; step < 500n; step++) {
    // Far above 2 ** 53, where a JSON number can no longer hold each integer; the power of 7
    // varies the low digits, so that rounding goes both ways.
    const units = 987_654_321_987_654_321n * step + 7n ** (step % 20n);
    const amount: unknown = JSON.parse(String(units));
    if (typeof amount !== 'number') throw new Error('It is no number');
    expect(soundTxs({ amount, txs: [transfer(units)] }, kova)).toBeDefined();
    const [cut = {}] = soundTxs({ amount, txs: [approve(units * 2n), pay] }, kova) ?? [];
    // The allowance left after cutting has to cover the exact units, even if the price was rounded
    // down.
    const left = tokenCall(cut.data)?.units ?? 0n;
    expect(left).toBeGreaterThanOrEqual(units);
    // The surplus must stay within rounding size: for a price near 9.9e17, 2 ** -51 of it is about
    // 439 units.
    expect(Number(left - units)).toBeLessThanOrEqual(amount * 2 ** -51);
  }
});
