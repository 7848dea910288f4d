/*
 * Keeps a fixed table of coin sets with their yearly gains, and derives two answers from it: the
 * coins of the sets by exchange, and a simulated backtest for each set of one exchange. Both take
 * their sets from `setsOf`, so they agree on what an exchange offers. A backtest turns the year's
 * price series into a curve without trading, then bends that curve until it ends at the gain in
 * the table.
 */
import type { PVBacktest, PVBacktests, PVCoinsets } from '../../../src/foundation/records/automation.ts';
import { findCoin } from '../../market/coins.ts';
import { priceSeries } from '../../market/prices.ts';

interface CoinSet {
  readonly coins: readonly string[];
  /** Gain from automatic trading within the year, in percent. */
  readonly gain: number;
}

const coinSets: Readonly<Record<string, CoinSet>> = {
  12: { coins: ['BTC', 'ETH', 'SOL', 'LINK'], gain: 27.4 },
  14: { coins: ['ETH', 'AVAX', 'ADA'], gain: 11.2 },
  17: { coins: ['BTC', 'LTC', 'BCH', 'XLM', 'XRP'], gain: -4.2 },
  19: { coins: ['RENDER', 'FIL', 'GRT', 'HNT'], gain: 38.6 },
};

/** Coin sets by exchange, which offers those whose coins it trades. */
const offered: Readonly<Record<string, readonly string[]>> = {
  binance: ['12', '14', '17', '19'],
  kucoin: ['14', '19'],
};

export const exchanges: readonly string[] = Object.keys(offered);

/**
 * An unknown exchange has no sets, and an id without an entry in `coinSets` is dropped, so callers
 * need no checks of their own.
 */
const setsOf = (exchId: string): [id: string, set: CoinSet][] =>
  (offered[exchId] ?? []).flatMap((id) => (coinSets[id] ? [[id, coinSets[id]]] : []));

export const allCoinSets = (): PVCoinsets =>
  Object.fromEntries(
    exchanges.map((exchId) => [exchId, Object.fromEntries(setsOf(exchId).map(([id, { coins }]) => [id, coins]))]),
  );

export const backtests = (exchId: string, now: number): PVBacktests[string] =>
  Object.fromEntries(setsOf(exchId).map(([id, set]) => [id, { backtest: backtest(set, now), list: set.coins }]));

const round = (value: number): number => Number(value.toPrecision(6));

/** Simulates 100 dollars over the year: `historyPoints` without trading, `gainPoints` with it, which swings less. */
function backtest({ coins, gain }: CoinSet, now: number): PVBacktest {
  // Coins that `findCoin` doesn't know are left out here, and the average below divides by the
  // coins that remain.
  const prices = coins.flatMap((symbol) => {
    const coin = findCoin(symbol);
    return coin ? [{ symbol, series: priceSeries(coin, now, 'year').map(([, price]) => price) }] : [];
  });
  const length = prices[0]?.series.length ?? 0;
  const rise = (series: readonly number[], at: number) => (series[at] ?? 1) / (series[0] ?? 1);
  // Equal amounts are put into each coin at the start. If one of two coins doubles and the other
  // stays level, the point is 100 * (2 + 1) / 2 = 150.
  const left = Array.from(
    { length },
    (_, at) => (100 * prices.reduce((sum, { series }) => sum + rise(series, at), 0)) / prices.length,
  );
  // The exponent below 1 dampens swings in both directions: a history point of 200 gives 2 ** 0.6,
  // about 1.516, instead of 2.
  const calm = (at: number) => ((left[at] ?? 100) / 100) ** 0.6;
  // Spread over the year as a growing power, this factor leaves the first point at 100 and makes
  // the last one match `gain`. With 27.4 and a final calm value of 1.516, it is about 0.84, and
  // the curve ends at 127.4.
  const lift = (1 + gain / 100) / calm(length - 1);
  return {
    gainRate: gain,
    gainPoints: left.map((_, at) => round(100 * calm(at) * lift ** (at / (length - 1)))),
    historyPoints: left.map(round),
    totalChangesObj: Object.fromEntries(
      prices.map(({ symbol, series }) => [symbol, { start: series[0] ?? 0, end: series.at(-1) ?? 0 }]),
    ),
  };
}
