/*
 * Describes coins with their market figures, and the portfolios that hold them. A portfolio's
 * assets each carry the metadata of their token, a list entry wraps a portfolio with texts ready
 * for display, and the totals join those entries with one summary. Most figures are optional, so a
 * reader has to tell a missing figure from zero.
 */
import type { PricePoint } from '../types';

/** How halal a coin is: the backend's reviewers decide, the app only shows it. */
export type ZovozizStatus = 'APPROVED' | 'REJECTED' | 'PENDING' | 'DEBATABLE';

/** GraphQL documents select different fields of it. */
export interface CryptoInsightCoin {
  /**
   * The one field that every selection has to include. Code that reads another one must cope with
   * its absence.
   */
  id: number;
  name?: string;
  symbol?: string;
  icon?: string;
  /** USD */
  price?: number | string;
  percent_change_1h?: number;
  percent_change_24h?: number;
  percent_change_7d?: number;
  percent_change_30d?: number;
  percent_change_60d?: number;
  percent_change_90d?: number;
  market_cap?: number;
  volume_24h?: number;
  total_supply?: number;
  max_supply?: number;
  circulating_supply?: number;
  status?: ZovozizStatus;
  category?: string;
  website?: string;
  explorer?: string;
  socials?: Readonly<Record<string, string>>;
  zovoziz_comments?: string;
  historical_prices_24h?: readonly PricePoint[];
  historical_prices_7d?: readonly PricePoint[];
  historical_prices_1m?: readonly PricePoint[];
  historical_prices_1y?: readonly PricePoint[];
  zovozizTokenIds?: readonly number[];
}

export type PortfolioType = 'custom' | 'imported';

/**
 * Holds the same kinds of figures as CryptoInsightCoin under other keys: percent_change_1h there
 * is percentChange1H here. Map the fields when going from one to the other, or the figures are
 * lost.
 */
export interface TokenMetadata {
  id: number;
  name: string;
  symbol: string;
  logoUri?: string;
  /** USD */
  price?: number | string;
  status?: ZovozizStatus;
  percentChange1H?: number;
  percentChange24H?: number;
  percentChange7D?: number;
  percentChange30D?: number;
  percentChange60D?: number;
  percentChange90D?: number;
  marketCap?: number;
  volume24H?: number;
  maxSupply?: number;
  totalSupply?: number;
  circulatingSupply?: number;
}

export interface Portfolio {
  id: number;
  title: string;
  type: PortfolioType;
  description?: string;
  portfolioWorthChangeUSD24H?: number;
  portfolioWorthChangePercentage24H?: number;
  totalHoldingsWorthUSD?: number;
  totalPnlPercentage?: number;
  totalPnlUSD?: number;
  isSyncing?: boolean;
  lastSyncedAt?: number | string;
  /**
   * In spite of its name, tokenMetadataId holds the whole metadata record, not a number.
   */
  portfolioAssets?: readonly { id: number; tokenMetadataId: TokenMetadata }[];
}

export interface PortfolioAsset {
  id: number;
  portfolioId?: number;
  /**
   * Can be missing or null, so check for both before reading the account.
   */
  accountId?: { id: number; accountTitle?: string; walletAddress?: string; blockChain?: number | string } | null;
  /** Can be negative. */
  currentHoldings?: number;
  currentHoldingsWorthUSD?: number;
  tokenMetadataId: TokenMetadata;
}

export interface PortfoliosSummary {
  allPortfoliosWorthChangeUSD24H?: number;
  allPortfoliosWorthChangePercentage24H?: number;
  totalHoldingsWorthUSD?: number;
  totalPnlUSD?: number;
  totalPnlPercentage?: number;
}

/** A row of the portfolio list. Its values are texts in the display currency at the time of the request. */
export interface PortfolioListEntry {
  id: number;
  name: string;
  value: string;
  change: string;
  coins: readonly string[];
  /**
   * The record behind the row, with its figures still as numbers. Calculate and sort with these,
   * as value and change are texts.
   */
  portfolioData: Portfolio;
}

export interface TotalPortfoliosData {
  total: number;
  allPortfolioData: readonly PortfolioListEntry[];
  overallSummary: PortfoliosSummary;
}
