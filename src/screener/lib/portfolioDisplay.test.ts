/*
 * Checks the helpers that turn portfolio data into what the screen shows, with plain inputs and no
 * mocks. Labels come from the real English texts, so a changed text still has to lead back to its
 * status. The transaction tests share one currency sign and rate, while the other tests build
 * their own data. The expected values also fix the edge cases: missing prices, dates around
 * midnight, ties in the sort order, and shares outside 0 to 100.
 */
import { describe, expect, test } from 'vitest';
import type { PortfolioAsset } from '#/foundation/records/screener';
import { en } from '#/i18n/en';
import {
  calculatePortfolioAssetPercentage,
  findAssetByCoinId,
  getStatusColor,
  getStatusConstantFromLabel,
  getStatusOptions,
  getTransactionTypeLabel,
  getTxFormattedData,
  mapToValidEvmChain,
  sortPortfolioAssets,
} from './portfolioDisplay';

test('each filter label stands for a status, the first one for all', () => {
  const statuses = getStatusOptions(en).map((label) => getStatusConstantFromLabel(label, en));
  // The label for all belongs to no status, so the lookup falls through to the empty text.
  expect(statuses).toEqual(['', 'APPROVED', 'PENDING', 'REJECTED', 'DEBATABLE']);
});

test('everything but approved and rejected is orange', () => {
  const colors = { greenText: 'green', redText: 'red', orangeText: 'orange' };
  // A missing status gets a colour too, the same as a pending one.
  expect(['APPROVED', 'REJECTED', 'PENDING', undefined].map((status) => getStatusColor(status, colors))).toEqual([
    'green',
    'red',
    'orange',
    'orange',
  ]);
});

describe('a transaction', () => {
  // Amounts are in USD and get multiplied by this rate, so 2.5 becomes €1.25 and 3000 becomes
  // €1,500.
  const money = { curSign: '€', curRate: 0.5 };

  test('takes missing data from the coin', () => {
    const coinData = { id: 1, symbol: 'btc', icon: 'logo' };
    // A price of 0 counts as no price and gives "_", and without a time the date stays empty. The
    // symbol and logo can only come from coinData here.
    const tx = { id: 1, transactionAction: 'sell', price: 0, feesUSD: 2.5, quantity: '0.5' } as const;
    expect(getTxFormattedData({ tx, coinData, ...money })).toEqual({
      transactionAction: 'sell',
      isPositive: false,
      quantity: 0.5,
      tokenSy: 'BTC',
      logoURI: 'logo',
      date: '',
      price: 0,
      feesUSD: 2.5,
      notes: '',
      pricePerCoin: '_',
      feeText: '€1.25',
    });
  });

  test('shows its own coin and date', () => {
    // Midnight in local time, passed as text because the code has to accept both text and numbers.
    const transactionDateTime = String(new Date(2024, 0, 5).getTime());
    const tokenMetadataId = { id: 2, name: '', symbol: 'eth', logoUri: 'own' };
    const tx = { id: 1, transactionAction: 'buy', price: 3000, transactionDateTime, tokenMetadataId } as const;
    expect(getTxFormattedData({ tx, ...money })).toMatchObject({
      isPositive: true,
      tokenSy: 'ETH',
      logoURI: 'own',
      date: '05-01-2024',
      pricePerCoin: '€1,500',
    });
    // The user entered a day, whatever the time zone.
    const entered = { ...tx, transactionMode: 'manual', transactionDateTime: Date.UTC(2024, 0, 5) };
    // The last minute of the same UTC day. Read in local time, it would fall on the 6th east of
    // Greenwich, and the start of the day on the 4th west of it.
    const latest = { ...entered, transactionDateTime: Date.UTC(2024, 0, 5, 23, 59) };
    expect([entered, latest].map((own) => getTxFormattedData({ tx: own, ...money }).date)).toEqual([
      '05-01-2024',
      '05-01-2024',
    ]);
    expect(getTransactionTypeLabel({ langText: en, transactionAction: 'transfer_out' })).toBe('Sent');
  });
});

test('assets are sorted by value, then by symbol', () => {
  const asset = (id: number, symbol: string, currentHoldingsWorthUSD?: number): PortfolioAsset => ({
    id,
    currentHoldingsWorthUSD,
    tokenMetadataId: { id: id * 10, name: '', symbol },
  });
  // Value decides first: 7, then the three with 5, then the one without a value, which counts as
  // 0. Among the three, A comes before B, and of the two A's the higher id wins.
  const assets = [asset(1, 'D'), asset(2, 'B', 5), asset(3, 'A', 5), asset(4, 'A', 5), asset(5, 'C', 7)];
  sortPortfolioAssets(assets);
  expect(assets.map(({ id }) => id)).toEqual([5, 4, 3, 2, 1]);
  // Coins are compared strictly, so the number 20 finds asset 2 and the text "20" finds nothing.
  expect([findAssetByCoinId(assets, 20)?.id, findAssetByCoinId(assets, '20')]).toEqual([2, undefined]);
});

// 101 of 200 is 50.5, rounded to 51. 301 of 200 is over the limit and becomes 100, with undefined
// and -20 counted as 0. A negative or missing total gives 0 instead of a division by zero.
test.each([
  [51, { totalCurrentWorthUSD: 200 }, [50, 51]],
  [100, { totalCurrentWorthUSD: 200 }, [150, 151, undefined, -20]],
  [0, { totalCurrentWorthUSD: -1 }, [5]],
  [0, undefined, [5]],
])('%s percent', (share, overall, worths) => {
  expect(calculatePortfolioAssetPercentage(overall, worths)).toBe(share);
});

test("chains get the portfolio service's names", () => {
  // Input is put in upper case before the lookup, so "bnb" and "Avax" are both found.
  expect(['bnb', 'Avax', 'sepolia'].map(mapToValidEvmChain)).toEqual(['BSC', 'AVALANCHE', 'SEPOLIA']);
});
