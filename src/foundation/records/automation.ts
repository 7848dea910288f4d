export interface PVPortfolio {
  /** Trading: 1 on, 0 off. */
  rb: 0 | 1;
  /** Coin symbols of the coin set. */
  lst: readonly string[];
  /** The wallet's balance in coins, by symbol. */
  wal: Readonly<Record<string, number>>;
  coinSetId: string;
  exchId: string;
  keyIds?: Readonly<Record<string, string>>;
  /** Paid until, in ms. */
  paid?: number;
  /** Other fields of the server are sent back unchanged. */
  [field: string]: unknown;
}

export interface PVTrades {
  /** By exchange: amounts by symbol, or an error text. */
  holdings?: Readonly<Record<string, Readonly<Record<string, number>> | string>>;
  trades?: Readonly<Record<string, Readonly<Record<string, number>>>>;
  lastTraded?: number;
  nextCheck?: number;
}

export interface PVBacktest {
  /** Percent over 12 months */
  gainRate: number;
  gainPoints: readonly number[];
  historyPoints: readonly number[];
  totalChangesObj: Readonly<Record<string, { start: number; end: number }>>;
}

/** Data with the time (ms) when its request started. Empty at first. */
export interface Timed<Data> {
  data?: Data;
  time?: number;
}

/** By exchange id, then by coin-set id. */
export type PVCoinsets = Readonly<Record<string, Readonly<Record<string, readonly string[]>>>>;

export type PVBacktests = Readonly<
  Record<string, Readonly<Record<string, { backtest: PVBacktest; list: readonly string[] }>>>
>;

/** By EVM address. */
export type PVPortfolioData = Readonly<
  Record<
    string,
    { time: number; portfolios: Readonly<Record<string, PVPortfolio>>; trades: Readonly<Record<string, PVTrades>> }
  >
>;

/** By EVM address, then by portfolio id. */
export type PVApiData = Readonly<Record<string, Readonly<Record<string, { exchId: string; key: string }>>>>;
