import type { PortfolioOverall } from '../../lib/portfolioDisplay';

/** An address that the tracker follows on one chain. */
export interface PortfolioAccount {
  id: number;
  accountTitle?: string;
  walletAddress?: string;
  /** A coin type, as number or text, or a chain's name. */
  blockChain?: number | string;
  lastSyncedAt?: number | string;
  isSyncing?: boolean;
}

/** Values in USD by time (ms). */
export type WorthSeries = Readonly<Record<string, string | number>>;

export interface PortfolioSummary {
  overall?: PortfolioOverall;
  graphData?: Partial<
    Record<'portfolioWorth24h' | 'portfolioWorth7d' | 'portfolioWorth1m' | 'portfolioWorth1y', WorthSeries>
  >;
}
