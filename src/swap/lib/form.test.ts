/*
 * Tests how the swap form turns typed text into amounts and fills its two boxes, with two coins, a
 * currency rate and a quote as shared fixtures. The tests follow an amount on its way: it is
 * entered, its unit is switched, and a quote is shown beside it.
 */
import { expect, test } from 'vitest';
import type { SwapQuotes } from '#/foundation/records/swap';
import { blankWallet } from '#/foundation/rules/wallets';
import type { UserToken } from '#/foundation/types';
import { boxesOf, entered, turned, wholeBalance } from './form';
import { route } from './testRun';

const token = (id: number, symbol: string, price: number, decimals: number): UserToken => ({
  id,
  symbol,
  name: '',
  address: '',
  blockChain: 60,
  decimals,
  price,
  bal: '1.23456789',
});
const eth = token(1, 'ETH', 2000, 18);
const sol = token(2, 'SOL', 200, 9);
/**
 * At this rate one ETH costs 2000 × 0.5 = 1000 in money, and one SOL 200 × 0.5 = 100.
 */
const cur = { sign: '€', rate: 0.5 };
const quotes: SwapQuotes = {
  routes: [route],
  fromToken: eth,
  toToken: sol,
  wallet: blankWallet,
  question: '',
  isShort: false,
  startTime: 0,
  expiryTime: 0,
};

test('an amount in money is converted to coins', () => {
  expect(entered({ text: ' .5', token: eth, isFiat: false }, cur)).toMatchObject({ text: '0.5', amount: '0.5' });
  expect(entered({ text: '100', token: eth, isFiat: true }, cur)).toMatchObject({ text: '100', amount: '0.1' });
  // The balance of 1.23456789 is cut to six digits, since rounding up to 1.23457 would exceed it.
  expect(wholeBalance(eth, false, cur)).toMatchObject({ text: '1.23456', isMax: true });
  expect(wholeBalance(eth, true, cur)).toMatchObject({ text: '1234.56', isMax: true });
});

test('switching the unit keeps the amount', () => {
  const coins = entered({ text: '0.1', token: eth, isFiat: false }, cur);
  const money = turned(coins, '0.1', eth, cur);
  expect(money).toMatchObject({ text: '100', isFiat: true, amount: '0.1' });
  expect(turned(money, '100', eth, cur)).toMatchObject({ text: '0.1', isFiat: false, amount: '0.1' });
});

test('a quote fills the other box, which is empty without one', () => {
  const shown = (side: 'from' | 'to', isFiat: boolean, found?: SwapQuotes) => {
    const entry = entered({ side, text: '1', token: side === 'from' ? eth : sol, isFiat }, cur);
    // The values come in the order in which boxesOf lists them: both texts, then both captions.
    return Object.values(boxesOf({ entry, fromToken: eth, toToken: sol, quotes: found }, cur));
  };
  expect(shown('from', false)).toEqual(['1', '', '€1,000', '€0']);
  expect(shown('from', false, quotes)).toEqual(['1', '9.9', '€1,000', '€990']);
  expect(shown('to', false)).toEqual(['', '1', '€0', '€100']);
  // A route fills both boxes, so the 1 typed on the receiving side gives way to the quoted 9.9.
  expect(shown('to', false, quotes)).toEqual(['1', '9.9', '€1,000', '€990']);
  expect(shown('from', true, quotes)).toEqual(['1', '990', 'ETH 1', 'SOL 9.9']);
});
