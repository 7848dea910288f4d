/*
 * Runs short lists of trades through the calculator and compares its figures with ones worked out
 * by hand. The price is a straight line over time, so each day has a known one and the expected
 * numbers can be checked in the head. Tuples become trades, then a tally, then gains. Holdings at
 * given times are tested separately, as they need no prices.
 */
import { expect, test } from 'vitest';
import type { TransactionAction } from '#/foundation/enums';
import { gainsOf, heldAt, reckon, sum, type Trade } from './reckon.ts';

const day = 24 * 60 * 60 * 1000;
const now = 400 * day;
/** 100 dollars on the first day, and one more each day: 499 yesterday, 500 now. */
const market = (time: number) => 100 + time / day;

/**
 * The day is a plain day number, not milliseconds. Without a price, the market's price of that day
 * counts; without fees, 0.
 */
type Move = [action: TransactionAction, quantity: string, day: number, price?: number, feesUSD?: number];
const trades = (moves: readonly Move[]): Trade[] =>
  moves.map(([action, quantity, at, price, feesUSD], id) => ({ id, action, quantity, time: at * day, price, feesUSD }));

// With fees, the purchases come to 100 + 620 = 720 for 4 coins. Selling 2 takes half of that, 360,
// so 800 - 10 - 360 = 430 is realized, and 1000 - 360 = 640 is still unrealized.
test.each<[string, readonly Move[], Record<'held' | 'worth' | 'cost' | 'realized' | 'total' | 'totalPercent', number>]>(
  [
    ['nothing', [], { held: 0, worth: 0, cost: 0, realized: 0, total: 0, totalPercent: 0 }],
    [
      'bought 2 at 300, sold 1 at 450',
      [
        ['buy', '2', 10, 300],
        ['sell', '1', 20, 450],
      ],
      { held: 1, worth: 500, cost: 300, realized: 150, total: 350, totalPercent: (350 / 600) * 100 },
    ],
    [
      'two purchases make an average price, fees count, and the order of writing does not',
      [
        ['sell', '2', 30, 400, 10],
        ['buy', '3', 20, 200, 20],
        ['buy', '1', 10, 100, 0],
      ],
      { held: 2, worth: 1000, cost: 360, realized: 430, total: 1070, totalPercent: (1070 / 720) * 100 },
    ],
    [
      'transfers count at the price of their day',
      [
        ['transfer_in', '2', 100],
        ['transfer_out', '1', 300],
      ],
      { held: 1, worth: 500, cost: 200, realized: 200, total: 500, totalPercent: 125 },
    ],
    [
      'sold more than was ever written down',
      [
        ['buy', '1', 10, 100],
        ['sell', '3', 20, 200],
      ],
      { held: -2, worth: -1000, cost: 0, realized: 500, total: -500, totalPercent: -500 },
    ],
    [
      'tenths leave no dust',
      [
        ['buy', '0.3', 10, 100],
        ['sell', '0.1', 20, 100],
        ['sell', '0.1', 20, 100],
        ['sell', '0.1', 20, 100],
      ],
      { held: 0, worth: 0, cost: 0, realized: 0, total: 0, totalPercent: 0 },
    ],
  ],
)('%s', (_, moves, expected) => {
  const tally = reckon(trades(moves), market, now);
  const figures = { ...tally, ...gainsOf(tally) };
  // The name is compared along with the value, so a failure shows which figure is off.
  for (const [name, value] of Object.entries(expected))
    expect([name, figures[name as keyof typeof figures]]).toEqual([name, expect.closeTo(value, 8)]);
});

test('the daily change follows the prices, for one coin and for several', () => {
  // Bought a tenth of a day ago, yet the change covers a full day, since today's holdings are
  // valued at yesterday's price: 3 × 500 - 3 × 499 = 3.
  const one = reckon(trades([['buy', '3', 399.9, 1]]), market, now);
  const falling = reckon(trades([['buy', '1', 1, 1]]), (time) => 1000 - market(time), now);
  expect(gainsOf(one)).toMatchObject({ change: 3, changePercent: expect.closeTo((1 / 499) * 100) });
  expect(gainsOf(sum([one, falling]))).toMatchObject({ change: 2, changePercent: expect.closeTo((2 / 1998) * 100) });
});

test('holdings at a given time', () => {
  // Day 20 itself already includes the sale made then, and a time before the first trade gives 0.
  const moves = trades([
    ['sell', '2', 20],
    ['buy', '5', 10],
    ['buy', '1', 30],
  ]);
  expect(
    heldAt(
      moves,
      [0, 10, 19, 20, 31].map((at) => at * day),
    ),
  ).toEqual([0, 5, 5, 3, 4]);
});
