/*
 * Checks parsing, grouping, balances and portfolio totals on two pools of gold and one of silver,
 * which share a stablecoin. `withBalances` puts the base units of `held` on the pools before
 * totals are taken.
 */
import { expect, test } from 'vitest';
import type { UserToken } from '#/foundation/types';
import { commodityOf, groupsOf, portfolioOf, readPools, stableOf, tokensOf, withBalances } from './pools';
import { goldPool, poolToken } from './testPool';

const gold = goldPool();
/**
 * Same metal address as `gold` but another contract, so both belong to one group.
 */
const otherGold = goldPool({ contract: '0xother' });
/**
 * A price of 0 makes `priceOf` fall back to the sell rate, 2.5.
 */
const silver = goldPool({ contract: '0xsilver', price: 0, sellRate: 2.5, commodityTokenDetails: poolToken('AGS') });
/**
 * 2 AUG with 18 decimals and 50 USDT with 6. Silver has no entry, so its balance is unknown.
 */
const held = { '0xAUG': '2000000000000000000', '0xUSDT': '50000000' };
/**
 * Differs from the pool's token in id (7, not 12) and balance (3, not 2), so the results show
 * which record was used.
 */
const own: UserToken = {
  id: 7,
  symbol: 'AUG',
  name: 'Gold Gram',
  address: '0xAUG',
  blockChain: 60,
  decimals: 18,
  bal: '3',
};

test('sorts prices from the oldest on, and drops pools without a contract or a token', () => {
  const [read, ...others] = readPools([
    goldPool({ sellGraph: [3, 2, 1], buyGraph: [] }),
    goldPool({ contract: '' }),
    goldPool({ stableTokenDetails: undefined }),
  ]);
  expect([read?.sellGraph, read?.buyGraph, others]).toEqual([[1, 2, 3], [], []]);
  expect(readPools(undefined)).toEqual([]);
});

test('groups pools by metal, and lists each token once', () => {
  const pools = [gold, silver, otherGold];
  expect(groupsOf(pools)).toEqual([
    { total: 2, pools: [gold, otherGold] },
    { total: 1, pools: [silver] },
  ]);
  expect(tokensOf(pools)).toEqual(['0xAUG', '0xUSDT', '0xAGS']);
  // Three pools name the same USDT address, and its 50 count once, not as 150.
  expect(stableOf(pools.map((pool) => withBalances(pool, held)))).toMatchObject({ symbol: 'USDT', id: 12, bal: '50' });
});

test('a balance that could not be read is not 0', () => {
  const { commodityTokenDetails, stableTokenDetails } = withBalances(silver, held);
  expect([commodityTokenDetails.balance, stableTokenDetails.balance]).toEqual([undefined, '50']);
  expect(stableOf([silver])?.bal).toBeUndefined();
});

test('takes the balance from the wallet if it has one, and the price from the pool', () => {
  const pool = withBalances(gold, held);
  expect(commodityOf(pool, [own])).toMatchObject({ id: 7, bal: '3', price: 100, isFromFendox: true });
  expect(commodityOf(pool, [{ ...own, bal: undefined }])).toMatchObject({ bal: '2' });
  // Symbols are compared with their case, so "aug" finds no match and the pool's own token is
  // used.
  expect(commodityOf(pool, [{ ...own, symbol: 'aug' }])).toMatchObject({ id: 12, bal: '2', blockChain: 60 });
  expect(commodityOf(silver, [])).toMatchObject({ price: 2.5 });
});

// Each point is 2 × gold + 1 × silver: 2 × 1 + 10 = 12. The first series that isn't empty sets the
// length, and flat ones drop out.
test.each([
  ['the first series is longer', [1, 2, 3, 4, 5], [10, 20, 30], [12, 24, 36, 8, 10]],
  ['the first series is shorter', [1, 2, 3], [10, 20, 30, 40, 50], [12, 24, 36]],
  ['the first series is flat', [1, 1, 1], [10, 20, 30], [10, 20, 30]],
  ['only flat series', [], [5, 5, 5], []],
])('value and chart of all metals together: %s', (_, goldPrices, silverPrices, chart) => {
  const pools = [{ ...gold, sellGraph: goldPrices }, otherGold, { ...silver, sellGraph: silverPrices }];
  const units = { ...held, '0xAGS': '1000000000000000000' };
  const groups = groupsOf(pools.map((pool) => withBalances(pool, units)));
  // 2 × 100 + 1 × 2.5 = 202.5; the second pool of gold adds nothing.
  expect(portfolioOf(groups, [])).toEqual({ value: 202.5, chart });
});
