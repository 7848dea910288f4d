/*
 * Checks planPayment with made-up coins: which it picks, how it splits the rest into fee and
 * change, and when it gives an error. The rate is 10 satoshis per virtual byte unless a case sets
 * another.
 */
import { expect, test } from 'vitest';
import { planPayment } from './coinSelection';
import type { Coin } from './sources/shapes';

/**
 * The id is made from the value, so coins of different values are different coins.
 */
const coin = (value: number, isConfirmed = true): Coin => ({
  txid: value.toString(16).padStart(64, '0'),
  index: 0,
  value: BigInt(value),
  isConfirmed,
});
const ownScript = new Uint8Array(22);
const to = (value: number) => ({ script: new Uint8Array(22).fill(1), value: BigInt(value) });
const plan = (coins: Coin[], amounts: number[], { rate = 10, isMax = false } = {}) =>
  planPayment({ coins, recipients: amounts.map(to), ownScript, type: 'p2wpkh', rate, isMax });

test('coin selection takes confirmed coins first, then the largest, and no more than needed', () => {
  const coins = [coin(900_000, false), coin(10_000), coin(50_000), coin(30_000)];
  const values = (amount: number) => plan(coins, [amount]).inputs.map(({ value }) => Number(value));
  expect(values(20_000)).toEqual([50_000]);
  // After 50,000 the payment is still 10,000 short. The 30,000 coin leaves 20,000, well above the
  // fee of 1780, so the search stops there.
  expect(values(60_000)).toEqual([50_000, 30_000]);
  expect(values(100_000)).toEqual([50_000, 30_000, 10_000, 900_000]);
});

// One input and one output take 110 virtual bytes, the change 31 more.
test.each([
  ['with change', 100_000, [50_000], 3.2, [50_000, 49_548], 452],
  ['the smallest change', 51_957, [50_000], 10, [50_000, 547], 1410],
  ['without change, which would be dust', 51_956, [50_000], 10, [50_000], 1956],
  ['without anything left', 51_100, [50_000], 10, [50_000], 1100],
  ['to several recipients', 100_000, [20_000, 30_000], 10, [20_000, 30_000, 48_280], 1720],
  ['without known fee rates', 100_000, [50_000], 0, [50_000, 47_500], 2500],
])('%s', (_, held, amounts, rate, outputs, fee) => {
  // The dust limit of 546 decides two cases. Holding 51,957 leaves 1957 after the payment; minus
  // 1410 for 141 bytes, that is 547 of change. With one satoshi less the change would be 546, so
  // all 1956 go to the fee.
  const result = plan([coin(held)], amounts, { rate });
  expect(result.error).toBeUndefined();
  expect(result.outputs.map(({ value }) => Number(value))).toEqual(outputs);
  expect(result.feeSats).toBe(BigInt(fee));
  expect(result.amountSentSATs).toBe(BigInt(amounts.reduce((sum, amount) => sum + amount)));
});

test('a payment never sends less than asked for, unless the whole balance was asked for', () => {
  const coins = [coin(50_000), coin(10_000, false)];
  // Both coins leave 1000 after the payment, less than the 1780 that two inputs cost. The
  // unconfirmed coin counts towards confirmedSats.
  expect(plan(coins, [59_000])).toMatchObject({
    error: 'data_invalid',
    amountSentSATs: 59_000n,
    confirmedSats: 60_000n,
  });
  expect(plan(coins, [59_000], { isMax: true })).toMatchObject({
    error: undefined,
    outputs: [{ value: 58_220n }],
    feeSats: 1780n,
    amountSentSATs: 58_220n,
  });
  // 1600 minus a fee of 1100 leaves 500, below the dust limit.
  expect(plan([coin(1600)], [1600], { isMax: true }).error).toBe('dust');
  expect(plan([], [1600], { isMax: true }).error).toBe('dust');
  expect(plan([], [1600]).error).toBe('data_invalid');
});
