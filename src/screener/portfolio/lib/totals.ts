/*
 * Turns the server's answer about portfolios into the entries and totals that lists show. Each
 * portfolio becomes one entry with its worth converted to the display currency, and the original
 * record stays attached for later use. The overall summary is passed through as the server sent
 * it, not added up here.
 */
import { records, withTexts } from '#/foundation/api/records';
import { numAdj } from '#/foundation/format/numbers';
import { worthText } from '#/foundation/format/worth';
import type {
  Portfolio,
  PortfolioListEntry,
  PortfoliosSummary,
  TotalPortfoliosData,
} from '#/foundation/records/screener';
import type { CurData } from '#/foundation/types';
import { timeOf } from './cooldown';

/**
 * Limits the coins looked at, not the logos found, so an entry can have fewer pictures.
 */
const picturesShown = 4;

/** Until its first sync has ended, a portfolio's value is unknown: the server's zeros don't count. */
export const isUnknown = ({ isSyncing, lastSyncedAt, totalHoldingsWorthUSD }: Portfolio): boolean =>
  isSyncing === true && !timeOf(lastSyncedAt) && !totalHoldingsWorthUSD;

function entryOf(portfolio: Portfolio, currency: CurData): PortfolioListEntry {
  // A missing change counts as zero and is written "+0%". Negative numbers bring their own minus,
  // so only the plus has to be added.
  const change = portfolio.portfolioWorthChangePercentage24H ?? 0;
  return {
    id: portfolio.id,
    name: portfolio.title,
    value: worthText(isUnknown(portfolio) ? undefined : (portfolio.totalHoldingsWorthUSD ?? 0), currency),
    change: `${change >= 0 ? '+' : ''}${numAdj.c(change, 2)}%`,
    coins: (portfolio.portfolioAssets ?? [])
      .slice(0, picturesShown)
      .flatMap(({ tokenMetadataId }) => tokenMetadataId?.logoUri || []),
    portfolioData: portfolio,
  };
}

/** The server's portfolios as lists show them, in the current display currency. */
export function totalsOf(
  answer: { portfolios?: readonly Portfolio[] | null; overallPortfoliosSummary?: PortfoliosSummary | null },
  currency: CurData,
): TotalPortfoliosData {
  // The total is counted after this step, so it always matches the number of entries.
  const portfolios = records(answer.portfolios).map((portfolio) => withTexts(portfolio, 'title'));
  return {
    total: portfolios.length,
    allPortfolioData: portfolios.map((portfolio) => entryOf(portfolio, currency)),
    overallSummary: answer.overallPortfoliosSummary ?? {},
  };
}
