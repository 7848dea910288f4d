/*
 * Checks the functions that turn portfolios, holdings and transactions into rows for lists. They
 * get plain records and a fixed context, so no server or rendered screen is involved. Amounts are
 * given in USD and expected in euros at a rate of 0.5, so each expected figure is half of its
 * input.
 */
import { expect, test } from 'vitest';
import type { Portfolio, PortfolioAsset } from '#/foundation/records/screener';
import { en } from '#/i18n/en';
import { Themes } from '#/ui/atoms/themes';
import type { PortfolioTransaction } from '../../lib/portfolioDisplay';
import { PortfolioAssetListMapper } from './assetRows';
import { totalsOf } from './totals';
import { detailRows, transactionRow } from './transactionRows';

const [{ colors }] = Themes;
const context = { coinData: undefined, colors, langText: en, curSign: '€', curRate: 0.5 };
/**
 * The base coin for holdings and transactions below. Its price is text, and cases override single
 * fields by spreading over it.
 */
const coin = { id: 1, symbol: 'eth', name: 'Ethereum', price: '3000', status: 'APPROVED' } as const;

// 2468 USD at 0.5 gives €1,234, and -1.234 is cut to two significant digits, -1.2. A missing worth
// counts as zero unless the portfolio is still in its first sync.
test.each<[Partial<Portfolio>, object]>([
  [
    { totalHoldingsWorthUSD: 2468, portfolioWorthChangePercentage24H: -1.234 },
    { value: '€1,234', change: '-1.2%' },
  ],
  [{ portfolioWorthChangePercentage24H: 5 }, { value: '€0', change: '+5%' }],
  [{}, { value: '€0', change: '+0%' }],
  // The value is unknown until the first sync has ended.
  [{ totalHoldingsWorthUSD: 0, isSyncing: true }, { value: '...' }],
  [{ totalHoldingsWorthUSD: 0, isSyncing: true, lastSyncedAt: '1766000000000' }, { value: '€0' }],
])('a portfolio with %o is listed as %o', (fields, entry) => {
  const portfolio: Portfolio = { id: 1, title: 'Mine', type: 'custom', ...fields };
  const totals = totalsOf({ portfolios: [portfolio] }, { iso: 'EUR', sign: '€', rate: 0.5 });
  expect(totals).toMatchObject({ total: 1, overallSummary: {}, allPortfolioData: [{ name: 'Mine', ...entry }] });
});

// The list is cut to four before coins without a logo are dropped. The third coin has none, so
// three pictures remain and 'e' doesn't move up.
test('of the first four coins, those with a logo are pictured', () => {
  const portfolioAssets = ['a', 'b', undefined, 'd', 'e', 'f'].map((logoUri, id) => ({
    id,
    tokenMetadataId: { ...coin, logoUri },
  }));
  const portfolio: Portfolio = { id: 1, title: 'Mine', type: 'custom', portfolioAssets };
  const totals = totalsOf({ portfolios: [portfolio] }, { iso: 'EUR', sign: '€', rate: 0.5 });
  expect(totals.allPortfolioData[0]?.coins).toEqual(['a', 'b', 'd']);
});

// The colour of t4 follows the sign of the holding. A long symbol is shortened in the middle, and
// a coin without a status is labelled as debatable.
test.each<[Partial<PortfolioAsset>, object]>([
  [
    { currentHoldings: 2, currentHoldingsWorthUSD: 6000 },
    { t3: '2', t4: '€3,000', t4Color: colors.greenText },
  ],
  [
    { currentHoldings: -0.5, currentHoldingsWorthUSD: -1500 },
    { t3: '-0.5', t4Color: colors.redText },
  ],
  [{ tokenMetadataId: { ...coin, symbol: 'weather', status: undefined } }, { t1: 'WEA...HER', label: 'Debatable' }],
])('a holding of %o shows %o', (fields, row) => {
  const portfolioAssets = [{ id: 1, tokenMetadataId: coin, ...fields }];
  // t2 is the price of one coin, 3000 × 0.5, so it is the same in each case, whatever is held.
  expect(PortfolioAssetListMapper({ portfolioAssets, ...context })).toMatchObject([{ t2: '€ 1,500', ...row }]);
});

test('a transaction shows the amount with its sign, and a line for unknown fields', () => {
  const sale: PortfolioTransaction = { id: 1, transactionAction: 'sell', quantity: '1234.5', tokenMetadataId: coin };
  // The quantity is stored without a sign, and the minus comes from the action. Four significant
  // digits turn 1234.5 into 1,235.
  expect(transactionRow(sale, context)).toMatchObject({ t1: 'Sell', t3: '-1,235 ETH', t3Color: colors.redText });
  expect(transactionRow(sale, context).t4).toBeUndefined();
  // Notes stand in t2 and the other details in t3, so this takes whichever is there.
  const texts = detailRows({ ...sale, feesUSD: 2, notes: 'All of it' }, 'Mine', context).map(({ t1, t2, t3 }) => [
    t1,
    t3 ?? t2,
  ]);
  // The first row is skipped because it is the transaction row checked above. The sale has no
  // price, which shows as '_', and its fee of 2 USD becomes €1.
  expect(texts.slice(1)).toEqual([
    ['Portfolio Name', 'Mine'],
    ['Price per Token', '_'],
    ['Fee', '€1'],
    ['Note', 'All of it'],
  ]);
});
